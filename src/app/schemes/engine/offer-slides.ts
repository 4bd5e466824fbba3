/*
 * Prepares free goods tiers for display, from a product's own offer scheme and from the sets that
 * contain the product. Both loaders select the outlet's scheme, turn keyed collections into arrays
 * and add formatted quantities, sharing `freeItemRows` for the goods in a tier. The original
 * fields stay beside the texts, and the scheme's dates are passed on untested.
 */
import { type Collection, type Value, valuesOf } from '../../records/keyed';
import type { MoneyText } from '../../records/money-text';
import type { FreeItem, OfferTier, SetProduct } from '../../records/schemes';
import { selectScheme } from '../../records/select-scheme';
import { listedSets } from './cross-sku-sets';
import type { PricingTerms } from './pricing-terms';

export interface FreeItemRow extends FreeItem {
  qty_f: string;
}

/** An offer tier as the product check dialog lists it. */
export interface OfferTierRow extends Omit<OfferTier, 'list'> {
  /**
   * Replaces the tier's own collection of goods, which is why `list` is omitted from the base
   * type.
   */
  list: FreeItemRow[];
}

export interface OfferSlides {
  list_gratis: OfferTierRow[];
  list_gratis_ea: OfferTierRow[];
  /** The unit in which the scheme counts the product. */
  gratis_item_unit: string;
  date_gratis_from: string;
  date_gratis_to: string;
}

/**
 * An unlisted product gives empty lists and an empty unit, yet keeps the dates of the scheme.
 */
export function load_offer_scheme(
  { data, outlet, money }: PricingTerms,
  product: Value,
): OfferSlides {
  const scheme = selectScheme(data.gratis_promotion_item, outlet.offer);
  const item = scheme?.list_items?.[`_${product}`];
  const rowsOf = (tiers: Collection<OfferTier> | undefined): OfferTierRow[] =>
    valuesOf(tiers).map((tier) => ({ ...tier, list: freeItemRows(tier.list, money) }));
  return {
    list_gratis: rowsOf(item?.list_gratis),
    list_gratis_ea: rowsOf(item?.list_gratis_ea),
    gratis_item_unit: item?.unit ?? '',
    date_gratis_from: scheme?.date_start ?? '',
    date_gratis_to: scheme?.date_end ?? '',
  };
}

export function freeItemRows(
  items: Collection<FreeItem> | undefined,
  money: MoneyText,
): FreeItemRow[] {
  // Spreads each item into a new object, so the downloaded data does not receive the added text.
  return valuesOf(items).map((item) => ({ ...item, qty_f: money(item.qty) }));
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

/**
 * The two units are judged separately: a scheme with tiers for the base unit alone fills the first
 * list and leaves the second empty.
 */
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
  // The set ids come from `merge_id` on the products, and each is then used for the key of the
  // set's products and of its tiers: set A is read under "_mA" in both places.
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
  // If the product is in sets A and B but only A has tiers in a unit, that list holds both, B with
  // an empty `gratis`. The discount lists drop such a set, so code that shows these rows must cope
  // with no tiers.
  return {
    list_gratis_cross_sku: rowsOf(scheme?.list_gratis),
    list_gratis_ea_cross_sku: rowsOf(scheme?.list_gratis_ea),
    date_gratis_cross_sku_from: scheme?.date_start ?? '',
    date_gratis_cross_sku_to: scheme?.date_end ?? '',
  };
}
