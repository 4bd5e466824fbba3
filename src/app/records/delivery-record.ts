import type { CheckedOrder } from './checked-order';
import type {
  DeliveredGoods,
  DeliveryInvoice,
  DeliveryLine,
  DeliveryOutlet,
  DeliveryOutletSnapshot,
  DeliveryRecord,
  OrderedGoods,
  Shown,
} from './delivery';
import { isWholeOne } from './flags';
import type { Empty } from './keyed';
import type { PhotoRef } from './visit';

/** What every saved delivery takes over from the delivery in progress. */
export type TakenOver = DeliveredGoods &
  Pick<DeliveryRecord, 'uploaded' | 'idCheckTask' | 'datetime'>;

/** An order that was checked, and where its goods went. */
export interface CheckedDelivery {
  order: DeliveryInvoice;
  check: CheckedOrder<DeliveryLine, Shown<OrderedGoods>>;
  outlet: DeliveryOutletSnapshot;
  /** The shop's sign; without members none was needed. */
  photo: PhotoRef | Empty;
}

/** The order keeps only those free goods that were open. */
export function deliveryRecord(
  { order, check, outlet, photo }: CheckedDelivery,
  taken: TakenOver,
): DeliveryRecord {
  const { id: inv_id, task_id, is_has_edit, outlet_id, order_code } = order;
  const singly = new Set(
    order.list_items.filter(({ is_EA }) => isWholeOne(is_EA)).map(({ id }) => `_${id}`),
  );
  const list_items = Object.entries(taken.list_items).map(
    ([key, line]) => [key, { ...line, is_EA: singly.has(key) ? 1 : 0 }] as const,
  );
  return {
    ...taken,
    list_items: Object.fromEntries(list_items),
    ...{ inv_id, task_id, is_has_edit, outlet_id, order_code },
    description: '',
    outlet_info: outlet,
    invoice_info: {
      ...order,
      list_items: check.lines.map(({ line, open }) => ({ ...line, list_gratis: open })),
    },
    image: {},
    delivery_status: check.status,
    objectImageShopSign: photo,
  };
}

export function outletSnapshotOf(outlet: DeliveryOutlet): DeliveryOutletSnapshot {
  const { name, code, address, coord_lng, coord_lat, contact_name, contact_phone } = outlet;
  const { city, district, commune } = outlet;
  return {
    ...{ name, code, address, coord_lng, coord_lat, contact_name, contact_phone },
    ...{ city, district, commune },
  };
}
