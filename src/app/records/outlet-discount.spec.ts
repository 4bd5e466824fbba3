/*
 * Runs `invoiceDiscount` on the scheme path, one row for each case of total, scheme and expected
 * percentage. The merchant switch and the outlet's two keys stay fixed, so only the tiers and
 * dates decide the result.
 */
import { expect, it } from 'vitest';

import type { Value } from './keyed';
import { invoiceDiscount } from './outlet-discount';

const tier = (
  value_from: string,
  value_to: string,
  discount_value: string,
  is_by_amount: Value = '1',
) => ({
  value_from,
  value_to,
  is_by_amount,
  list: { _1: { discount_value } },
});
/**
 * The tiers share the bound 500, and the second gives its mark as a number, so text and number
 * must both match.
 */
const steps = [tier('1', '500', '2'), tier('500', '1000', '5', 1)];
const january = { date_start: '01-01-2025', date_end: '31-01-2025' };

it.each([
  ['its tier', 300, { list: steps }, 2],
  ['the higher of two that meet', 500, { list: steps }, 5],
  ['the last one, far above it', 9000, { list: steps }, 5],
  ['none below the first', 0.5, { list: steps }, 0],
  [
    'the one for any total, when it comes last',
    300,
    { list: [...steps, tier('', '', '9', '0')] },
    9,
  ],
  ['none that has no end', 300, { list: [tier('1', '', '2')] }, 0],
  ['none of nothing', 0, { list: [tier('0', '0', '9', '0')] }, 0],
  ['one of a scheme that ends today', 300, { list: steps, ...january }, 2],
  ['none of an earlier scheme', 300, { list: steps, ...january, date_end: '30-01-2025' }, 0],
  ['one of a scheme without an end', 300, { list: steps, date_start: '01-02-2025' }, 2],
])('the discount on a total is that of %s', (_, total, scheme, percent) => {
  const outlet = { outlet_discount_scheme_group: 3, outlet_discount_scheme_code: '4' };
  const data = {
    merchant_info: { is_outlet_discount_scheme: '1' },
    list_outlet_discount_scheme: { _3: { list: { _4: scheme } } },
  };
  // The fixed clock is 31 January at 20:00, as months count from 0: a scheme must last through its
  // end day.
  const discount = invoiceDiscount(total, 1, outlet, data, new Date(2025, 0, 31, 20));
  // 300 at 2 percent gives 6; a `percentInFull` with a value would fail the match.
  expect(discount).toEqual({ percent, amount: (total * percent) / 100 });
});
