import { convertObject } from '../../core/text/copy';
import type { Keyed, Value } from '../../records/keyed';
import type {
  CrossSkuOfferScheme,
  DiscountTier,
  OfferTier,
  SetProduct,
} from '../../records/schemes';
import {
  withLines,
  type OrderLine,
  type PricedLine,
  type VisitOrder,
} from '../../records/visit-order';
import type { CrossSkuGroup } from './cross-sku-groups';
import { applyLineAmounts } from './line-amounts';
import type { PricingTerms } from './pricing-terms';
import { setDiscountScheme } from './product-schemes';

/** The free goods of a set replace those that its lines had won by themselves. */
export function setOfferSchemeCross<Line extends PricedLine>(
  order: VisitOrder<Line>,
  { money }: PricingTerms,
  { id, total_qty, list_item }: CrossSkuGroup<Line>,
  tier: OfferTier,
  scheme: CrossSkuOfferScheme,
): VisitOrder<Line> {
  const products = scheme.list_items?.[`_m${id}`] as Keyed<SetProduct> | undefined;
  const gratis_item_list = { ...order.gratis_item_list };
  const setAside = { ...order.gratis_item_list_before_cross_sku };
  const list_items: Keyed<SetProduct> = {};
  for (const line of list_item) {
    const key = `_${line.id}`;
    if (gratis_item_list[key]) setAside[key] = gratis_item_list[key];
    delete gratis_item_list[key];
    if (products?.[key]) list_items[key] = { ...products[key] };
  }
  const entry = {
    id,
    total_qty,
    total_qty_format: money(total_qty),
    list_items,
    list_gratis: convertObject(tier),
  };
  const lines = list_item.map((line) => ({ ...line, list_gratis: {} }));
  return {
    ...withLines(order, lines),
    gratis_item_list,
    gratis_item_list_before_cross_sku: setAside,
    gratis_item_list_cross_sku: { ...order.gratis_item_list_cross_sku, [`_m${id}`]: entry },
  };
}

/** One price for all lines of the set, each with its own discount on it. */
export function setPriceSchemeCross(
  order: VisitOrder,
  terms: PricingTerms,
  lines: readonly OrderLine[],
  price: Value,
  set: Value,
): VisitOrder {
  const priced = lines.map((line) => {
    const discount = setDiscountScheme(terms, line.qty, line, price);
    return {
      ...applyLineAmounts(line, price, discount, 1, terms.money),
      price,
      id_price_scheme_cross_sku: set,
      price_scheme_cross_sku: price,
    };
  });
  return withLines(order, priced);
}

export function setDiscountSchemeCross(
  order: VisitOrder,
  { money }: PricingTerms,
  lines: readonly OrderLine[],
  tier: DiscountTier,
  set: Value,
): VisitOrder {
  const discounted = lines.map((line) => ({
    ...applyLineAmounts(line, line.price, tier, 2, money),
    id_discount_scheme_cross_sku: set,
  }));
  return withLines(order, discounted);
}
