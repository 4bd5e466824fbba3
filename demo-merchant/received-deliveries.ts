import type { Memory } from './call.ts';
import type { KeptFile } from './kept-files.ts';
import type { Placed } from './ordered-goods.ts';
import type { PurchaseOrder } from './purchase-orders.ts';

/** A delivery of one purchase order as a phone has sent it last, with the photo that has followed it. */
export interface ReceivedDelivery {
  id: string;
  /** The purchase order. */
  order: string;
  username: string;
  fields: Record<string, string>;
  goods: Placed<number>;
  /** What the customer had changed in the order before. */
  edited?: PurchaseOrder;
  files: KeptFile[];
}

export const deliveriesOf = (order: string, { deliveries }: Memory): ReceivedDelivery[] =>
  [...deliveries.values()].filter((delivery) => delivery.order === order);
