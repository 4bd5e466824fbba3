/*
 * Checks the document that salesDocument makes of a visit or a van sale, with the English labels.
 * One invoice with a single valid line is the base; a helper lays each test's changes over it and
 * turns the totals into plain texts, so that a test can compare whole rows.
 */
import { describe, expect, it } from 'vitest';

import { english } from '../core/labels/english';
import type { InvoiceAmounts } from '../records/invoice-amounts';
import type { StoredDataSet } from '../records/stored-data-set';
import type { VisitRecord } from '../records/visit';
import { salesDocument } from './sales-document';

const discount_info = {
  discount_amount: 5,
  discount_amount_format: '5.00',
  discount_percent: 5,
  discount_percent_format: '5.00',
  is_full_pay: 1,
  discount_amount_full_pay: 10,
  discount_amount_full_pay_format: '10.00',
  discount_percent_full_pay: 10,
  discount_percent_full_pay_format: '10.00',
};
/**
 * The ordinary discount takes 5 from 100 and gives the stored 95; a payment in full takes 10 and
 * gives 90. Of the two gifts, _8 has an empty id and must not be listed.
 */
const line = {
  id: '1',
  qty: 2,
  price: '50',
  is_discount: 1,
  is_vat: 0,
  sub_amount: 100,
  sub_amount_format: '100.00',
  amount: 95,
  amount_format: '95.00',
  discount_info,
  list_gratis: { _7: { id: '7', code: 'MUG', name: 'Mug', qty: '1' }, _8: { id: '', qty: '3' } },
};
const amounts = {
  total: 95,
  discount_percent: 10,
  discount_amount: 9.5,
  net_sales: 85.5,
  service_charge_percent: 5,
  service_charge_amount: 4.275,
  credit_term_fee: {
    code: 'NET30',
    date_due: '15-04-2026',
    credit_term_percent_f: '2.00',
    credit_term_amount: 1.796,
    credit_term_amount_f: '1.80',
  },
  vat_percent: 10,
  vat_amount: 9.157,
  amount_due: 100.732,
  exchange_rate: 4100,
} as unknown as InvoiceAmounts;
const visit = {
  order_or_sale: 'SALE',
  inv_code: 'KQ2603169051234567890',
  dateTime_finish_task: '16-03-2026 09:05:12',
  outlet_info: { s_name: 'Sok Shop', is_discount: 1, is_vat: '1' },
  order: { pro_1: line, pro_2: {} },
  r_and_o: {},
  gratis_item_cross_sku: {},
  po_amount_info: amounts,
} as unknown as VisitRecord;
const data: StoredDataSet = {
  merchant_info: {
    name: 'Mekong',
    address: 'Street 271',
    country: 'Cambodia',
    phone: '023',
    currency_symbol: '$',
    local_currency_symbol: '៛',
    local_currency_name: 'Riel',
  },
};

/**
 * The changes replace whole top-level fields, so a test that alters one amount has to spread the
 * others into po_amount_info as well. Parts that a row lacks are dropped from its text, but a
 * percentage of '0' stays, since that text is not empty.
 */
const shown = (changes: object = {}, payment?: number, set = data) => {
  const document = salesDocument({ ...visit, ...changes }, set, english, payment);
  const rows = document.totals.map(({ caption, note, percent, value }) =>
    [caption, note, percent && `${percent}%`, value].filter(Boolean).join(' '),
  );
  return { ...document, rows };
};

