/*
 * Turns the cross-SKU scheme of one kind into three functions with a common shape: the sets a
 * product is in, the products of a set, and the tier a group reaches. Offer and price schemes
 * share `listedSets`, while a discount scheme keeps products and tiers together in each set. The
 * unit is fixed when the functions are made, so they suit only an order counted in that unit.
 */
import { numberOf } from '../../core/text/numbers';
import { type Collection, type Keyed, type Value, valuesOf } from '../../records/keyed';
import { matchTier, quantityBounds, type Bounds } from '../../records/scheme-tiers';
import type { PriceTier, SetProduct } from '../../records/schemes';
import type { PricedLine } from '../../records/visit-order';
import type { ReachedTier } from './cross-sku-choice';
import { placesIn, sum, type CrossSkuGroup, type PlacesOf } from './cross-sku-groups';
import type { CrossSkuKind, CrossSkuSchemes } from './cross-sku-schemes';
import { reachedDiscount } from './product-schemes';

/** The sets of one scheme: the three kinds of schemes hold them in different places. */
export interface ProductSets {
  placesOf: PlacesOf;
  productsOf: (set: Value) => SetProduct[];
  reachedTier: (group: CrossSkuGroup<PricedLine>) => ReachedTier | undefined;
}

/** An order that is counted in single items has tiers of its own. */
export function productSets(
  schemes: CrossSkuSchemes,
  kind: CrossSkuKind,
  isInSingles: boolean,
): ProductSets | undefined {
  const { offer, price, discount } = schemes;
  if (kind === 'offer' && offer) {
    const tiers = isInSingles ? offer.list_gratis_ea : offer.list_gratis;
    return {
      ...listedSets(offer.list_items, ({ merge_id }) => merge_id),
      reachedTier({ id, total_qty }) {
        const tier = matchTier(tiers?.[`_m${id}`], quantityBounds, total_qty);
        // The tier is wrapped in a list whose name marks the kind of reward.
        return tier && { list_offer: [tier] };
      },
    };
  }
  if (kind === 'price' && price) {
    const tiers = isInSingles ? price.list_ea_price : price.list_price;
    return {
      ...listedSets(price.list_items, ({ price_scheme_cross_id }) => price_scheme_cross_id),
      reachedTier({ id, total_qty }) {
        // Goes through `reachedPrice`, so a matching tier whose price is not a number does not
        // count as reached.
        const tier = reachedPrice(tiers?.[`_m${id}`], quantityBounds, total_qty);
        return tier && { list_price: [tier] };
      },
    };
  }
  if (kind === 'discount' && discount) {
    const sets = discount.list ?? {};
    // Discount sets are keyed without the "m": set 7 is found under "_7", where an offer set would
    // be under "_m7".
    const productsOf = (set: Value) => valuesOf(sets[`_${set}`]?.list_item);
    return {
      placesOf: placesIn(sets, () =>
        valuesOf(sets).flatMap(({ id }) => productsOf(id).map((product) => [product.id, id])),
      ),
      productsOf,
      reachedTier({ id, total_qty, list_item }) {
        const { list_discount, list_discount_ea } = sets[`_${id}`] ?? {};
        const tiers = isInSingles ? list_discount_ea : list_discount;
        // Discount tiers can be bounded by quantity or by amount, so both totals are passed. The
        // amount is the sum of the lines' `sub_amount`, which is before discount.
        const tier = reachedDiscount(tiers, total_qty, sum(list_item, 'sub_amount'));
        return tier && { list_discount: [tier] };
      },
    };
  }
  // Also reached for a price scheme that has only `tradePrice`.
  return undefined;
}

/** The sets of a scheme that lists their products under "_m" and the set's id. */
export function listedSets(
  list_items: Keyed<Collection<SetProduct>> = {},
  setIdOf: (product: SetProduct) => Value | undefined,
): Pick<ProductSets, 'placesOf' | 'productsOf'> {
  // `placesOf` takes the set's id from each product, but `productsOf` builds the key from that id.
  // The two must agree: products with the set id A belong under "_mA".
  return {
    placesOf: placesIn(list_items, () =>
      Object.values(list_items).flatMap((products) =>
        valuesOf(products).map((product) => [product.id, setIdOf(product)]),
      ),
    ),
    productsOf: (set) => valuesOf(list_items[`_m${set}`]),
  };
}

/** A tier without a price is no price. */
export function reachedPrice(
  tiers: Collection<PriceTier> | undefined,
  bounds: (tier: PriceTier) => Bounds,
  quantity: number,
): PriceTier | undefined {
  // Only NaN is refused, so a numeric price of 0 still keeps its tier.
  const tier = matchTier(tiers, bounds, quantity);
  return Number.isNaN(numberOf(tier?.price)) ? undefined : tier;
}
