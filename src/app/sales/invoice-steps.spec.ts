/*
 * Runs small visits through `invoiceForms` and hands the amounts to `invoiceSteps`, then compares
 * each row as one string. No `writing` is given, so the rows show the texts that the amounts
 * already hold. The cases sit where an amount of 0 decides whether a row stays or goes.
 */
import { expect, it } from 'vitest';

import { english } from '../core/labels/english';
import { invoiceForms } from '../records/invoice';
import type { StoredDataSet } from '../records/stored-data-set';
import type { VisitRecord } from '../records/visit';
import { invoiceSteps } from './invoice-steps';

const merchant_info = { currency_symbol: '$', vat_percent: '10' };
/**
 * `onCredit` leads here by its ids: group 1 is the key `_1`, term 2 the key `_2` in its list. The
 * fee is fixed, so 50 is due even on a sum of 0.
 */
const credit_term = { _1: { list: { _2: { id: '2', code: 'CT', fixed_amount: '50' } } } };
const onCredit = { credit_term_group_id: '1', credit_term_id: '2' };

it.each<[string, amount: number, outlet_info: object, steps: string[]]>([
  [
    'a fixed fee on free goods',
    0,
    onCredit,
    ['Gross Sales $0.00', 'Net sales $0.00', 'Credit Term Fee CT (0.00%) $50.00'],
  ],
  [
    'the rate of a VAT that the outlet does not pay',
    20,
    { is_vat: '1', is_vat_option: '1' },
    ['Gross Sales $20.00', 'Net sales $20.00', 'VAT (10.00%) $0.00'],
  ],
  [
    'no discount that came to nothing',
    20,
    { is_discount: 1 },
    ['Gross Sales $20.00', 'Net sales $20.00'],
  ],
])('an invoice shows %s', (_, amount, outlet_info, steps) => {
  const data = { merchant_info, credit_term } as unknown as StoredDataSet;
  const order = { pro_1: { id: 1, qty: 1, amount, discount_info: {} } };
  const visit = { order, outlet_info, dateTime_finish_task: '16-03-2026 09:05:12' };
  const { amounts } = invoiceForms(visit as unknown as VisitRecord, data).normal;
  const rows = invoiceSteps(amounts, { value_label: english, data });
  expect(
    rows.map(({ caption, note, percent, value }) =>
      [caption, note, percent && `(${percent}%)`, value].filter(Boolean).join(' '),
    ),
  ).toEqual(steps);
});
