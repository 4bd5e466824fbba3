import { addDays, dayMonthYear, timeOfDay } from './calendar.ts';
import { keyed, type Keyed } from './keyed.ts';
import { CREDIT_TERMS } from './lookups.ts';
import { MERCHANT_SETTINGS } from './merchant-settings.ts';
import { decimal } from './money.ts';
import { orderLines, orderTotals, type OrderLine } from './order-lines.ts';
import { toDeliver, type Ordered } from './ordered-goods.ts';
import type { Outlet } from './outlets.ts';
import type { Product } from './products.ts';
import { SeededRandom } from './seeded-random.ts';

export type PurchaseOrder = ReturnType<typeof purchaseOrder>;

type Range = readonly [least: number, most: number];

export interface FreeGoods extends Ordered {
  code: string;
  name: string;
}

export interface OrderSet {
  id: string;
  list_sku: Keyed<{ id: string; code: string; name: string; ean_code: string; merge_id: string }>;
  list_gratis: Keyed<FreeGoods & { merge_id: string }>;
}

/**
 * What the outlets have ordered and wait for, by outlet id. The first order has all that a delivery can meet: a code,
 * single items, free goods, a set, returned caps; each of the others has some of it.
 */
export function buildPurchaseOrders(
  random: SeededRandom,
  outlets: readonly Outlet[],
  products: readonly Product[],
  size: { outlets: number; orders: Range; lines: Range },
  today: Date,
): Record<string, PurchaseOrder[]> {
  const buyers = outlets.filter((outlet) => outlet.type === '0');
  let turn = 0;
  return Object.fromEntries(
    random.sample(buyers, size.outlets).map((outlet) => [
      outlet.pk_i_id,
      Array.from({ length: random.whole(...size.orders) }, (_, order) => {
        const lines = orderLines(random, products, size.lines);
        const id = `5${outlet.pk_i_id}${order + 1}`;
        return purchaseOrder(random, outlet, id, lines, turn++, today);
      }),
    ]),
  );
}

function purchaseOrder(
  random: SeededRandom,
  outlet: Outlet,
  id: string,
  lines: readonly OrderLine[],
  turn: number,
  today: Date,
) {
  const day = addDays(today, -random.whole(1, 3));
  const ordered = new Date(day.getTime() + random.whole(8 * 60, 17 * 60) * 60_000);
  const [first, second] = lines as [OrderLine, OrderLine];
  const singly = turn % 2 === 0 ? lines.find(isPacked) : undefined;
  const before = turn % 5 === 4 ? deliveredBefore(first, second) : new Map<OrderLine, number>();
  return {
    id,
    task_id: `8${id}`,
    outlet_id: outlet.pk_i_id,
    order_code: turn % 3 === 0 ? `ORD-${id}` : '',
    inv_code: `PO${id}`,
    date: dayMonthYear(ordered),
    time: timeOfDay(ordered),
    emp_name: outlet.emp_name,
    emp_phone: outlet.emp_phone,
    status: before.size > 0 ? 'Partial' : 'Pending',
    status_num: '1',
    ...orderAmounts(
      lines.map(({ amount }) => amount),
      outlet,
      outlet.credit_term_id,
    ),
    list_items: keyed(
      lines.map((line, index) =>
        orderedLine(line, line === singly, before.get(line) ?? 0, turn % 3 === 0 && index === 0),
      ),
    ),
    list_gratis_cross_sku: turn % 4 === 0 ? keyed([setOf(first, second)]) : {},
    list_redemption: turn % 3 === 0 ? keyed([returnedCaps(first)]) : {},
  };
}

const isPacked = ({ product }: OrderLine) => Number(product.EA_Calculate) > 1;

/** Of one line all, of another a part. */
const deliveredBefore = (first: OrderLine, second: OrderLine) =>
  new Map([
    [first, first.quantity],
    [second, 1],
  ]);

/** What is due for an order: each charge counts on all that is before it. */
export function orderAmounts(
  amounts: readonly number[],
  outlet: Pick<Outlet, 'discount_percent' | 'isServiceCharge' | 'is_vat'>,
  creditTerm: string,
) {
  const term = CREDIT_TERMS.flatMap(({ terms }) => terms).find(({ id }) => id === creditTerm);
  const rates = {
    discount: Number(outlet.discount_percent),
    service: outlet.isServiceCharge === '1' ? Number(MERCHANT_SETTINGS.service_charge_percent) : 0,
    fee: Number(term?.percent_amount),
    vat: outlet.is_vat === '1' ? 10 : 0,
  };
  const totals = orderTotals(amounts, rates);
  const given = (rate: number, amount: number) => (rate ? decimal(amount) : '');
  return {
    inv_sub_amount: decimal(totals.total),
    inv_discount_percent: String(rates.discount || ''),
    inv_discount_amount_all: given(rates.discount, totals.discount),
    inv_discount_by: rates.discount ? '1' : '',
    inv_SC_percent: String(rates.service || ''),
    inv_SC_amount: given(rates.service, totals.service),
    inv_creditTerm_percent: String(rates.fee || ''),
    inv_creditTerm_amount: given(rates.fee, totals.fee),
    ct_code: term?.code ?? '',
    inv_vat_percent: String(rates.vat || ''),
    inv_vat_amount: given(rates.vat, totals.vat),
    inv_vat_by: rates.vat ? '1' : '',
    inv_amount: decimal(totals.due),
  };
}

function orderedLine(line: OrderLine, singly: boolean, delivered: number, hasFreeGoods: boolean) {
  const { product, quantity } = line;
  const isDiscounted = line.discountPercent > 0;
  const discount = isDiscounted ? decimal(line.discountAmount) : '';
  const free = hasFreeGoods || quantity >= 20;
  return {
    ...productPart(product),
    is_EA: singly ? '1' : '0',
    price: product.price,
    ...toDeliver(quantity, delivered),
    sub_amount: decimal(line.subAmount),
    amount: decimal(line.amount),
    discount_percent: isDiscounted ? String(line.discountPercent) : '',
    discount_amount: discount,
    discount_amount_all: discount,
    discount_status_id: isDiscounted ? '1' : '',
    vat_percent: '',
    vat_amount: '',
    list_gratis: free ? keyed([{ ...freeGoods(product, 2), pro_id: product.id }]) : {},
  };
}

export type OrderedLine = ReturnType<typeof orderedLine>;

/** What an ordered line has of its product. */
export const productPart = ({
  ean,
  id,
  code,
  name,
  unit,
  EA_Calculate,
  measurement_code,
}: Product) => ({ id, code, name, ean_code: ean, unit, EA_Calculate, measurement_code });

const freeGoods = ({ id, code, name }: Product, quantity: number): FreeGoods => ({
  id,
  code,
  name,
  ...toDeliver(quantity),
});

function setOf(...lines: [OrderLine, OrderLine]): OrderSet {
  const merge_id = '1';
  const products = lines.map(({ product }) => product) as [Product, Product];
  return {
    id: merge_id,
    list_sku: keyed(
      products.map(({ id, code, name, ean }) => ({ id, code, name, ean_code: ean, merge_id })),
    ),
    list_gratis: keyed([{ ...freeGoods(products[0], 2), merge_id }]),
  };
}

const returnedCaps = ({ product: { id, code, name } }: OrderLine) => ({
  id,
  code,
  name,
  list_redemption: keyed([{ id: '4', code: 'CAP', name: 'Winning cap redeemed', ...toDeliver(6) }]),
});
