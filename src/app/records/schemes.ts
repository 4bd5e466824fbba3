import type { LooseSwitch } from './flags';
import type { Collection, Keyed, Value } from './keyed';

/** "DD-MM-YYYY" texts. Without one of them the scheme has no date limit. */
export interface Validity {
  date_start?: string;
  date_end?: string;
}

/** Schemes are below a group and a code, both under "_" and their id. */
export type SchemeGroups<T> = Keyed<{ list?: Keyed<T> }>;

/** A tier gives its price to the quantities from its lower bound on; some tiers name the bounds otherwise. */
export interface PriceTier {
  id: Value;
  price: Value;
  from_qty?: Value;
  to_qty?: Value;
  /** The bounds as shown, where the server supplies them. */
  from_qty_formate?: string;
  to_qty_formate?: string;
  qty_from?: Value;
  qty_to?: Value;
}

export interface Product {
  id: Value;
  code: string;
  name: string;
  api_code?: string;
  ean?: string;
  /** The base unit, such as a case, and its price. */
  unit: string;
  price: Value;
  /** The unit of single items, how many of them make a base unit, and the price of one where it is given. */
  measurement_code?: string;
  EA_Calculate?: Value;
  price_item_unit?: Value;
  is_owner?: Value;
  group_id?: string;
  group_name?: string;
  /** Address of its picture; empty: none. */
  photo?: string;
  /** By domestic trade, under "_" and its id. */
  list_prices_scheme_?: Keyed<Collection<PriceTier>>;
}

export interface PriceScheme extends Validity {
  list_items?: Keyed<{
    list_price?: Collection<PriceTier>;
    list_ea_price?: Collection<PriceTier>;
  }>;
}

/** A product as a cross-SKU scheme lists it, with what the kind of scheme calls the set's id. */
export interface SetProduct {
  id: Value;
  code?: string;
  name?: string;
  unit?: string;
  merge_id?: Value;
  price_scheme_cross_id?: Value;
}

/** The sets of a scheme under "_m" and the set's id, with their tiers under the same key. */
export interface CrossSkuPriceScheme extends Validity {
  total_rows?: Value;
  list_items?: Keyed<Collection<SetProduct>>;
  list_price?: Keyed<Collection<PriceTier>>;
  list_ea_price?: Keyed<Collection<PriceTier>>;
}

/** A set whose price follows the domestic trade. */
export interface DomesticTradeCrossSkuPrice {
  id: Value;
  list_items?: Keyed<unknown>;
  listPrice?: Keyed<{ list?: Collection<PriceTier> }>;
}

export interface FreeItem {
  id: Value;
  api_code?: string;
  code: string;
  name: string;
  qty: Value;
  /** Only on an item that the outlet took instead of another. */
  qty_format?: string;
  unit?: string;
  /** What the outlet may take instead. */
  list_attach_item_change?: Keyed<OfferItemAlternative>;
}

export interface OfferItemAlternative {
  id: Value;
  code: string;
  name: string;
}

/** The free goods are given as stated, however often the quantity holds the lower bound. */
export interface OfferTier {
  id: Value;
  qty_from: Value;
  qty_to: Value;
  qty_from_formate?: string;
  qty_to_formate?: string;
  list?: Collection<FreeItem>;
}

export interface OfferScheme extends Validity {
  /** Whatever it says, the dates count. */
  is_date?: Value;
  list_items?: Keyed<{
    unit?: string;
    list_gratis?: Collection<OfferTier>;
    list_gratis_ea?: Collection<OfferTier>;
  }>;
}

export interface CrossSkuOfferScheme extends Validity {
  list_items?: Keyed<Collection<SetProduct>>;
  list_gratis?: Keyed<Collection<OfferTier>>;
  list_gratis_ea?: Keyed<Collection<OfferTier>>;
}

/** A percentage, with a second one where the customer pays in full. */
export interface DiscountRate {
  discount_value: Value;
  is_full_pay?: LooseSwitch;
  discount_value_full_pay?: Value;
}

export interface DiscountTier extends DiscountRate {
  id: Value;
  value_from: Value;
  value_to: Value;
  /** What the bounds are: money or a quantity. */
  is_by_amount?: Value;
  is_by_qty?: Value;
}

export interface ProductDiscountScheme extends Validity {
  list?: Keyed<{ list?: Collection<DiscountTier>; list_ea?: Collection<DiscountTier> }>;
}

export interface CrossSkuDiscountSet {
  id: Value;
  list_item?: Collection<SetProduct>;
  list_discount?: Collection<DiscountTier>;
  list_discount_ea?: Collection<DiscountTier>;
}

export interface CrossSkuDiscountScheme extends Validity {
  list?: Keyed<CrossSkuDiscountSet>;
}

/** A discount on the whole invoice. */
export interface OutletDiscountTier {
  id?: Value;
  value_from: Value;
  value_to: Value;
  is_by_amount?: Value;
  list?: Collection<DiscountRate>;
}

export interface OutletDiscountScheme extends Validity {
  list?: Collection<OutletDiscountTier>;
}
