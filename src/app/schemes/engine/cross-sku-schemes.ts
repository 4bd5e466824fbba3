import { numberOf } from '../../core/text/numbers';
import { hasMembers, valuesOf, type Keyed } from '../../records/keyed';
import { datesIncludeToday } from '../../records/scheme-dates';
import type {
  CrossSkuDiscountScheme,
  CrossSkuOfferScheme,
  CrossSkuPriceScheme,
  DomesticTradeCrossSkuPrice,
  SchemeGroups,
  Validity,
} from '../../records/schemes';
import { selectScheme, type SchemeKeys } from '../../records/select-scheme';
import {
  isDiscountedBySet,
  isPricedBySet,
  orderedLines,
  type VisitOrder,
} from '../../records/visit-order';
import { priceMode, type PricingTerms } from './pricing-terms';

/** What products that are ordered together can win. */
export type CrossSkuKind = 'offer' | 'price' | 'discount';

/** The button that asks for it; applied when the order has it. */
export interface CrossSkuButton {
  kind: CrossSkuKind;
  isApplied: boolean;
}

/** The cross-SKU schemes that apply to a visit; an absent one does not. */
export interface CrossSkuSchemes {
  offer?: CrossSkuOfferScheme;
  price?: CrossSkuPriceScheme;
  /** The merchant's sets, where prices follow the domestic trade. */
  tradePrice?: Keyed<DomesticTradeCrossSkuPrice>;
  discount?: CrossSkuDiscountScheme;
}

export function load_check_offer_scheme_cross_sku({
  data,
  outlet,
  today,
}: PricingTerms): Pick<CrossSkuSchemes, 'offer'> {
  const offer = currentScheme(data.gratis_promotion_cross_sku, outlet.offer, today);
  return valuesOf(offer?.list_gratis).length > 0 ? { offer } : {};
}

export function load_check_discount_scheme_cross_sku({
  data,
  outlet,
  today,
}: PricingTerms): Pick<CrossSkuSchemes, 'discount'> {
  const schemes = data.list_product_discount_scheme_cross;
  const discount = currentScheme(schemes, outlet.product_discount, today);
  return valuesOf(discount?.list).length > 0 ? { discount } : {};
}

export function load_check_price_scheme_cross_sku_by_dt({
  data,
  outlet,
  domestic_trade_id,
  today,
}: PricingTerms): Pick<CrossSkuSchemes, 'price' | 'tradePrice'> {
  const mode = priceMode(data);
  if (mode === 'by trade') {
    const tradePrice = data.data_price_scheme_cross_sku;
    return tradePrice && hasPrices(tradePrice, domestic_trade_id) ? { tradePrice } : {};
  }
  const price = mode && currentScheme(data.list_price_scheme_cross_sku, outlet.price, today);
  return numberOf(price?.total_rows) > 0 ? { price } : {};
}

function currentScheme<T extends Validity>(
  groups: SchemeGroups<T> | undefined,
  keys: SchemeKeys,
  today?: Date,
): T | undefined {
  const scheme = selectScheme(groups, keys);
  return scheme && datesIncludeToday(scheme, today) ? scheme : undefined;
}

const tradesWithPrices = new WeakMap<object, Set<string>>();

/** The trades are collected once for each download: the question is asked with every change of an order. */
function hasPrices(sets: Keyed<DomesticTradeCrossSkuPrice>, domestic_trade_id: number): boolean {
  let trades = tradesWithPrices.get(sets);
  if (!trades) {
    trades = new Set(Object.values(sets).flatMap(({ listPrice }) => Object.keys(listPrice ?? {})));
    tradesWithPrices.set(sets, trades);
  }
  return domestic_trade_id > 0 && trades.has(`_${domestic_trade_id}`);
}

/**
 * The buttons for what the user may ask for, in their order: at least two products in one kind of unit must be ordered.
 */
export function crossSkuButtons(
  order: VisitOrder,
  { offer, price, tradePrice, discount }: CrossSkuSchemes,
): CrossSkuButton[] {
  const lines = orderedLines(order);
  const singles = lines.filter(({ is_EA }) => is_EA === 1).length;
  if (lines.length < 2 || (singles > 0 && singles < lines.length)) return [];
  // No domestic trade has prices for single items.
  const priced = price ?? (singles === 0 ? tradePrice : undefined);
  const buttons: (CrossSkuButton | undefined)[] = [
    offer && { kind: 'offer', isApplied: hasMembers(order.gratis_item_list_cross_sku) },
    priced && { kind: 'price', isApplied: lines.some(isPricedBySet) },
    discount && { kind: 'discount', isApplied: lines.some(isDiscountedBySet) },
  ];
  return buttons.filter((button) => button !== undefined);
}
