import { Refusal, type Call } from './call.ts';
import { invoiceDiscount } from './discount-schemes.ts';
import { keyed } from './keyed.ts';
import { decimal } from './money.ts';
import { quantityIn, toDeliver } from './ordered-goods.ts';
import type { Outlet } from './outlets.ts';
import {
  orderAmounts,
  productPart,
  type OrderedLine,
  type PurchaseOrder,
} from './purchase-orders.ts';
import { readList, recordsIn, type SentRecord } from './sent-records.ts';

/** The order with what the customer has changed in it: its lines, free goods and amounts. Returned goods stay. */
export function editedOrder(
  { merchant, fields }: Call,
  outlet: Outlet,
  order: PurchaseOrder,
): PurchaseOrder {
  const list = (name: string) => {
    const records = readList(fields.text(name));
    if (!records) throw new Refusal(`The ${name} of this order is no list.`);
    return records;
  };
  const product = (line: SentRecord) => {
    const found = merchant.products.find(({ id }) => id === String(line['id']));
    if (!found) throw new Refusal('This order has an unknown product.');
    return found;
  };
  const won = new Map(
    list('task_gratis').map(({ id, gratis_items }) => [String(id), recordsIn(gratis_items)]),
  );
  const lines = list('task_order').map((line): OrderedLine => {
    const found = product(line);
    const discount = recordsIn([line['discount_info']])[0]?.['discount_amount'];
    return {
      ...productPart(found),
      is_EA: Number(line['is_EA']) === 1 ? '1' : '0',
      price: String(line['price']),
      ...toDeliver(quantityIn(line['qty'])),
      sub_amount: decimal(Number(line['sub_amount'])),
      amount: decimal(Number(line['amount'])),
      discount_percent: '',
      discount_amount: Number(discount) > 0 ? decimal(Number(discount)) : '',
      discount_amount_all: Number(discount) > 0 ? decimal(Number(discount)) : '',
      discount_status_id: Number(discount) > 0 ? '1' : '',
      vat_percent: '',
      vat_amount: '',
      list_gratis: keyed(
        (won.get(found.id) ?? []).map((free) => ({ ...freeGoods(free), pro_id: found.id })),
      ),
    };
  });
  const amounts = lines.map(({ amount }) => Number(amount));
  const total = amounts.reduce((sum, amount) => sum + amount, 0);
  const discount_percent = String(invoiceDiscount(outlet.outlet_discount_scheme_code, total));
  return {
    ...order,
    ...orderAmounts(amounts, { ...outlet, discount_percent }, fields.text('credit_term_id')),
    list_items: keyed(lines),
    list_gratis_cross_sku: keyed(list('task_gratis_cross_sku').map(wonSet)),
  };
}

function wonSet({ id, list_items, list_gratis }: SentRecord) {
  const merge_id = String(id);
  return {
    id: merge_id,
    list_sku: keyed(
      recordsIn(list_items).map((sku) => ({ ...nameOf(sku), ean_code: '', merge_id })),
    ),
    list_gratis: keyed(
      recordsIn(list_gratis)
        .flatMap(({ list }) => recordsIn(list))
        .map((free) => ({ ...freeGoods(free), merge_id })),
    ),
  };
}

const nameOf = ({ id, code, name }: SentRecord) => ({
  id: String(id),
  code: String(code),
  name: String(name),
});

const freeGoods = (free: SentRecord) => ({
  ...nameOf(free),
  ...toDeliver(quantityIn(free['qty'])),
});
