import { AppState } from '../core/state/app-state';
import type { Change } from '../core/store/change';
import type { Value } from '../records/keyed';

/** The payment that was taken for a visit or van sale gets the server's number of its invoice, if there is one. */
export function notePaidInvoice(
  change: Change,
  { taskCheckID }: { taskCheckID?: Value },
  inv_id: Value | undefined,
): void {
  const paidFor = `_${taskCheckID}`;
  const payment = AppState.dataReceivedPayment[paidFor];
  if (payment && inv_id) {
    change.set(['dataReceivedPayment', paidFor], { ...payment, invoice_id: inv_id });
  }
}
