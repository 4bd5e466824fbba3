import { expect, it } from 'vitest';

import { load_outlet_discount_scheme } from './outlet-discount-tiers';
import { currentDates, pastDates, scheme, testTerms } from './testing';

const list = {
  _1: {
    value_from: '0',
    value_to: '1000',
    is_by_amount: '1',
    list: { _1: { discount_value: '2', is_full_pay: '1', discount_value_full_pay: '3' } },
  },
  _2: {
    value_from: '1000',
    value_to: '5000',
    is_by_amount: '1',
    list: { _1: { discount_value: '4', is_full_pay: '0', discount_value_full_pay: '' } },
  },
};

it.each<[string, string | number, object, number, number]>([
  ['on its last day', '1', currentDates, 2, 1],
  ['with the switch as a number', 1, currentDates, 2, 1],
  ['a day later', '1', pastDates, 0, 0],
  ['switched off', '0', currentDates, 0, 0],
])('an invoice discount %s', (_, is_outlet_discount_scheme, dates, usual, fullPay) => {
  const tiers = load_outlet_discount_scheme(
    testTerms({
      merchant_info: { is_outlet_discount_scheme },
      list_outlet_discount_scheme: scheme({ ...dates, list }),
    }),
  );
  expect(tiers._list_discount_scheme).toHaveLength(usual);
  expect(tiers._list_discount_scheme_fully_payment).toHaveLength(fullPay);
  expect(tiers._list_discount_scheme.slice(0, 1)).toMatchObject(
    usual
      ? [
          {
            value_from_format: '0.00',
            value_to_format: '1,000.00',
            list: [{ discount_value_format: '2.00', discount_value_full_pay_format: '3.00' }],
          },
        ]
      : [],
  );
});
