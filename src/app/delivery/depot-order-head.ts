/*
 * Builds the head of a depot's purchase order in two sizes: number and dates for a closed card,
 * and also merchant and depot, with the people to contact, for the open one.
 */
import type { LabelTable } from '../core/labels/label-table';
import type { DepotDeliveryInvoice, DepotInfo } from '../records/depot-delivery';
import type { StoredDataSet } from '../records/stored-data-set';
import { fact, type DocumentHead } from '../sales/document-head';
import { orderParties } from '../sales/order-parties';

/** The head of a depot's purchase order; without the depot, only what tells it from others. */
export function depotOrderHead(
  order: DepotDeliveryInvoice,
  depot: DepotInfo | undefined,
  value_label: LabelTable,
  { merchant_info }: StoredDataSet,
): DocumentHead {
  // The label `order` gets another name here, because the parameter `order` is the purchase order
  // itself.
  const { date, date_due, delivery, order: ordered, by, tel } = value_label;
  // A date without text is dropped, so no label stands alone.
  const head = {
    title: 'P.O',
    number: order.code,
    dates: [fact(date, order.date), fact(date_due, order.date_due)].filter(({ text }) => text),
  };
  if (!depot) return { ...head, parties: [] };
  // The result is read by position, the merchant first and the depot as customer second.
  const [merchant, customer] = orderParties({}, depot, merchant_info, value_label);
  const orderedBy = [fact(`${ordered} ${by}`, order.emp_name), fact(tel, order.emp_phone)];
  // Who delivers is told beside the merchant, who ordered beside the depot, after the depot's own
  // facts.
  return {
    ...head,
    parties: [
      { ...merchant, facts: [fact(delivery, order.emp_dl_name, order.emp_dl_phone)] },
      { ...customer, facts: [...customer.facts, ...orderedBy] },
    ],
  };
}
