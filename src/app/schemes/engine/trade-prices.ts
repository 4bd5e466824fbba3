import type { Keyed, Value } from '../../records/keyed';
import { tradeBounds } from '../../records/scheme-tiers';
import type { DomesticTradeCrossSkuPrice } from '../../records/schemes';
import type { PricedLine } from '../../records/visit-order';
import { placesIn, placesOfLines, sum } from './cross-sku-groups';
import { reachedPrice } from './cross-sku-sets';
import type { PricingTerms } from './pricing-terms';

/** What a set of products costs together in a domestic trade. */
export interface TradePrice<Line> {
  /** The set's. */
  id: Value;
  price: Value;
  lines: Line[];
}

/**
 * The prices of all sets that the lines reach. Where prices follow the domestic trade, a set needs no second product
 * and competes with none: a line gets the price of the last one.
 */
export function tradePrices<Line extends PricedLine>(
  lines: readonly Line[],
  { domestic_trade_id }: PricingTerms,
  sets: Keyed<DomesticTradeCrossSkuPrice>,
): TradePrice<Line>[] {
  const placesOf = placesIn(sets, () =>
    Object.entries(sets).flatMap(([key, { list_items }]) =>
      Object.keys(list_items ?? {}).map((product) => [product.slice(1), key] as const),
    ),
  );
  const linesOfSet = new Map<string, Line[]>();
  for (const { set, line } of placesOfLines(lines, placesOf)) {
    linesOfSet.set(String(set), [...(linesOfSet.get(String(set)) ?? []), line]);
  }
  return [...linesOfSet].flatMap(([key, lines]) => {
    const set = sets[key];
    const tiers = set?.listPrice?.[`_${domestic_trade_id}`]?.list;
    const tier = reachedPrice(tiers, tradeBounds, sum(lines, 'qty'));
    return set && tier ? { id: set.id, price: tier.price, lines } : [];
  });
}
