/*
 * Checks the texts that `choiceRows` makes for price, free goods and discount tiers. Two sets, one
 * ordered in Case and one in Keg, share the same tier, so both rows have to read alike, and the
 * order of the sets has to be kept.
 */
import { expect, it } from 'vitest';

import { moneyTextOf } from '../records/money-text';
import type { CrossSkuChoice, ReachedTier } from './engine/cross-sku-choice';
import { choiceRows } from './scheme-choice-rows';

const choice = (id: string, unit: string, tier: ReachedTier): CrossSkuChoice => ({
  id,
  total_qty: 11,
  list_item: [{ id: '12', qty: 11, merge_id: id, name: 'Beer', code: 'B', unit }],
  ...tier,
  list_sku: [],
});
const discount = { id: '1', value_from: 5, value_to: 1000, discount_value: '3' };
const price = { id: '1', qty_from: 5, qty_to: 10, price: '1234.5' };
const gifts = {
  _1: { id: '1', code: 'M', name: 'Mug', qty: '2' },
  _2: { id: '2', code: 'C', name: 'Cap', qty: '1' },
};

// Each case has a name, the tier, the joined bounds and what is given. A discount that counts by
// neither quantity nor amount has an empty note, which is why '5.00  to 1,000.00 ' keeps its spare
// spaces.
it.each<[string, ReachedTier, string, string[]]>([
  ['a price', { list_price: [price] }, '5.00 Keg to 10.00 Keg', ['1,234.50 USD']],
  [
    'free goods',
    { list_offer: [{ ...price, list: gifts }] },
    '5.00 Keg to 10.00 Keg',
    ['2.00 Mug', '1.00 Cap'],
  ],
  [
    'a discount by quantity',
    { list_discount: [{ ...discount, is_by_qty: 1 }] },
    '5.00 Keg to 1,000.00 Keg',
    ['3.00 %'],
  ],
  [
    'by amount',
    { list_discount: [{ ...discount, is_by_amount: '1' }] },
    '5.00 USD to 1,000.00 USD',
    ['3.00 %'],
  ],
  ['by neither', { list_discount: [discount] }, '5.00  to 1,000.00 ', ['3.00 %']],
])('shows %s in the unit of the last line', (_, tier, bounds, gives) => {
  // Set A is ordered in Case, yet its row shows Keg as well, the unit of the last line of B.
  const rows = choiceRows(
    [choice('A', 'Case', tier), choice('B', 'Keg', tier)],
    'USD',
    moneyTextOf({}),
  );
  for (const row of rows) {
    const shown = [row.from, row.to].map(({ value, note }) => `${value} ${note}`);
    expect(shown.join(' to ')).toBe(bounds);
    expect(row.gives.map(({ value, note }) => `${value} ${note}`)).toEqual(gives);
  }
  expect(rows.map((row) => row.choice.id)).toEqual(['A', 'B']);
});
