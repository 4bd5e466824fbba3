/*
 * Makes up purchase orders for the depots, lists those still waiting and flattens an order into
 * its goods. buildDepotOrders fills the record that depotDeliveries later reads as
 * merchant.depotOrders. The orders themselves aren't changed when goods arrive: what is still open
 * is worked out on each call from the deliveries in memory. Quantities and amounts leave here as
 * texts.
 */
import { addDays, dayMonthYear } from './calendar.ts';
import type { Call } from './call.ts';
import { EMPLOYEES } from './employees.ts';
import { keyed } from './keyed.ts';
import { DEPOTS } from './lookups.ts';
import { decimal } from './money.ts';
import { orderLines, orderTotals, type OrderLine } from './order-lines.ts';
import { placed, type Ordered, type Placed } from './ordered-goods.ts';
import type { Product } from './products.ts';
import { deliveriesOf } from './received-deliveries.ts';
import type { SeededRandom } from './seeded-random.ts';

/**
 * Derived from what depotOrder returns, so a field changed there changes this type and what
 * depotGoods can read.
 */
export type DepotOrder = ReturnType<typeof depotOrder>;

/** What the depots have ordered, by depot id. */
export function buildDepotOrders(
  random: SeededRandom,
  products: readonly Product[],
  rate: number,
  today: Date,
): Record<string, DepotOrder[]> {
  // The first depot gets two orders and the others one. A depot with id 3 would get order 9301,
  // and a second one would be 9302. Only a second order starts with a line already delivered.
  return Object.fromEntries(
    DEPOTS.map(({ id }, index) => [
      id,
      Array.from({ length: index === 0 ? 2 : 1 }, (_, order) =>
        depotOrder(
          `9${id}0${order + 1}`,
          orderLines(random, products, [2, 6]),
          order > 0,
          rate,
          today,
        ),
      ),
    ]),
  );
}

/** The depots whose purchase orders wait for delivery. One delivery brings all of an order. */
export function depotDeliveries({ merchant, memory, employee }: Call) {
  const driver = { emp_dl_name: employee.name, emp_dl_phone: employee.phone };
  // An order is listed until memory holds a delivery for its id. The driver's fields are spread
  // into a copy, so the stored order doesn't keep the name of whoever called.
  const depots = DEPOTS.map((depot) => ({
    id: depot.id,
    name: depot.name,
    code: depot.code,
    address: depot.address,
    coord_lat: depot.latitude,
    coord_lng: depot.longitude,
    contact_name: depot.keeper,
    contact_phone: depot.phone,
    phone: depot.phone,
    email: '',
    city: 'Phnom Penh',
    district: '',
    commune: '',
    vat_tin: `K002-10000010${depot.id}`,
    photo: '',
    list_po: (merchant.depotOrders[depot.id] ?? [])
      .filter(({ id }) => deliveriesOf(id, memory).length === 0)
      .map((order) => ({ ...order, ...driver })),
  }));
  // Depots are dropped only after their orders are filtered, so one with nothing left to deliver
  // disappears from the list.
  return { list: keyed(depots.filter(({ list_po }) => list_po.length > 0)) };
}

/**
 * One product can occur as a line, as free goods and in a set, so each entry is placed with its
 * kind. Free goods also carry the id of their line's product, and set goods the id of the cross
 * offer.
 */
export function depotGoods({ list_item, list_offer_cross }: DepotOrder): Placed<Ordered> {
  return [
    ...list_item.map((line) => placed('line', line)),
    ...list_item.flatMap(({ id, list_offer }) =>
      list_offer.map((free) => placed('free', free, id)),
    ),
    ...list_offer_cross.flatMap(({ id, list_offer }) =>
      list_offer.map((free) => placed('set', free, id)),
    ),
  ];
}

/**
 * Line quantities and amounts are multiplied by ten, but percentages and unit prices are not: a
 * line of 3 becomes 30. The limit of 15 for free goods is tested before that, so it means 150
 * ordered. At least one line is needed, because the set offer reads the product of the first.
 */
function depotOrder(
  id: string,
  lines: readonly OrderLine[],
  hasDeliveredLine: boolean,
  rate: number,
  today: Date,
) {
  const [seller] = EMPLOYEES;
  // The factor of ten must match the one used for the lines below, or the totals would no longer
  // fit them.
  const { total, discount, vat, due } = orderTotals(
    lines.map(({ amount }) => amount * 10),
    { discount: 2, vat: 10 },
  );
  return {
    id,
    code: `DPO${id}`,
    date: dayMonthYear(addDays(today, -2)),
    date_due: dayMonthYear(addDays(today, 12)),
    emp_name: seller?.name,
    emp_phone: seller?.phone,
    list_item: lines.map((line, index) => ({
      id: line.product.id,
      code: line.product.code,
      name: line.product.name,
      ean_code: line.product.ean,
      unit: line.product.unit,
      ...waiting(line.quantity * 10, hasDeliveredLine && index === 0),
      price: line.product.price,
      sub_amount: decimal(line.subAmount * 10),
      discount_percent: String(line.discountPercent || ''),
      discount_amount: line.discountPercent ? decimal(line.discountAmount * 10) : '',
      vat_percent: '',
      vat_amount: '',
      amount: decimal(line.amount * 10),
      list_offer: index === 0 || line.quantity >= 15 ? [offer(line, 5)] : [],
    })),
    list_offer_cross: [
      {
        id: '1',
        list_item: lines.slice(0, 2).map(({ product: { id, code, name } }) => ({ id, code, name })),
        list_offer: [offer(lines[0] as OrderLine, 10)],
      },
    ],
    sub_amount: decimal(total),
    discount_percent: '2',
    discount_amount: decimal(discount),
    sc_percent: '',
    sc_amount: '',
    credit_term_percent: '',
    credit_term_amount: '',
    vat_percent: '10',
    vat_amount: decimal(vat),
    amount: decimal(due),
    exchange_rate: String(rate),
    amount_in_exchange: decimal(due * rate),
    amount_out: '',
    balance: decimal(due),
  };
}

/** A depot's order always tells the ordered quantity, delivered or not. */
const waiting = (quantity: number, isDelivered = false) => ({
  qty: String(quantity),
  qty_in: String(quantity),
  qty_out: isDelivered ? String(quantity) : '',
  qty_balance: isDelivered ? '0' : String(quantity),
});

/**
 * The quantity is used as given, without the factor of ten, and free goods start undelivered even
 * when their line is delivered.
 */
function offer({ product: { id, code, name } }: OrderLine, quantity: number) {
  return { id, code, name, ...waiting(quantity) };
}
