/*
 * Follows one depot order from the server's form to its card and to the record of its delivery.
 * The order mixes goods that are open with goods already handed out, both as lines and as offers,
 * so that each step has something to leave out. The first test reads the texts of the card, the
 * second takes the full delivery through the check into the record. Both use the same `order` and
 * only read it.
 */
import { expect, it } from 'vitest';

import { english } from '../core/labels/english';
import { checkedOrder } from '../records/checked-order';
import { fullDelivery } from '../records/delivered-goods';
import { depotDeliveryRecord } from '../records/depot-delivery-record';
import { depotInvoice } from '../records/depot-invoice';
import { goodsOfDepot } from '../records/goods-of-order';
import { moneyTextOf } from '../records/money-text';
import { depotOrderSections, depotOrderTotals } from './depot-order-sections';

/**
 * Goods are either untouched or gone: without `qty_out` the balance is the whole quantity, and
 * with any it is '0'. So a `qty_out` should be given as the full quantity, like 5 of 5.
 */
const goods = (id: string, qty: string, qty_out = '') => ({
  ...{ id, code: `C${id}`, name: `Product ${id}` },
  ...{ qty, qty_in: qty, qty_out, qty_balance: qty_out ? '0' : qty },
});
/**
 * The empty VAT percent keeps a VAT step from appearing under the lines.
 */
const line = { price: '2', sub_amount: '20', amount: '19', vat_percent: '' };
const data = { merchant_info: { currency_symbol: '$', local_currency_symbol: '៛' } };
const money = moneyTextOf(data);
/**
 * Product 1 is open and has a discount. Product 2 is used up, but of its two offers product 3 is
 * still open and product 4 is not. The saved `task_1` has this order's id without `is_depo`.
 */
const order = depotInvoice(
  {
    ...{ id: '9', code: 'DPO9', date: '01-03-2026' },
    list_item: {
      _1: { ...goods('1', '10'), ...line, discount_percent: '5', discount_amount: '1' },
      _2: { ...goods('2', '5', '5'), ...line, list_offer: [goods('3', '1'), goods('4', '2', '2')] },
    },
    list_offer_cross: [{ id: '', list_offer: [goods('5', '1')] }],
    ...{ sub_amount: '40', discount_percent: 0, discount_amount: 0, amount: '39.5' },
    ...{ sc_amount: 0, vat_percent: '10', vat_amount: '0.5', exchange_rate: '4100' },
  },
  { dataInfo: data, checkedTaskDelivery: { task_1: { inv_id: '9', uploaded: 0 } } },
);

it("a depot's order shows what is left of it, and no charge that the server sends as 0", () => {
  const terms = { value_label: english, data, money };
  const [lines, ...others] = depotOrderSections(order, terms);
  // The cross offer with product 5 brings no section of its own.
  expect(others).toEqual([]);
  expect(
    lines?.lines.map(({ values, parts = [] }) => [
      values.map(({ text }) => text).join(' '),
      ...parts.map(({ text, note, value }) => [text, note, value].filter(Boolean).join(' ')),
    ]),
  ).toEqual([
    ['10.00 $2.00 $20.00', 'discount (5.00%) $1.00', 'Amount Due $19.00'],
    ['0.00 $2.00 $20.00', 'OFFER SCHEME:', 'Product 3 C3 1.00', 'Product 4 C4 0.00'],
  ]);
  // The discount of 0 keeps its row, while the service charge of 0 has none.
  expect(depotOrderTotals(order, terms).map(({ caption, value }) => [caption, value])).toEqual([
    ['Gross Sales', '$40.00'],
    ['discount', '$0.00'],
    ['VAT', '$0.50'],
    ['Total Sales', '$39.50'],
    ['Exchange Rate', '៛4,100.00'],
  ]);
});

it('its delivery brings all that is open and is always complete, and keeps no returns', () => {
  // Only a delivery to a depot counts, not that of an outlet's order with the same id.
  expect(order.delivery).toBe(0);
  // Takes product 1 and the offered product 3, the goods with a balance.
  const delivered = fullDelivery(goodsOfDepot(order));
  const check = checkedOrder(goodsOfDepot(order), delivered, money);
  // The record below says 'Fully' all the same, so a depot's record does not take its status from
  // the check.
  expect(check.status).toBe('Partial');
  const taken = { ...delivered, uploaded: 0, idCheckTask: 7, datetime: '02-03-2026 09:00:00' };
  const record = depotDeliveryRecord({ order, check, depot: { id: '3', name: 'Depot' } }, taken);
  // The gratis goods stand under the line they belong to and name it in `pro_id`: product 3 under
  // `_2`. In `invoice_info` the line keeps both offers, but `list_gratis` holds the delivered one
  // alone, as arrays have to match in length.
  expect(record).toMatchObject({
    ...{ is_depo: 1, inv_id: '9', outlet_id: '9', delivery_status: 'Fully' },
    list_items: { _1: { qty: '10' } },
    list_gratis: { _2: { _3: { qty: '1', pro_id: '2' } } },
    invoice_info: { list_item: [{}, { list_offer: [{}, {}], list_gratis: [{ id: '3' }] }] },
  });
  // `toMatchObject` lets further keys pass, so the absence of product 2 needs a check of its own.
  expect(Object.keys(record.list_items)).toEqual(['_1']);
  expect(record).not.toHaveProperty('list_redemption');
});
