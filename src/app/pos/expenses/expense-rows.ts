import { sumOf } from '../../core/text/numbers';
import type { ListedRecord } from '../../core/ui/saved-record-list';
import type { RecordAction } from '../../core/ui/saved-record-row';
import type { ExpenseRecord } from '../../records/expense';
import { entries, type Keyed, type SavedRecord } from '../../records/keyed';
import { moneyTextOf } from '../../records/money-text';
import type { StoredDataSet } from '../../records/stored-data-set';

export type ExpenseAction = 'uploadExpenses' | 'deleteExpenses';

export interface ExpenseRow extends ListedRecord<ExpenseAction> {
  record: ExpenseRecord;
}

/** The expenses on the phone in the order in which they were saved, sent or not. */
function expenseRows(dataExpenses: Keyed<SavedRecord>, data: StoredDataSet): ExpenseRow[] {
  const currency_symbol = currencyOf(data);
  return entries(dataExpenses as Keyed<ExpenseRecord>).map(([key, record]) => ({
    key,
    record,
    face: {
      dateTime: record.dateTime,
      name: record.expenses_group_info.name,
      code: record.expenses_group_info.code,
      amount: currency_symbol + record.amount_f,
      note: record.note,
    },
    left: [],
    right: [],
  }));
}

export function unsentExpenses(
  dataExpenses: Keyed<SavedRecord>,
  data: StoredDataSet,
): ExpenseRow[] {
  const left: RecordAction<ExpenseAction>[] = [
    { name: 'uploadExpenses', caption: 'Upload', picture: 'upload', main: true },
  ];
  const right: RecordAction<ExpenseAction>[] = [
    { name: 'deleteExpenses', caption: 'Delete', picture: 'delete', red: true },
  ];
  return expenseRows(dataExpenses, data)
    .filter(({ record }) => record.uploaded === 0)
    .map((row) => ({ ...row, left, right }));
}

export function expensesReport(dataExpenses: Keyed<SavedRecord>, data: StoredDataSet) {
  const rows = expenseRows(dataExpenses, data);
  const total = sumOf(rows.map(({ record }) => record.amount));
  const value = currencyOf(data) + moneyTextOf(data)(total);
  return { rows, totals: [{ caption: 'TOTAL AMOUNT', value, isMain: true }] };
}

function currencyOf({ merchant_info }: StoredDataSet): string {
  return merchant_info?.currency_symbol ?? '';
}
