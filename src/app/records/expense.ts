import type { SavedRecord } from './keyed';
import type { CodedChoice } from './lookups';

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
