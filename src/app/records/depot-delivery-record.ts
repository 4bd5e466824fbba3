import type { CheckedOrder } from './checked-order';
import type { TakenOver } from './delivery-record';
import type {
  DepotDeliveryInvoice,
  DepotDeliveryLine,
  DepotDeliveryRecord,
  DepotInfo,
  ShownOffer,
} from './depot-delivery';

/** An order that was checked, and the depot that gets it. */
export interface CheckedDepotDelivery {
  order: DepotDeliveryInvoice;
  check: CheckedOrder<DepotDeliveryLine, ShownOffer>;
  depot: DepotInfo;
}

/** The order keeps all its free goods, and names those that were open. Whatever the check says, it is delivered. */
export function depotDeliveryRecord(
  { order, check, depot }: CheckedDepotDelivery,
  { list_redemption: _, ...taken }: TakenOver,
): DepotDeliveryRecord {
  return {
    ...taken,
    is_depo: 1,
    inv_id: order.id,
    outlet_id: order.id,
    outlet_info: depot,
    invoice_info: {
      ...order,
      list_item: check.lines.map(({ line, free, open }) => ({
        ...line,
        list_offer: free,
        list_gratis: open,
      })),
    },
    delivery_status: 'Fully',
  };
}
