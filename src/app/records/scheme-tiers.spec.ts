/*
 * Checks which tier `matchTier` picks for a value, and how `priceBounds` settles the two namings
 * of a price tier's bounds into one pair.
 */
import { describe, expect, it } from 'vitest';

import { matchTier, priceBounds, quantityBounds } from './scheme-tiers';

interface Tier {
  id: string;
  qty_from: unknown;
  qty_to: unknown;
}

/**
 * The id repeats the bounds, so an expected '11-20' shows at once which tier was meant.
 */
const tiersOf = (...bounds: [unknown, unknown][]): Record<string, Tier> =>
  Object.fromEntries(
    bounds.map(([qty_from, qty_to]) => {
      const id = `${qty_from}-${qty_to}`;
      return [`_${id}`, { id, qty_from, qty_to }];
    }),
  );

describe('matchTier', () => {
  const steps = tiersOf(['1', '10'], ['11', '20'], ['21', '50']);
  const overlapping = tiersOf(['1', '10'], ['5', '20']);

  // Tiers are tried from the last stored one back, and the upper bound only has to be a number:
  // 10.5 misses 21 and 11 and falls to '1-10', though that ends at 10. The product 3 * 2.3 comes
  // out just below 6.9 and still has to reach it.
  it.each<[string, Record<string, Tier>, number, string | undefined]>([
    ['the first bound', steps, 1, '1-10'],
    ['the last bound', steps, 20, '11-20'],
    ['between two tiers', steps, 10.5, '1-10'],
    ['above all tiers', steps, 100, '21-50'],
    ['below all tiers', steps, 0.5, undefined],
    ['no quantity', steps, NaN, undefined],
    ['the later of two that overlap', overlapping, 7, '5-20'],
    [
      'the later in stored order, also when it is the lower',
      tiersOf([21, 50], [1, 10]),
      30,
      '1-10',
    ],
    ['an empty upper bound', tiersOf(['100', '']), 500, undefined],
    ['a missing lower bound', tiersOf([undefined, '10']), 5, undefined],
    ['a bound that a product of fractions should reach', tiersOf([6.9, 10]), 3 * 2.3, '6.9-10'],
  ])('%s', (_, tiers, value, id) => {
    expect(matchTier(tiers, quantityBounds, value)?.id).toBe(id);
  });

  it('has no tier to find in what the server sends for an empty collection', () => {
    expect(matchTier<Tier>([], quantityBounds, 1)).toBeUndefined();
    expect(matchTier<Tier>(undefined, quantityBounds, 1)).toBeUndefined();
  });
});

describe('the bounds of a price tier', () => {
  it.each([
    [{ from_qty: '1', to_qty: '9', qty_from: '2', qty_to: '3' }, ['1', '9']],
    [{ from_qty: '50', to_qty: '' }, ['50', 0]],
    [{ qty_from: '', qty_to: '9' }, [0, '9']],
    [{}, [0, 0]],
  ])('%j', (tier, bounds) => {
    // Empty and absent bounds both become the number 0, while a given one stays the text it was;
    // `from_qty` and `to_qty` win where both namings are present.
    expect(priceBounds(tier)).toEqual(bounds);
  });
});
