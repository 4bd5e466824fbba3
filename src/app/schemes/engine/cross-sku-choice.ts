import type { Value } from '../../records/keyed';
import type { DiscountTier, OfferTier, PriceTier, SetProduct } from '../../records/schemes';
import type { OrderLine } from '../../records/visit-order';

/** The one tier that a set has reached, in a list that is named after the kind of scheme. */
export interface ReachedTier {
  list_offer?: [OfferTier];
  list_price?: [PriceTier];
  list_discount?: [DiscountTier];
}

/** An ordered set of products with its tier. Where sets compete for a product, the user chooses one. */
export interface CrossSkuChoice extends ReachedTier {
  id: Value;
  total_qty: number;
  list_item: ChoiceLine[];
  /** All products of the set, ordered or not. */
  list_sku: SetProduct[];
}

export interface ChoiceLine extends Pick<OrderLine, 'id' | 'qty' | 'name' | 'code' | 'unit'> {
  merge_id: Value;
  /** Only in a set that earns a discount. */
  price?: Value;
  sub_amount?: number;
}
