import { Refusal, type Call, type Operation } from './call.ts';
import { depotGoods } from './depot-deliveries.ts';
import { editedOrder } from './edited-order.ts';
import { findOutlet } from './find-outlet.ts';
import { keepFile } from './kept-files.ts';
import { deliver, deliveredGoods, type Placed } from './ordered-goods.ts';
import { orderNow, outletGoods } from './outlet-deliveries.ts';
import type { PurchaseOrder } from './purchase-orders.ts';
import { deliveriesOf, type ReceivedDelivery } from './received-deliveries.ts';
import { readKeyed, readList } from './sent-records.ts';

export const DELIVERY_UPLOADS: Record<string, Operation> = {
  api_post_delivery_place_save_PO_json: takeOutletDelivery,
  api_postdata_po_deliver_to_depo: takeDepotDelivery,
  upload_photo_shop_sign_delivery_offline: takePhoto,
};

function takeOutletDelivery(call: Call) {
  const { merchant, memory, fields } = call;
  const outlet = findOutlet(merchant, fields.text('outlet_id'));
  const [id, task_id] = [fields.text('invoice_id'), fields.text('task_id')];
  const order = merchant.purchaseOrders[outlet.pk_i_id]?.find((order) => order.id === id);
  if (order?.task_id !== task_id) throw new Refusal('This purchase order is not known.');
  const others = otherDeliveries(call, id);
  const isEdited = fields.text('is_has_edit') === '1';
  if (isEdited && others.length > 0) {
    throw new Refusal('This order was delivered in part: it can no longer be changed.');
  }
  const edited = isEdited ? editedOrder(call, outlet, order) : undefined;
  const goods = deliveredGoods((name) => readList(fields.text(name)));
  deliver(outletGoods(orderNow(edited ?? order, others, memory)), goods);
  const delivery_place_id = book(call, id, goods, edited);
  return { delivery_place_id, message: 'The delivery has arrived.' };
}

function takeDepotDelivery(call: Call) {
  const { merchant, fields } = call;
  const id = fields.text('inv_id');
  const order = merchant.depotOrders[fields.text('depo_id')]?.find((order) => order.id === id);
  if (!order) throw new Refusal('This purchase order is not known.');
  if (otherDeliveries(call, id).length > 0) throw new Refusal('This order was delivered before.');
  const goods = deliveredGoods((name) =>
    name === 'list_redemption' ? [] : readKeyed(fields.text(name)),
  );
  deliver(depotGoods(structuredClone(order)), goods);
  book(call, id, goods);
  return { message: 'The delivery has arrived.' };
}

/** All that came for the order, but this very delivery: one whose answer was lost comes again. */
function otherDeliveries({ memory, fields }: Call, order: string): ReceivedDelivery[] {
  if (!/^\d\d-\d\d-\d{4} \d\d:\d\d:\d\d$/.test(fields.text('datetime'))) {
    throw new Refusal('The time of this delivery is missing.');
  }
  return deliveriesOf(order, memory).filter(
    (other) => other.fields['datetime'] !== fields.text('datetime'),
  );
}

/** Gives its id. One that comes again replaces the first and keeps the id. */
function book(
  { memory: { deliveries }, employee: { username }, fields }: Call,
  order: string,
  goods: Placed<number>,
  edited?: PurchaseOrder,
): string {
  const key = `${order} ${fields.text('datetime')}`;
  const { id = `7${deliveries.size + 1}`, files = [] } = deliveries.get(key) ?? {};
  deliveries.set(key, {
    id,
    order,
    username,
    fields: fields.withoutSecrets(),
    goods,
    edited,
    files,
  });
  return id;
}

function takePhoto({ memory, fields }: Call) {
  const delivery = [...memory.deliveries.values()].find(
    ({ id }) => id === fields.text('delivery_place_id'),
  );
  if (!delivery) throw new Refusal('This delivery is not known.');
  keepFile(delivery.files, fields);
  return {};
}
