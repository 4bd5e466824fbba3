/*
 * Checks how `deliveryInvoice` joins a downloaded order with the edits, deliveries and payments on
 * the phone. The cases share one order and an empty `known`, and replace just the member they are
 * about. Most compare with `toMatchObject`, which ignores members that are not named but wants
 * arrays of the same length.
 */
import { expect, it } from 'vitest';

import { noCreditTerm } from './credit-term-fee';
import type { ServerInvoice } from './delivery';
import { deliveryInvoice, type KnownOfOrders } from './delivery-invoice';
import type { Keyed } from './keyed';

const known: KnownOfOrders = {
  dataInfo: { merchant_info: { digit_format_after_decimal: '2' } },
  editPO: {},
  checkedTaskDelivery: {},
  dataReceivedPayment: {},
};
/**
 * Two cases of 12 at 24.00 make 48.00. The values are texts, and the empty `qty_out` says that
 * nothing was delivered before.
 */
const soap = {
  ...{ id: 7, code: 'S', name: 'Soap', unit: 'Case', price: '24.00', sub_amount: '48.00' },
  ...{ is_EA: '1', EA_Calculate: '12', measurement_code: 'pcs', amount: '48.00' },
  ...{ qty: '2', qty_in: '2', qty_out: '' },
};
/**
 * Edits are looked up by the `task_id` 85, deliveries and payments by the `id` 5. The set without
 * an id has to drop out.
 */
const order = {
  ...{ id: 5, task_id: 85, status: 'Partial', inv_amount: '48.00', inv_SC_amount: '0' },
  list_items: { _7: soap },
  list_gratis_cross_sku: { _1: { id: '' } },
} as unknown as ServerInvoice;

// With 12 in a case the price is 24.00 / 12 = 2 and the quantity 2 * 12 = 24, while the empty
// `qty_out` stays empty and does not become 0. With a pack size of 0 nothing is converted and
// `is_EA` turns to 0.
it.each<[string, object, object]>([
  [
    'with a pack size is counted in single items',
    {},
    { unit: 'pcs', price: 2, qty: 24, qty_in: 24, qty_out: '', format_qty_in: '24.00', is_EA: '1' },
  ],
  [
    'without a pack size stays in packs',
    { EA_Calculate: '0' },
    { unit: 'Case', price: '24.00', qty: '2', format_price: '24.00', is_EA: 0 },
  ],
])('a line in single items %s', (_, given, expected) => {
  const shown = deliveryInvoice({ ...order, list_items: [{ ...soap, ...given }] }, known);
  expect(shown.list_items[0]).toMatchObject(expected);
  expect(shown).toMatchObject({ status_f: 'PARTIAL', is_item: 1, list_gratis_cross_sku: [] });
  expect(shown).toMatchObject({ format_inv_amount: '48.00', format_inv_SC_amount: '' });
});

it('an edit gives the lines, their free goods and what is due, also when that is nothing, with its own charges', () => {
  const mug = { id: 9, code: 'M', name: 'Mug', qty: 1 };
  const line = {
    ...{ id: 7, code: 'S', name: 'Soap', unit: 'pcs', price: 2, qty: 12, is_EA: 1 },
    ...{ sub_amount: 24, amount: 0, is_discount: 1, list_gratis: { _9: mug }, vat_info: {} },
    discount_info: { discount_amount: 24, discount_percent: 100 },
  };
  const set = { id: 3, list_items: { _7: { id: 7 } }, list_gratis: { list: [mug] } };
  // `pro_8` has no members and must not become a line: one line is expected below.
  const edit = {
    order: { pro_7: line, pro_8: {} },
    gratis_item_cross_sku: { _m3: set },
    po_amount_info: {
      ...{ amount_due: 0, total: 24, discount_amount: 0, vat_amount: 2 },
      ...{ service_charge_percent: 5, service_charge_amount: 1.2, credit_term_fee: noCreditTerm },
    },
  };
  // The download has a discount and charges of its own, to show which of them the edit replaces:
  // 2.50 gives way to 1.20 and the credit term of 1.00 to none, but the discount of 5.00 stays.
  const given = {
    ...{ ...order, inv_discount_by: '1', inv_discount_amount_all: '5.00' },
    ...{ inv_SC_percent: '5', inv_SC_amount: '2.50' },
    ...{ inv_creditTerm_percent: '2', inv_creditTerm_amount: '1.00', ct_code: 'D7' },
  };
  const shown = deliveryInvoice(given, { ...known, editPO: { _85: edit } });
  // The 0 due is a real amount and must not fall back to the 48.00 of the download.
  expect(shown).toMatchObject({
    ...{ is_has_edit: 1, inv_amount: 0, inv_sub_amount: 24, inv_discount_amount_all: '5.00' },
    ...{ inv_discount_by: '', inv_vat_by: '1', inv_vat_amount: 2 },
    ...{ format_inv_SC_amount: '1.20', format_inv_creditTerm_amount: '' },
    list_items: [
      {
        ...{ qty: 12, qty_in: 12, qty_out: '', unit: 'pcs', discount_status_id: 1 },
        list_gratis: [{ id: 9, qty_in: 1, qty_out: '', pro_id: 7, format_qty_in: '1.00' }],
      },
    ],
    list_gratis_cross_sku: [{ id: 3, list_gratis: [{ id: 9, merge_id: 3 }] }],
  });
});

it('only a delivery to an outlet makes it delivered, and the latest one counts', () => {
  // The depot's order has the same id 5, and its "Fully" would show if it were taken for the
  // outlet's. The outlet's id is a text, so ids have to match as texts.
  const depot = { is_depo: 1, inv_id: 5, idCheckTask: 3, delivery_status: 'Fully' };
  const outlet = { inv_id: '5', idCheckTask: 2, delivery_status: 'Partial' };
  const withDeliveries = (checkedTaskDelivery: object) =>
    deliveryInvoice(order, { ...known, checkedTaskDelivery: { ...checkedTaskDelivery } });
  expect(withDeliveries({ task_3: depot })).toMatchObject({ delivery: 0 });
  const delivered = withDeliveries({
    task_1: { ...outlet, idCheckTask: 1 },
    task_2: outlet,
    depot,
  });
  expect(delivered).toMatchObject({ delivery: 1, delivery_status_f: 'PARTIAL', idCheckTask: 2 });
});

it('what was received counts once: not again where the amount of the download is less by it', () => {
  const dataReceivedPayment = {
    _1: { id: 1, invoice_id: '5', amount_receive: 10, is_deducted: 1 },
    _2: { id: 2, invoice_id: 5, amount_receive: 8 },
    _3: { id: 3, invoice_id: 6, amount_receive: 100 },
  };
  // Unedited, the 10 is already off the amount: 48 - 8 = 40. The edit has 60 due, from which both
  // go: 60 - 18 = 42. The 100 belongs to another order.
  const edit = { order: {}, po_amount_info: { amount_due: 60 } };
  const edits: Keyed[] = [{}, { _85: edit }];
  const balances = edits.map((editPO) => {
    const shown = deliveryInvoice(order, { ...known, editPO, dataReceivedPayment });
    return [shown.amount_receive, shown.balance_format];
  });
  expect(balances).toEqual([
    [8, '40.00'],
    [18, '42.00'],
  ]);
});
