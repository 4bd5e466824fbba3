import type { Keyed } from '../../records/keyed';
import { tradeBounds } from '../../records/scheme-tiers';
import type { DomesticTradeCrossSkuPrice } from '../../records/schemes';
import { lineOf, orderedLines, type OrderLine, type VisitOrder } from '../../records/visit-order';
import type { CrossSkuChoice } from './cross-sku-choice';
import {
  setDiscountSchemeCross,
  setOfferSchemeCross,
  setPriceSchemeCross,
} from './cross-sku-effects';
import { groupLines, placesIn, placesOfLines, sum, type CrossSkuGroup } from './cross-sku-groups';
import type { CrossSkuKind, CrossSkuSchemes } from './cross-sku-schemes';
import { productSets, reachedPrice, type ProductSets } from './cross-sku-sets';
import type { PricingTerms } from './pricing-terms';
import { takeBack } from './take-back';

export interface PassResult {
  order: VisitOrder;
  /** Empty; or two and more sets that compete, of which one may be applied. */
  choices: CrossSkuChoice[];
}

/**
 * Gives the order what its products win together in the schemes of one kind, in place of what sets of
 * that kind gave before.
 */
export function applySets(
  before: VisitOrder,
  terms: PricingTerms,
  schemes: CrossSkuSchemes,
  kind: CrossSkuKind,
): PassResult {
  const order = takeBack(before, terms, {
    offers: kind === 'offer',
    prices: kind === 'price',
    discounts: kind === 'discount',
  });
  if (kind === 'price' && schemes.tradePrice) {
    return { order: applyTradePrices(order, terms, schemes.tradePrice), choices: [] };
  }
  const lines = orderedLines(order);
  const isInSingles = lines.every(({ is_EA }) => is_EA === 1);
  const sets = productSets(schemes, kind, isInSingles);
  if (!sets) return { order, choices: [] };
  const { exclusive, contested } = groupLines(lines, sets.placesOf);
  const apply = (to: VisitOrder, choice: CrossSkuChoice) => applyChoice(to, terms, schemes, choice);
  const result = choicesOf(exclusive, kind, sets).reduce(apply, order);
  const choices = choicesOf(contested, kind, sets);
  const [only, ...others] = choices;
  return only && others.length === 0
    ? { order: apply(result, only), choices: [] }
    : { order: result, choices };
}

/** Applies one set: the user's choice, or one that competes with no other. */
export function applyChoice(
  order: VisitOrder,
  terms: PricingTerms,
  { offer }: CrossSkuSchemes,
  choice: CrossSkuChoice,
): VisitOrder {
  const { id, total_qty, list_offer, list_price, list_discount } = choice;
  const lines = choice.list_item.flatMap((item) => lineOf(order, item.id) ?? []);
  if (list_offer && offer) {
    const group = { id, total_qty, list_item: lines };
    return setOfferSchemeCross(order, terms, group, list_offer[0], offer);
  }
  if (list_price) return setPriceSchemeCross(order, terms, lines, list_price[0].price, id);
  if (list_discount) return setDiscountSchemeCross(order, terms, lines, list_discount[0], id);
  return order;
}

function choicesOf(
  groups: readonly CrossSkuGroup[],
  kind: CrossSkuKind,
  sets: ProductSets,
): CrossSkuChoice[] {
  return groups.flatMap((group) => {
    const tier = sets.reachedTier(group);
    if (!tier) return [];
    const { id: merge_id, total_qty } = group;
    const list_item = group.list_item.map(({ id, qty, name, code, unit, price, sub_amount }) => ({
      id,
      qty,
      merge_id,
      name,
      code,
      unit,
      ...(kind === 'discount' && { price, sub_amount }),
    }));
    return { id: merge_id, total_qty, list_item, ...tier, list_sku: sets.productsOf(merge_id) };
  });
}

/**
 * Where prices follow the domestic trade, a set needs no second product and competes with none: the last
 * set gives the price. Its tiers hold prices of the base unit and pass single items by.
 */
function applyTradePrices(
  order: VisitOrder,
  terms: PricingTerms,
  sets: Keyed<DomesticTradeCrossSkuPrice>,
): VisitOrder {
  const placesOf = placesIn(sets, () =>
    Object.entries(sets).flatMap(([key, { list_items }]) =>
      Object.keys(list_items ?? {}).map((product) => [product.slice(1), key] as const),
    ),
  );
  const linesOfSet = new Map<string, OrderLine[]>();
  const cases = orderedLines(order).filter(({ is_EA }) => is_EA !== 1);
  for (const { set, line } of placesOfLines(cases, placesOf)) {
    linesOfSet.set(String(set), [...(linesOfSet.get(String(set)) ?? []), line]);
  }
  return [...linesOfSet].reduce((result, [key, lines]) => {
    const set = sets[key];
    const tiers = set?.listPrice?.[`_${terms.domestic_trade_id}`]?.list;
    const tier = reachedPrice(tiers, tradeBounds, sum(lines, 'qty'));
    return set && tier ? setPriceSchemeCross(result, terms, lines, tier.price, set.id) : result;
  }, order);
}
