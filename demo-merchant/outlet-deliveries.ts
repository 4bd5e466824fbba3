/*
 * Works out which outlets still have goods to come and how each of their purchase orders stands
 * now. The merchant's orders are never changed: `orderNow` copies one, replays the received
 * deliveries on the copy and takes off what was paid. `outletGoods` gives the goods of that copy
 * by place, both to book deliveries and to see what is still open. Since the state is derived
 * afresh at each call, a new delivery or payment in memory shows at the next one.
 */
import type { Call, Memory } from './call.ts';
import { keyed } from './keyed.ts';
import { DEPOTS } from './lookups.ts';
import { decimal } from './money.ts';
import { deliver, isOpen, placed, type Ordered, type Placed } from './ordered-goods.ts';
import type { Outlet } from './outlets.ts';
import type { PurchaseOrder } from './purchase-orders.ts';
import { deliveriesOf, type ReceivedDelivery } from './received-deliveries.ts';
import { taskNaming } from './task-naming.ts';

/** The outlets with ordered goods that wait for delivery, each with its purchase orders. */
export function outletDeliveries({ merchant, memory, employee }: Call) {
  // The first depot stands for the branch in the whole reply, whichever depot serves an outlet.
  const [depot] = DEPOTS;
  const waiting = merchant.outlets.flatMap((outlet) => {
    // Deliveries must be booked before the filter. With 5 of 12 delivered an order stays, and with
    // 12 of 12 for all its goods it drops out, even if money is still due.
    const orders = (merchant.purchaseOrders[outlet.pk_i_id] ?? [])
      .map((order) => orderNow(order, deliveriesOf(order.id, memory), memory))
      .filter((order) => outletGoods(order).some(isOpen));
    return orders.length > 0 ? [{ outlet, orders }] : [];
  });
  return {
    data: keyed(
      waiting.map(({ outlet, orders }) => ({
        id: outlet.pk_i_id,
        name: outlet.s_name,
        code: outlet.key_code,
        address: `${outlet.s_address}, ${outlet.commune_name}`,
        s_address: outlet.s_address,
        key_code: outlet.key_code,
        type: outlet.type,
        photo: outlet.photo,
        contact_name: outlet.contact_name,
        contact_phone: outlet.contact_phone,
        coord_lat: outlet.coord_lat,
        coord_lng: outlet.coord_lng,
        city: outlet.city,
        district: outlet.district_name,
        commune: outlet.commune_name,
        outlet_info: deliveryOutlet(outlet),
        list_invoices: orders,
      })),
    ),
    delivery_info: { name: employee.name, phone: employee.phone },
    branch_info: { code: depot?.code, phone: depot?.phone },
  };
}

/** The order as it stands after these deliveries of it, and what is still due for it. */
export function orderNow(
  order: PurchaseOrder,
  deliveries: readonly ReceivedDelivery[],
  { payments }: Memory,
): PurchaseOrder {
  // The copy is needed because `deliver` writes into the goods and the amount is set below; on the
  // stored order, each call would book everything again. An order edited at a delivery replaces
  // the original as the starting point.
  const now = structuredClone(deliveries.find(({ edited }) => edited)?.edited ?? order);
  // Each round builds on the last: of 12 ordered, deliveries of 2 and 3 leave `qty_out` at 5 and
  // `qty` at 7. `deliver` throws a `Refusal` when the goods do not fit the order.
  for (const { goods } of deliveries) deliver(outletGoods(now), goods);
  const paid = [...payments.values()]
    .filter(({ fields }) => fields['invoice_id'] === order.id)
    .reduce((sum, { fields }) => sum + Number(fields['amount_receive']), 0);
  // Paying 120 on an amount of 100 leaves 0, not a negative amount.
  now.inv_amount = decimal(Math.max(Number(now.inv_amount) - paid, 0));
  // One delivery is enough for this status, and it stays so when everything has come. Payments
  // alone leave the status as it was.
  return deliveries.length > 0 ? { ...now, status: 'Partial', status_num: '6' } : now;
}

export function outletGoods(order: PurchaseOrder): Placed<Ordered> {
  const lines = Object.values(order.list_items);
  return [
    ...lines.map((line) => placed('line', line)),
    ...lines.flatMap(({ id, list_gratis }) =>
      Object.values(list_gratis).map((free) => placed('free', free, id)),
    ),
    ...Object.values(order.list_gratis_cross_sku).flatMap(({ id, list_gratis }) =>
      Object.values(list_gratis).map((free) => placed('set', free, id)),
    ),
    ...Object.values(order.list_redemption).flatMap(({ id, list_redemption }) =>
      Object.values(list_redemption).map((line) => placed('returned', line, id)),
    ),
  ];
}

/** The outlet as a purchase order carries it: the naming of route-plan tasks, and some more. */
function deliveryOutlet(outlet: Outlet) {
  return {
    ...taskNaming(outlet),
    p_s_address: outlet.s_address,
    p_api_code: outlet.api_code,
    p_city: outlet.city,
    p_commune: outlet.commune_name,
    p_commune_name: outlet.commune_name,
    p_district: outlet.district_name,
    p_district_name: outlet.district_name,
    p_branch_code: outlet.branch_code,
    p_branch_name: outlet.branch_name,
    p_branch_address: outlet.branch_address,
    p_branch_phone: outlet.branch_phone,
    p_ds_id: outlet.ds_id,
    p_ds_name: outlet.ds_name,
    p_ds_phone: outlet.ds_phone,
    p_credit_term_group_id: outlet.credit_term_group_id,
    p_credit_term_id: outlet.credit_term_id,
    p_is_discount: outlet.is_discount,
    p_is_discount_byQty: outlet.is_discount_byQty,
    p_discount_by: outlet.discount_by,
    p_discount_amount: outlet.discount_amount,
    p_discount_percent: outlet.discount_percent,
    p_isServiceCharge: outlet.isServiceCharge,
    p_is_vat: outlet.is_vat,
    p_is_vat_option: outlet.is_vat_option,
    p_vat_reg: outlet.vat_reg,
  };
}
