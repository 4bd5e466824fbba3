import { valuesOf, type Keyed, type SavedRecord } from '../records/keyed';
import type { OpenInvoice } from '../records/open-invoice';
import type { Outlet } from '../records/places';

/**
 * The invoices of a customer for which a payment can be taken. One that a payment on this phone names is none, even
 * when it was paid in part: its balance is known again after the next download.
 */
export function openInvoices(
  { invoice_list }: Pick<Outlet, 'invoice_list'>,
  payments: Keyed<SavedRecord>,
): OpenInvoice[] {
  const paid = new Set(valuesOf(payments).map(({ invoice_id }) => String(invoice_id)));
  return valuesOf(invoice_list).filter(({ id, received }) => !received && !paid.has(String(id)));
}
