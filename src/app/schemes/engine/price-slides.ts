import { isGiven } from '../../core/text/numbers';
import { type Collection, type Value, valuesOf } from '../../records/keyed';
import { type MoneyText } from '../../records/money-text';
import type { PriceTier, Product, SetProduct } from '../../records/schemes';
import { selectScheme } from '../../records/select-scheme';
import { listedSets } from './cross-sku-sets';
import { priceMode, type PricingTerms } from './pricing-terms';
import { tradeTiers } from './product-schemes';

/** A price tier as the product check dialog lists it. */
export interface PriceTierRow extends PriceTier {
  price_format: string;
}

/** A product's own price tiers; the dialog shows a slide for each list that has entries. */
export interface PriceSlides {
  list_price_scheme: PriceTierRow[];
  list_ea_price_scheme: PriceTierRow[];
  date_price_scheme_from: string;
  date_price_scheme_to: string;
}

export function load_price_scheme(
  { data, outlet, domestic_trade_id, money }: PricingTerms,
  product: Product,
): PriceSlides {
  const rowsOf = (tiers: PriceTier[]): PriceTierRow[] =>
    tiers.map((tier) => ({ ...tier, price_format: money(tier.price) }));

  const mode = priceMode(data);
  if (mode === 'by trade') {
    return {
      list_price_scheme: rowsOf(valuesOf(tradeTiers(product, domestic_trade_id))),
      list_ea_price_scheme: [],
      date_price_scheme_from: '',
      date_price_scheme_to: '',
    };
  }
  const scheme = mode && selectScheme(data.list_price_scheme, outlet.price);
  const item = scheme?.list_items?.[`_${product.id}`];
  return {
    list_price_scheme: rowsOf(withBounds(item?.list_price, money)),
    list_ea_price_scheme: rowsOf(withBounds(item?.list_ea_price, money)),
    date_price_scheme_from: scheme?.date_start ?? '',
    date_price_scheme_to: scheme?.date_end ?? '',
  };
}

function withBounds(tiers: Collection<PriceTier> | undefined, money: MoneyText): PriceTier[] {
  return valuesOf(tiers).map((tier) => {
    const { qty_from, qty_to } = tier;
    return {
      ...tier,
      ...(isGiven(qty_from) && { from_qty: qty_from, from_qty_formate: money(qty_from) }),
      ...(isGiven(qty_to) && { to_qty: qty_to, to_qty_formate: money(qty_to) }),
    };
  });
}

/** A set of products that has a common price, with its tiers. */
export interface CrossPriceRow {
  id: Value;
  items: SetProduct[];
  prices: (PriceTier & { qty_from_f: string; qty_to_f: string; price_f: string })[];
}

export interface CrossPriceSlides {
  list_price_scheme_cross: CrossPriceRow[];
  list_ea_price_scheme_cross: CrossPriceRow[];
  date_price_scheme_cross_sku_from: string;
  date_price_scheme_cross_sku_to: string;
}

/** The sets that hold the product; only prices that follow the outlet have such slides. */
export function load_price_scheme_cross_sku(
  { data, outlet, money }: PricingTerms,
  product: Value,
): CrossPriceSlides {
  const isByOutlet = priceMode(data) === 'by outlet';
  const scheme = isByOutlet
    ? selectScheme(data.list_price_scheme_cross_sku, outlet.price)
    : undefined;
  const { placesOf, productsOf } = listedSets(
    scheme?.list_items,
    (entry) => entry.price_scheme_cross_id,
  );
  const rowsOf = (tiers: Record<string, Collection<PriceTier>> | undefined): CrossPriceRow[] =>
    placesOf(product)
      .filter(({ set }) => tiers?.[`_m${set}`])
      .map(({ set }) => ({
        id: set,
        items: productsOf(set),
        prices: valuesOf(tiers?.[`_m${set}`]).map((tier) => ({
          ...tier,
          qty_from_f: money(tier.qty_from ?? ''),
          qty_to_f: money(tier.qty_to ?? ''),
          price_f: money(tier.price),
        })),
      }));
  return {
    list_price_scheme_cross: rowsOf(scheme?.list_price),
    list_ea_price_scheme_cross: rowsOf(scheme?.list_ea_price),
    date_price_scheme_cross_sku_from: scheme?.date_start ?? '',
    date_price_scheme_cross_sku_to: scheme?.date_end ?? '',
  };
}
