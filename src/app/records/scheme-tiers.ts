import { numberOf, withoutResidue } from '../core/text/numbers';
import { isLooselyOne } from './flags';
import { type Collection, valuesOf } from './keyed';
import type { DiscountRate } from './schemes';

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

/**
 * A product's price tier may name its bounds either way. A missing one counts as 0: without an end the tier holds
 * from its lower bound on, and without any bound for every quantity.
 */
export function priceBounds(
  tier: Parameters<typeof tradeBounds>[0] & Parameters<typeof quantityBounds>[0],
): Bounds {
  return [tier.from_qty || tier.qty_from || 0, tier.to_qty || tier.qty_to || 0];
}

/**
 * The one rule that picks a tier: the last in stored order whose lower bound the value reaches, also when binary
 * fractions leave it a trace below. A value above the upper bound counts as well, but a tier without a number at
 * both ends never matches.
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
      return numberOf(from) <= withoutResidue(value) && !Number.isNaN(numberOf(to));
    });
}

/** The percentage of a discount; NaN where there is none. */
export function usualRate({ discount_value }: DiscountRate): number {
  return numberOf(discount_value);
}

/** The same for a customer who pays the whole invoice at once. */
export function rateInFull(rate: DiscountRate | undefined): number {
  return isLooselyOne(rate?.is_full_pay) ? numberOf(rate?.discount_value_full_pay) : NaN;
}
