import type { Collection } from '../../records/schemes';

/** The leading number of a text or a number; NaN where there is none. */
export function numberOf(value: unknown): number {
  return typeof value === 'number' ? value : Number.parseFloat(String(value));
}

/** For sums and products: one missing number must not turn a whole invoice into "NaN". */
export function amountOf(value: unknown): number {
  return numberOf(value) || 0;
}

export function isGiven<T>(value: T | '' | null | undefined): value is T {
  return value !== undefined && value !== null && value !== '';
}

export function valuesOf<T>(collection: Collection<T> | null | undefined): T[] {
  return collection ? Object.values(collection) : [];
}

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
