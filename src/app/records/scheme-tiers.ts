import { numberOf } from '../core/text/numbers';
import { valuesOf } from './keyed';
import type { Collection } from './schemes';

export type Bounds = readonly [from: unknown, to: unknown];

/** The bounds of offer tiers and of the tiers of cross-SKU prices. */
export const quantityBounds = (tier: { qty_from?: unknown; qty_to?: unknown }): Bounds => [
  tier.qty_from,
  tier.qty_to,
];

/** The bounds of the tiers that follow the domestic trade. */
export const tradeBounds = (tier: { from_qty?: unknown; to_qty?: unknown }): Bounds => [
  tier.from_qty,
  tier.to_qty,
];

/** The bounds of a discount. */
export const valueBounds = (tier: { value_from: unknown; value_to: unknown }): Bounds => [
  tier.value_from,
  tier.value_to,
];

/** A product's price tier may name its bounds either way. Without bounds it holds for every quantity. */
export function priceBounds(
  tier: Parameters<typeof tradeBounds>[0] & Parameters<typeof quantityBounds>[0],
): Bounds {
  const given = [tradeBounds(tier), quantityBounds(tier)].find(([from, to]) => from && to);
  return given ?? [0, 0];
}

/**
 * The one rule that picks a tier: the last in stored order whose lower bound the value reaches. A value
 * above the upper bound counts as well, but a tier without a number at both ends never matches.
 */
export function matchTier<T>(
  tiers: Collection<T> | null | undefined,
  boundsOf: (tier: NoInfer<T>) => Bounds,
  valueOf: number | ((tier: NoInfer<T>) => number),
): T | undefined {
  return valuesOf(tiers)
    .reverse()
    .find((tier) => {
      const [from, to] = boundsOf(tier);
      const value = typeof valueOf === 'number' ? valueOf : valueOf(tier);
      return numberOf(from) <= value && !Number.isNaN(numberOf(to));
    });
}
