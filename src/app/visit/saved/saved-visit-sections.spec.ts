/*
 * Checks the order section that savedVisitSections builds from a stored record: which total rows
 * appear, in which order, and which discount a line shows. The helpers put one order line and a
 * set of amounts into a minimal record, so that each test varies only the amounts.
 */
import { expect, it } from 'vitest';

import { english } from '../../core/labels/english';
import { noCreditTerm } from '../../records/credit-term-fee';
import type { VisitRecord } from '../../records/visit';
import { savedVisitSections } from './saved-visit-sections';

/**
 * Two different symbols, so that the expected texts show which currency a row was written in.
 */
const merchant_info = { currency_symbol: '$', local_currency_symbol: 'R' };
const discount_info = {
  is_full_pay: 1,
  discount_amount: 1,
  discount_amount_format: '1.00',
  discount_amount_full_pay: 2,
  discount_amount_full_pay_format: '2.00',
};
/**
 * 3 at 4 make 12, and the discount of 1 leaves 11.
 */
const line = { id: '1', qty: 3, price: '4', is_discount: 1, sub_amount: 12, amount: 11 };
/**
 * The stored rate of 4000 differs on purpose from 45100 / 11 = 4100. The expected R4,100.00 thus
 * shows that the rate comes from the two totals.
 */
const amounts = {
  total: 11,
  total_amount_format: '11.00',
  discount_amount_format: '',
  net_sales_format: '11.00',
  service_charge_amount_format: '',
  credit_term_fee: { ...noCreditTerm, date_due: '31-01-2027' },
  vat_amount_format: '',
  amount_due: 11,
  amount_due_format: '11.00',
  exchange_rate: 4000,
  total_in_exchage: 45100,
  total_in_exchage_format: '45,100.00',
};
const orderOf = (po_amount_info: object) => {
  const record = { order: { pro_1: { ...line, discount_info } }, po_amount_info };
  const sections = savedVisitSections(record as unknown as VisitRecord, { merchant_info }, english);
  return sections.find(({ name }) => name === 'order')!;
};
const totalsOf = (amounts: object) =>
  orderOf(amounts).totals.map(({ caption, value }) => `${caption} ${value}`);

it('the invoice of a saved visit has the steps that applied, and the exchange rate of its day', () => {
  const sales = ['Gross Sales $11.00', 'Net sales $11.00'];
  const total = 'Total Sales $11.00';
  const local = ['Exchange Rate R4,100.00', 'Total In R45,100.00'];
  expect(totalsOf(amounts)).toEqual([...sales, total, ...local]);
  const fee = { code: 'CT', credit_term_amount: 1, credit_term_amount_f: '1.00' };
  const credit_term_fee = { ...amounts.credit_term_fee, ...fee };
  // Without the text of the local total, both the exchange rate and the local total lose their
  // rows. The due date appears only now, because it needs the code of a credit term too.
  const onCredit = totalsOf({ ...amounts, credit_term_fee, total_in_exchage_format: '' });
  const term = 'Credit Term Fee $1.00';
  expect(onCredit).toEqual([...sales, term, total, 'Date Due 31-01-2027']);
  // A van sale stores no texts.
  const stored = { total: 11, discount_amount: 1, amount_due: 10, credit_term_fee: {} };
  expect(totalsOf(stored)).toEqual([]);
});

it('after a payment in full the lines show what they were sold for', () => {
  // With a total of 11 the line shows its ordinary discount of 1.00. With 10, which is 12 less 2,
  // it shows the discount for full payment.
  const amountOf = (total: number) => orderOf({ ...amounts, total }).lines[0]?.parts?.[0]?.value;
  expect([amountOf(11), amountOf(10)]).toEqual(['$1.00', '$2.00']);
});
