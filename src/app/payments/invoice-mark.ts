import { AppState } from '../core/state/app-state';
import type { Change } from '../core/store/change';
import { outletKey, type Outlet } from '../records/places';
import type { ReceivedPayment } from '../records/received-payment';

/**
 * Marks the open invoice that a payment is for as paid, or takes the mark away again. It belongs into the step that
 * stores the payment or deletes it. Nothing happens where the phone does not have the invoice.
 */
export function markInvoice(
  change: Change,
  { invoice_id, outlet_info }: Pick<ReceivedPayment, 'invoice_id' | 'outlet_info'>,
  isPaid: boolean,
): void {
  const key = outletKey((outlet_info as Partial<Outlet>).pk_i_id ?? '');
  const outlet = AppState.dataInfo?.data_outlet?.[key];
  const invoice = outlet?.invoice_list?.[`_${invoice_id}`];
  if (!outlet || !invoice) return;
  const { received: _, ...open } = invoice;
  const marked = isPaid ? { ...open, received: 1 } : open;
  const invoice_list = { ...outlet.invoice_list, [`_${invoice_id}`]: marked };
  change.set(['dataInfo', 'data_outlet', key], { ...outlet, invoice_list });
}
