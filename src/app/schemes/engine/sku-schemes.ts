import { type Collection, type Keyed, type Value, valuesOf } from '../../records/keyed';
import { rateInFull, usualRate } from '../../records/scheme-tiers';
import type {
  DiscountRate,
  DiscountTier,
  OfferTier,
  PriceTier,
  Product,
  SetProduct,
  Validity,
} from '../../records/schemes';
import { selectScheme } from '../../records/select-scheme';
import { listedSets, type ProductSets } from './cross-sku-sets';
import { priceMode, type PricingTerms } from './pricing-terms';
import { tradeTiers } from './product-schemes';

/** A set of products that reach its tiers together. */
export interface SchemeSet<Tier> {
  id: Value;
  products: SetProduct[];
  tiers: Tier[];
}

/**
 * What the schemes of one kind say about a product: its own tiers, and the sets that it belongs to. Single items
 * have tiers apart from those of the base unit.
 */
export interface SkuScheme<Tier> {
  dates: { own?: Validity; sets?: Validity };
  own: Tier[];
  ownSingles: Tier[];
  sets: SchemeSet<Tier>[];
  setsSingles: SchemeSet<Tier>[];
}

/** Every scheme of an outlet that says something about one product. */
export interface SkuSchemes {
  /** With the unit in which the scheme counts the product. */
  offer: SkuScheme<OfferTier> & { unit: string };
  price: SkuScheme<PriceTier>;
  discount: SkuScheme<DiscountTier>;
  /** The tiers of the discount that have a rate for payment in full. */
  discountInFull: SkuScheme<DiscountTier>;
}

export function skuSchemes(terms: PricingTerms, product: Product): SkuSchemes {
  return {
    offer: load_offer_scheme(terms, product.id),
    price: load_price_scheme(terms, product),
    discount: load_discount_scheme(terms, product.id, usualRate),
    discountInFull: load_discount_scheme(terms, product.id, rateInFull),
  };
}

export function load_offer_scheme(
  { data, outlet }: PricingTerms,
  product: Value,
): SkuSchemes['offer'] {
  const own = selectScheme(data.gratis_promotion_item, outlet.offer);
  const sets = selectScheme(data.gratis_promotion_cross_sku, outlet.offer);
  const item = own?.list_items?.[`_${product}`];
  const found = listedSets(sets?.list_items, ({ merge_id }) => merge_id);
  // A scheme with tiers in a unit lists all its sets there, also one without tiers of its own.
  const setsOf = (tiers: Keyed<Collection<OfferTier>> | undefined) =>
    valuesOf(tiers).length > 0 ? setsWith(product, found, tiers) : [];
  return {
    dates: { own, sets },
    unit: item?.unit ?? '',
    own: valuesOf(item?.list_gratis),
    ownSingles: valuesOf(item?.list_gratis_ea),
    sets: setsOf(sets?.list_gratis),
    setsSingles: setsOf(sets?.list_gratis_ea),
  };
}

/** Prices that follow the domestic trade have neither dates nor tiers for single items, and their sets are not listed. */
export function load_price_scheme(
  { data, outlet, domestic_trade_id }: PricingTerms,
  product: Product,
): SkuScheme<PriceTier> {
  const mode = priceMode(data);
  const isByOutlet = mode === 'by outlet';
  const own = isByOutlet ? selectScheme(data.list_price_scheme, outlet.price) : undefined;
  const sets = isByOutlet
    ? selectScheme(data.list_price_scheme_cross_sku, outlet.price)
    : undefined;
  const item = own?.list_items?.[`_${product.id}`];
  const ofTrade = mode === 'by trade' ? tradeTiers(product, domestic_trade_id) : undefined;
  const found = listedSets(sets?.list_items, (entry) => entry.price_scheme_cross_id);
  const setsOf = (tiers: Keyed<Collection<PriceTier>> | undefined) =>
    setsWith(product.id, found, tiers).filter(hasTiers);
  return {
    dates: { own, sets },
    own: valuesOf(ofTrade ?? item?.list_price),
    ownSingles: valuesOf(item?.list_ea_price),
    sets: setsOf(sets?.list_price),
    setsSingles: setsOf(sets?.list_ea_price),
  };
}

/** Only what has a rate of the given kind. */
export function load_discount_scheme(
  { data, outlet }: PricingTerms,
  product: Value,
  rateOf: (rate: DiscountRate) => number,
): SkuScheme<DiscountTier> {
  const own = selectScheme(data.list_product_discount_scheme, outlet.product_discount);
  const sets = selectScheme(data.list_product_discount_scheme_cross, outlet.product_discount);
  const item = own?.list?.[`_${product}`];
  const withRate = (tiers: Collection<DiscountTier> | undefined) =>
    valuesOf(tiers).filter((tier) => !Number.isNaN(rateOf(tier)));
  const found = valuesOf(sets?.list).filter(({ list_item }) =>
    valuesOf(list_item).some(({ id }) => String(id) === String(product)),
  );
  const setsOf = (tiers: 'list_discount' | 'list_discount_ea') =>
    found
      .map((set) => ({
        id: set.id,
        products: valuesOf(set.list_item),
        tiers: withRate(set[tiers]),
      }))
      .filter(hasTiers);
  return {
    dates: { own, sets },
    own: withRate(item?.list),
    ownSingles: withRate(item?.list_ea),
    sets: setsOf('list_discount'),
    setsSingles: setsOf('list_discount_ea'),
  };
}

function setsWith<Tier>(
  product: Value,
  { placesOf, productsOf }: Pick<ProductSets, 'placesOf' | 'productsOf'>,
  tiers: Keyed<Collection<Tier>> | undefined,
): SchemeSet<Tier>[] {
  return placesOf(product).map(({ set }) => ({
    id: set,
    products: productsOf(set),
    tiers: valuesOf(tiers?.[`_m${set}`]),
  }));
}

const hasTiers = ({ tiers }: SchemeSet<unknown>) => tiers.length > 0;
