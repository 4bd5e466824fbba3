import { numberOf } from '../../core/text/numbers';
import { type Collection, type Value, valuesOf } from '../../records/keyed';
import type { MoneyText } from '../../records/money-text';
import { datesIncludeToday } from '../../records/scheme-dates';
import { matchTier, quantityBounds } from '../../records/scheme-tiers';
import type { FreeItem, OfferTier, SetProduct } from '../../records/schemes';
import { selectScheme } from '../../records/select-scheme';
import type { VisitOrder } from '../../records/visit-order';
import { listedSets } from './cross-sku-sets';
import type { PricingTerms } from './pricing-terms';

export interface FreeItemRow extends FreeItem {
  qty_f: string;
}

/** An offer tier as the product check dialog lists it. */
export interface OfferTierRow extends Omit<OfferTier, 'list'> {
  list: FreeItemRow[];
  /** 2: the order has won this tier when the dialog opens. */
  checked: 1 | 2;
}

export interface OfferSlides {
  list_gratis: OfferTierRow[];
  list_gratis_ea: OfferTierRow[];
  /** The unit in which the scheme counts the product. */
  gratis_item_unit: string;
  date_gratis_from: string;
  date_gratis_to: string;
  is_date: Value;
}

export function load_offer_scheme(
  { data, outlet, money }: PricingTerms,
  order: VisitOrder,
  product: Value,
): OfferSlides {
  const scheme = selectScheme(data.gratis_promotion_item, outlet.offer);
  const item = scheme?.list_items?.[`_${product}`];
  const won = order.gratis_item_list[`_${product}`]?.id_gratis;
  const rowsOf = (tiers: Collection<OfferTier> | undefined): OfferTierRow[] =>
    valuesOf(tiers).map((tier) => ({
      ...tier,
      list: freeItemRows(tier.list, money),
      checked: won === tier.id ? 2 : 1,
    }));
  return {
    list_gratis: rowsOf(item?.list_gratis),
    list_gratis_ea: rowsOf(item?.list_gratis_ea),
    gratis_item_unit: item?.unit ?? '',
    date_gratis_from: scheme?.date_start ?? '',
    date_gratis_to: scheme?.date_end ?? '',
    is_date: scheme?.is_date ?? '',
  };
}

export function freeItemRows(
  items: Collection<FreeItem> | undefined,
  money: MoneyText,
): FreeItemRow[] {
  return valuesOf(items).map((item) => ({ ...item, qty_f: money(item.qty) }));
}

/** The tier to mark for a typed quantity. The dialog looks at the dates only where the scheme asks for it. */
export function reachedOfferRow(
  slides: OfferSlides,
  today: Date,
  quantity: Value,
  is_EA: number,
): OfferTierRow | undefined {
  const dates = { date_start: slides.date_gratis_from, date_end: slides.date_gratis_to };
  if (slides.is_date === '1' && !datesIncludeToday(dates, today)) return undefined;
  const rows = is_EA === 1 ? slides.list_gratis_ea : slides.list_gratis;
  return matchTier(rows, quantityBounds, numberOf(quantity));
}

/** A set of products that wins free goods together, with its tiers. */
export interface CrossOfferRow {
  id: Value;
  items: SetProduct[];
  gratis: (Omit<OfferTier, 'list'> & {
    list: FreeItemRow[];
    qty_from_f: string;
    qty_to_f: string;
  })[];
}

export interface CrossOfferSlides {
  list_gratis_cross_sku: CrossOfferRow[];
  list_gratis_ea_cross_sku: CrossOfferRow[];
  date_gratis_cross_sku_from: string;
  date_gratis_cross_sku_to: string;
}

export function load_offer_scheme_cross_sku(
  { data, outlet, money }: PricingTerms,
  product: Value,
): CrossOfferSlides {
  const scheme = selectScheme(data.gratis_promotion_cross_sku, outlet.offer);
  const { placesOf, productsOf } = listedSets(scheme?.list_items, ({ merge_id }) => merge_id);
  // A scheme with tiers in a unit lists all its sets there, also one without tiers of its own.
  const rowsOf = (tiers: Record<string, Collection<OfferTier>> | undefined): CrossOfferRow[] =>
    valuesOf(tiers).length === 0
      ? []
      : placesOf(product).map(({ set }) => ({
          id: set,
          items: productsOf(set),
          gratis: valuesOf(tiers?.[`_m${set}`]).map((tier) => ({
            ...tier,
            qty_from_f: money(tier.qty_from),
            qty_to_f: money(tier.qty_to),
            list: freeItemRows(tier.list, money),
          })),
        }));
  return {
    list_gratis_cross_sku: rowsOf(scheme?.list_gratis),
    list_gratis_ea_cross_sku: rowsOf(scheme?.list_gratis_ea),
    date_gratis_cross_sku_from: scheme?.date_start ?? '',
    date_gratis_cross_sku_to: scheme?.date_end ?? '',
  };
}
