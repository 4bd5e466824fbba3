import { amountOf, numberOf } from '../../core/text/numbers';
import { isLooselyOne } from '../../records/flags';
import { type Collection, type Value, valuesOf } from '../../records/keyed';
import { datesIncludeToday } from '../../records/scheme-dates';
import { matchTier, priceBounds, quantityBounds, valueBounds } from '../../records/scheme-tiers';
import type { DiscountTier, OfferTier, PriceTier, Product } from '../../records/schemes';
import { selectScheme } from '../../records/select-scheme';
import { eachUnitPrice } from './each-unit-price';
import { priceMode, type PricingTerms } from './pricing-terms';

/** A product in the unit in which it is counted: 1 is single items. */
export type CountedProduct = Pick<Product, 'id'> & { is_EA?: number };

export interface UnitPrice {
  price: Value;
  /** The tier that gave the price; empty when it is the product's own. */
  id_price_scheme: Value;
}

type PricedProduct = Product & { is_EA?: number };

/** The unit price of a quantity: the reached tier's, else the product's own. */
export function setPriceScheme(
  terms: PricingTerms,
  quantity: number,
  product: PricedProduct,
): UnitPrice {
  const tier = matchTier(priceTiers(terms, product), priceBounds, quantity);
  // A tier without a price sets none.
  if (tier && !Number.isNaN(numberOf(tier.price))) {
    return { price: tier.price, id_price_scheme: tier.id };
  }
  const price = product.is_EA === 1 ? eachUnitPrice(product) : product.price;
  return { price, id_price_scheme: '' };
}

function priceTiers(
  { data, outlet, domestic_trade_id, today }: PricingTerms,
  product: PricedProduct,
): Collection<PriceTier> | undefined {
  const mode = priceMode(data);
  if (mode === 'by trade') return tradeTiers(product, domestic_trade_id);
  const scheme = mode && selectScheme(data.list_price_scheme, outlet.price);
  if (!scheme || !datesIncludeToday(scheme, today)) return undefined;
  const item = scheme.list_items?.[`_${product.id}`];
  return product.is_EA === 1 ? item?.list_ea_price : item?.list_price;
}

/** These tiers hold prices of the base unit: a single can must not cost what a case costs. */
export function tradeTiers(
  { is_EA, list_prices_scheme_ }: PricedProduct,
  domestic_trade_id: number,
): Collection<PriceTier> | undefined {
  if (is_EA === 1 || !(domestic_trade_id > 0)) return undefined;
  return list_prices_scheme_?.[`_${domestic_trade_id}`];
}

/** The tier whose free goods a quantity wins today. */
export function setOfferScheme(
  terms: PricingTerms,
  quantity: number,
  product: CountedProduct,
): OfferTier | undefined {
  const scheme = selectScheme(terms.data.gratis_promotion_item, terms.outlet.offer);
  const isValid = scheme && datesIncludeToday(scheme, terms.today);
  return isValid ? agreedOffer(terms, quantity, product) : undefined;
}

/** The same on any day. A tier without free goods gives none to a lower one either. */
export function agreedOffer(
  { data, outlet }: PricingTerms,
  quantity: number,
  { id, is_EA }: CountedProduct,
): OfferTier | undefined {
  const item = selectScheme(data.gratis_promotion_item, outlet.offer)?.list_items?.[`_${id}`];
  const tiers = is_EA === 1 ? item?.list_gratis_ea : item?.list_gratis;
  const tier = matchTier(tiers, quantityBounds, quantity);
  return tier?.id && valuesOf(tier.list).length > 0 ? tier : undefined;
}

/** How many free goods a quantity of the product can win today at most, in any unit. */
export function mostFreeGoods({ data, outlet, today }: PricingTerms, product: Value): number {
  const scheme = selectScheme(data.gratis_promotion_item, outlet.offer);
  if (!scheme || !datesIncludeToday(scheme, today)) return 0;
  const item = scheme.list_items?.[`_${product}`];
  const tiers = [...valuesOf(item?.list_gratis), ...valuesOf(item?.list_gratis_ea)];
  return Math.max(0, ...tiers.map(({ list }) => valuesOf(list).length));
}

/** The product's own discount for a quantity at a unit price. */
export function setDiscountScheme(
  terms: PricingTerms,
  quantity: number,
  product: CountedProduct,
  price: Value,
): DiscountTier | undefined {
  return ownDiscounts(terms)(quantity, product, price);
}

/** The same for many lines: the scheme is looked up once. */
export function ownDiscounts({
  data,
  outlet,
  today,
}: PricingTerms): (
  quantity: number,
  product: CountedProduct,
  price: Value,
) => DiscountTier | undefined {
  const scheme = selectScheme(data.list_product_discount_scheme, outlet.product_discount);
  const items = scheme && datesIncludeToday(scheme, today) ? scheme.list : undefined;
  return (quantity, { id, is_EA }, price) => {
    const item = items?.[`_${id}`];
    const tiers = is_EA === 1 ? item?.list_ea : item?.list;
    return reachedDiscount(tiers, quantity, amountOf(price) * quantity);
  };
}

/** Each tier says whether its bounds are money or a quantity; one that says neither never matches. */
export function reachedDiscount(
  tiers: Collection<DiscountTier> | undefined,
  quantity: number,
  amount: number,
): DiscountTier | undefined {
  return matchTier(tiers, valueBounds, (tier) => {
    if (isLooselyOne(tier.is_by_amount)) return amount;
    return isLooselyOne(tier.is_by_qty) ? quantity : NaN;
  });
}