describe('the document of a sale', () => {
  it('names each amount of the invoice, and what is left to pay after a payment', () => {
    // The local total comes from the exact amount: 4100 * 100.732 is 413,001.20, while the rounded
    // 100.73 would give 412,993.00.
    expect(shown().rows).toEqual([
      'Gross Sales $95.00',
      'discount 10.00% $9.50',
      'Net sales $85.50',
      'Service Charge 5.00% $4.28',
      'Credit Term Fee NET30 2.00% $1.80',
      'VAT 10.00% $9.16',
      'Total Sales $100.73',
      'Exchange Rate ៛4,100.00',
      'Total In Riel ៛413,001.20',
    ]);
    expect(shown({}, 120).rows.slice(-2)).toEqual(['Amount Received $120.00', 'balance $-19.27']);
  });

  it.each([
    ['a fee whose percentage is rounded to nothing', 9.1, ['Credit Term Fee NET30 0% $9.10']],
    ['no fee of 0', 0, []],
  ])('names %s', (_, credit_term_amount, rows) => {
    // These texts differ from the number: the row must show 9.10 from credit_term_amount rather
    // than 9, and an amount of 0 must leave the row out although its texts are not empty.
    const texts = { credit_term_percent_f: '0', credit_term_amount_f: '9' };
    const credit_term_fee = { ...amounts.credit_term_fee, ...texts, credit_term_amount };
    const document = shown({ po_amount_info: { ...amounts, credit_term_fee } });
    expect(document.rows.filter((row) => row.includes('NET30'))).toEqual(rows);
  });

  it('lists what was sold, without what was taken out or is no gift', () => {
    const { order_list } = shown();
    expect(order_list).toHaveLength(1);
    expect(order_list[0]).toMatchObject({
      qty_format: '2.00',
      price_format: '$50.00',
      sub_amount_format: '$100.00',
      amounts: [
        { caption: 'discount', percent: '5.00', value: '$5.00' },
        { caption: 'Amount', value: '$95.00' },
      ],
      list_gratis: [{ code: 'MUG', qty_format: '1.00' }],
    });
  });

  it('adds up after a payment in full: the lines have the discount that was given for it', () => {
    // Only the stored total differs from the base invoice. At 90 the line must show 100 less the
    // full-pay discount of 10, or it would say 95 beside gross sales of 90.
    const { order_list, rows } = shown({ po_amount_info: { ...amounts, total: 90 } });
    expect(order_list[0]?.amounts.at(-1)?.value).toBe('$90.00');
    expect(rows[0]).toBe('Gross Sales $90.00');
  });

  it('shows a van sale, which stores fewer amounts, as a receipt; who paid what was asked for owes nothing', () => {
    // Without exchange_rate neither of the two local currency rows appears, and the net sales must
    // still come out as 95 - 9.5 = 85.50 without their stored field.
    const { net_sales: _, exchange_rate: __, ...stored } = amounts;
    // It names the merchant's VAT also where the customer pays none.
    const sale = { ...stored, vat_amount: 0, amount_due: 89.775, amount_receive: '89.78' };
    const po_amount_info = { ...sale, credit_term_fee: {} };
    const { head, rows, unpaid } = shown({ order_or_sale: 'POS', po_amount_info });
    expect(head.title).toBe('Receipt');
    expect(unpaid).toBe(0);
    expect(rows).toEqual([
      'Gross Sales $95.00',
      'discount 10.00% $9.50',
      'Net sales $85.50',
      'Service Charge 5.00% $4.28',
      'Total Sales $89.78',
      'Amount Received $89.78',
      'balance $0.00',
    ]);
  });

  // An invoice owes its exact amount until something is received: 40 of 100.732 already gives 0,
  // not the rest. So does 3 * 1.1 - 3.3, which floating point leaves at about 4.4e-16. SALE/ORDER
  // has no title of its own and counts as a P.O with nothing to pay.
  it.each([
    ['SALE', {}, undefined, 'Invoice', 100.732],
    ['SALE', {}, 40, 'Invoice', 0],
    ['SALE', { order: {} }, undefined, 'Invoice', 0],
    [
      'SALE',
      { po_amount_info: { ...amounts, amount_due: 3 * 1.1 - 3.3 } },
      undefined,
      'Invoice',
      0,
    ],
    ['ORDER', {}, undefined, 'P.O', 0],
    ['SALE/ORDER', {}, undefined, 'P.O', 0],
  ])('%s with %j and %s received: %s, %d to pay', (order_or_sale, changes, payment, title, due) => {
    const { head, unpaid } = shown({ ...changes, order_or_sale }, payment);
    expect([head.title, unpaid]).toEqual([title, due]);
  });

  it('names the store that the seller works under; without lines it has neither totals nor a due date', () => {
    const { head, totals } = shown({ order: {} }, undefined, {
      ...data,
      employee_info: { is_working_under: '2' },
      store_info: { s_name: 'Depot 1', s_address: 'Road 6', city: 'Siem Reap', contact_phone: '' },
    });
    // The store's empty phone is not replaced by the merchant's 023, but the country still comes
    // from the merchant.
    expect(head.parties[0]).toMatchObject({
      name: 'Depot 1',
      address: 'Road 6, Siem Reap, Cambodia',
      phone: undefined,
    });
    expect(head.number).toBe('KQ26 0316 9051 2345 67890');
    expect(head.dates.map(({ label }) => label)).toEqual(['Date']);
    expect(totals).toEqual([]);
  });
});
