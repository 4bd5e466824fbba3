/*
 * Gives an order the rewards of one kind of cross-SKU scheme. Earlier rewards of that kind are
 * taken back first; then the lines are grouped by set, `choicesOf` turns each group that reaches a
 * tier into a choice, and `applyChoice` writes a choice into the order. Exclusive groups are
 * applied at once, contested ones go back to the caller unless a single one reaches a tier. Trade
 * prices take a shorter path and never leave a choice. The order is handed from step to step, so
 * each step must use the latest one.
 */
import type { Keyed } from '../../records/keyed';
import type { DomesticTradeCrossSkuPrice } from '../../records/schemes';
import { lineOf, orderedLines, type VisitOrder } from '../../records/visit-order';
import type { CrossSkuChoice } from './cross-sku-choice';
import {
  setDiscountSchemeCross,
  setOfferSchemeCross,
  setPriceSchemeCross,
} from './cross-sku-effects';
import { groupLines, type CrossSkuGroup } from './cross-sku-groups';
import type { CrossSkuKind, CrossSkuSchemes } from './cross-sku-schemes';
import { productSets, type ProductSets } from './cross-sku-sets';
import type { PricingTerms } from './pricing-terms';
import { takeBack } from './take-back';
import { tradePrices } from './trade-prices';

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
  // Has to come before the lines are read, so that the groups are formed from an order without the
  // old rewards of this kind. The flags of the other two kinds are false.
  const order = takeBack(before, terms, {
    offers: kind === 'offer',
    prices: kind === 'price',
    discounts: kind === 'discount',
  });
  // Returns before `productSets`, which does not look at `tradePrice` and would find no sets for
  // it.
  if (kind === 'price' && schemes.tradePrice) {
    return { order: applyTradePrices(order, terms, schemes.tradePrice), choices: [] };
  }
  const lines = orderedLines(order);
  // A single line in another unit makes this false, and the whole order is then measured against
  // the tiers for the base unit.
  const isInSingles = lines.every(({ is_EA }) => is_EA === 1);
  const sets = productSets(schemes, kind, isInSingles);
  // The order returned here has already lost its earlier rewards, so a scheme that no longer
  // applies leaves nothing behind.
  if (!sets) return { order, choices: [] };
  const { exclusive, contested } = groupLines(lines, sets.placesOf);
  const apply = (to: VisitOrder, choice: CrossSkuChoice) => applyChoice(to, terms, schemes, choice);
  const result = choicesOf(exclusive, kind, sets).reduce(apply, order);
  const choices = choicesOf(contested, kind, sets);
  // Groups below their lowest tier are already gone: if sets A and B compete and only A reaches a
  // tier, A is applied without asking.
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
  // A choice carries copies of line fields from when it was made. The present lines are looked up
  // by id, and an id without a line drops out.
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
    // The spread tier adds the one list, for offer, price or discount, by which `applyChoice`
    // tells the kind.
    return { id: merge_id, total_qty, list_item, ...tier, list_sku: sets.productsOf(merge_id) };
  });
}

function applyTradePrices(
  order: VisitOrder,
  terms: PricingTerms,
  sets: Keyed<DomesticTradeCrossSkuPrice>,
): VisitOrder {
  // No domestic trade has prices for single items.
  const cases = orderedLines(order).filter(({ is_EA }) => is_EA !== 1);
  return tradePrices(cases, terms, sets).reduce(
    (result, { id, price, lines }) => setPriceSchemeCross(result, terms, lines, price, id),
    order,
  );
}
