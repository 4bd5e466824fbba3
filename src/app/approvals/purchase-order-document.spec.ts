/*
 * Checks purchaseOrderDocument by flattening its result into plain strings, so each expectation
 * reads like the page. One test covers the lines with their steps and free goods, the other the
 * totals with and without charges. The amounts are given as the server would send them: the code
 * under test formats them and calculates just the local total.
 */
import { expect, it } from 'vitest';

import { english } from '../core/labels/english';
import type { ServerInvoiceLine } from '../records/delivery';
import type { MerchantSettings } from '../records/merchant-settings';
import type { OrderToApprove } from '../records/pending-purchase-order';
import { purchaseOrderDocument } from './purchase-order-document';

/**
 * Its empty discount and "0" VAT both count as no step, so this line shows three values and no
 * parts.
 */
const line = {
  ...{ id: '1', code: 'C1', name: 'Cola', unit: 'Case', qty: '5', qty_in: '5', qty_out: '' },
  ...{ price: '300', sub_amount: '1500', amount: '1500', discount_percent: '', vat_percent: '0' },
};
const merchant = {
  currency_symbol: '$',
  local_currency_symbol: '៛',
  local_currency_name: 'Riel',
  local_currency_code: 'KHR',
  exchange_rate_reils: '4100',
} as MerchantSettings;

/**
 * Empty notes and percents are dropped before joining, so a missing member leaves no double space
 * in the expected text.
 */
const shown = (order: OrderToApprove, merchant_info = merchant) => {
  const { section, due } = purchaseOrderDocument(order, {}, { merchant_info }, english);
  return {
    lines: section.lines.map(({ values, parts = [] }) => [
      values.map(({ text }) => text).join(' '),
      ...parts.map(({ text, note, value }) => [text, note, value].filter(Boolean).join(' ')),
    ]),
    totals: [...section.totals, ...due].map(({ caption, note = '', percent = '', value }) =>
      [caption, note, percent, value].filter(Boolean).join(' '),
    ),
  };
};

it('a line shows what it costs, step by step, and then what comes free with it', () => {
  // The numbers fit together: 10% of 1500 is 150, 10% of the remaining 1350 is 135, and 1350 + 135
  // gives 1485. Percents come once as a number and once as text, and both must work.
  const dear: ServerInvoiceLine = {
    ...{ ...line, discount_percent: 10, discount_amount: 150, vat_percent: '10', vat_amount: 135 },
    amount: '1485',
    list_gratis: [{ ...line, name: 'Cup', code: 'F1', qty: 2 }],
  };
  // _2 stands before _1 to show that lines keep the order in which they arrive and are not sorted
  // by key.
  expect(shown({ list_items: { _2: line, _1: dear } }).lines).toEqual([
    ['5.00 $300.00 $1,500.00'],
    [
      '5.00 $300.00 $1,500.00',
      'discount (10.00%) $150.00',
      'VAT (10.00%) $135.00',
      'Amount $1,485.00',
      'Offer Scheme:',
      'Cup F1 2.00',
    ],
  ]);
});

// An empty percent hides its charge, while a VAT percent of 0 still gets a row. The local total is
// 90.55 × 4100 = 371,255, and an empty local symbol removes both local rows.
it.each<[string, OrderToApprove, Partial<MerchantSettings>, string[]]>([
  [
    'without charges',
    { inv_discount_percent: '', inv_SC_percent: '', inv_vat_percent: '' },
    { local_currency_symbol: '' },
    ['Total $100.00', 'Amount Due $90.55'],
  ],
  [
    'with all of them',
    {
      ...{ inv_discount_percent: '5', inv_discount_amount_all: '5', inv_SC_percent: 1 },
      ...{ inv_SC_amount: 0.95, ct_code: 'D7', inv_creditTerm_percent: '2' },
      ...{ inv_creditTerm_amount: '1.92', inv_vat_percent: 0, inv_vat_amount: 0 },
    },
    {},
    [
      'Total $100.00',
      'discount 5.00 $5.00',
      'Service Charge 1.00 $0.95',
      'Credit Term Fee D7 2.00 $1.92',
      'VAT 0.00 $0.00',
      'Exchange Rate ៛4,100.00',
      'Total In RIEL ៛371,255.00',
      'Amount Due $90.55',
    ],
  ],
])('an order %s shows the amounts that it has', (_, charges, settings, totals) => {
  const order = { inv_sub_amount: '100', inv_amount: '90.55', ...charges };
  expect(shown(order, { ...merchant, ...settings }).totals).toEqual(totals);
});
