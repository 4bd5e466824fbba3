/*
 * Checks the deposit that a credit term asks for, and whether a received amount covers a required
 * one in the decimals of the currency.
 */
import { expect, it } from 'vitest';

import { noCreditTerm } from './credit-term-fee';
import { isCovered, requiredDeposit } from './deposit';

const byPercent = { valueTypePaymentRequired: '1', percent_amount_payment_required: '30' };
const fixed = { valueTypePaymentRequired: '2', fixed_amount_payment_required: '250' };

// The result gives the amount and its share of what is due: 250 of 1000 is 25 percent. With 100
// due the fixed 250 is cut to 100.
it.each<[string, due: number, term: object, object | undefined]>([
  ['a share', 1000, byPercent, { amount: 300, percent: 30 }],
  ['a fixed amount', 1000, fixed, { amount: 250, percent: 25 }],
  ['no more than is due', 100, fixed, { amount: 100, percent: 100 }],
  ['nothing of nothing', 0, fixed, undefined],
  [
    'nothing that the term does not ask for',
    1000,
    { ...fixed, is_payment_required: '0' },
    undefined,
  ],
  ['nothing of another kind', 1000, { ...fixed, valueTypePaymentRequired: '3' }, undefined],
])('a credit term requires %s', (_, amount_due, term, deposit) => {
  const credit_term_fee = { ...noCreditTerm, is_payment_required: '1', ...term };
  expect(requiredDeposit({ amount_due, credit_term_fee })).toEqual(deposit);
});

// Amounts are compared as rounded: 9.999 counts as 10.00, so 9.99 falls short. Tiny binary
// residues must not matter, not even just below a half as in 10.125. Without a setting for the
// decimals, 99.99 is not rounded up to 100.
it.each([
  // 30 % of 33.33
  [9.999, 10, '2', true],
  [9.999, 9.99, '2', false],
  [0.3, 0.1 + 0.2, '2', true],
  [8.1, 2.7 * 3 - 1e-12, '2', true],
  [10.125, 10.125 - 2e-15, '2', true],
  [12000.4, 12000, '0', true],
  [100, 99.99, undefined, false],
])('%d is covered by %d in %s decimals: %s', (amount, received, decimals, isEnough) => {
  const data = { merchant_info: { digit_format_after_decimal: decimals } };
  expect(isCovered(amount, received, data)).toBe(isEnough);
});
