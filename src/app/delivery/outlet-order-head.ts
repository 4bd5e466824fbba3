import type { LabelTable } from '../core/labels/label-table';
import type { DeliveryDataSet, DeliveryInvoice, DeliveryOutletSnapshot } from '../records/delivery';
import type { StoredDataSet } from '../records/stored-data-set';
import { fact, type DocumentHead } from '../sales/document-head';
import { orderParties } from '../sales/order-parties';

/** The head of an outlet's purchase order while it is delivered. */
export function outletOrderHead(
  title: string,
  order: DeliveryInvoice,
  outlet: DeliveryOutletSnapshot,
  value_label: LabelTable,
  { dataInfo, dataDelivery }: { dataInfo?: StoredDataSet; dataDelivery: DeliveryDataSet },
): DocumentHead {
  const [merchant, customer] = orderParties(order, outlet, dataInfo?.merchant_info, value_label);
  const { branch_info: depot, delivery_info: driver } = dataDelivery;
  const deliveredBy = [
    fact(value_label.depot, depot?.code, depot?.phone),
    fact('DLV', driver?.name, driver?.phone),
  ];
  return {
    title,
    number: order.inv_code,
    dates: [fact(value_label.date, order.date)],
    parties: [merchant, { ...customer, facts: [...customer.facts, ...deliveredBy] }],
  };
}
