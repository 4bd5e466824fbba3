import type { ShownDate } from '../core/ui/date-block';
import type { CreditNote } from '../records/van-stock';

/** When a credit note was made, as dates are shown. */
export function creditNoteDate({ date_time_info }: CreditNote): ShownDate | undefined {
  if (!date_time_info) return undefined;
  const { month_str: month, minutes: minute, status: status_hour, ...rest } = date_time_info;
  return { ...rest, month, minute, status_hour };
}
