import { freeTime } from '../core/text/ids';
import type { Keyed, SavedRecord } from './keyed';
import type { CodedChoice } from './lookups';
import { moneyTextOf } from './money-text';
import type { StoredDataSet } from './stored-data-set';

/** Money that a van seller has spent, under "_" and its id. A sent one stays for the report. */
export interface ExpenseRecord extends SavedRecord {
  id: number;
  dateTime: string;
  /** As it was typed. */
  amount: string;
  amount_f: string;
  expenses_group_info: CodedChoice;
  note: string;
  uploaded: 0 | 1;
}

/** The server tells expenses apart by their time. */
export function newExpense(
  spent: Pick<ExpenseRecord, 'amount' | 'expenses_group_info' | 'note'>,
  dataExpenses: Keyed<SavedRecord>,
  data: Pick<StoredDataSet, 'merchant_info'>,
  now = new Date(),
): ExpenseRecord {
  const times = Object.values(dataExpenses).map(({ dateTime }) => dateTime);
  const { id, dateTime } = freeTime((id) => `_${id}` in dataExpenses, times, now);
  const amount_f = moneyTextOf(data)(spent.amount);
  return { id, dateTime, ...spent, amount_f, uploaded: 0 };
}
