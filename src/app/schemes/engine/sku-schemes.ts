import type { Value } from '../../records/keyed';
import type { Product } from '../../records/schemes';
import type { VisitOrder } from '../../records/visit-order';
import {
  load_discount_scheme,
  load_discount_scheme_cross,
  reachedDiscountRow,
  type CrossDiscountSlides,
  type DiscountSlides,
} from './discount-slides';
import {
  load_offer_scheme,
  load_offer_scheme_cross_sku,
  reachedOfferRow,
  type CrossOfferSlides,
  type OfferSlides,
} from './offer-slides';
import {
  load_price_scheme,
  load_price_scheme_cross_sku,
  reachedPriceRow,
  type CrossPriceSlides,
  type PriceSlides,
} from './price-slides';
import type { PricingTerms } from './pricing-terms';

/** Every scheme of an outlet that says something about one product. */
export type SkuSchemes = OfferSlides &
  CrossOfferSlides &
  PriceSlides &
  CrossPriceSlides &
  DiscountSlides &
  CrossDiscountSlides;

export function skuSchemes(terms: PricingTerms, order: VisitOrder, product: Product): SkuSchemes {
  return {
    ...load_offer_scheme(terms, order, product.id),
    ...load_offer_scheme_cross_sku(terms, product.id),
    ...load_price_scheme(terms, order, product),
    ...load_price_scheme_cross_sku(terms, product.id),
    ...load_discount_scheme(terms, product.id),
    ...load_discount_scheme_cross(terms, product.id),
  };
}

/** The id of the tier that a quantity reaches in each kind of scheme. */
export type ReachedTiers = Partial<Record<'offer' | 'price' | 'discount', Value>>;

/** What a typed quantity reaches, and the unit price with it: the shown one where no scheme sets another. */
export function reachedTiers(
  schemes: SkuSchemes,
  today: Date,
  quantity: Value,
  shownPrice: Value,
  product: Product & { is_EA: number },
): { price: Value; tiers: ReachedTiers } {
  const { is_EA } = product;
  const found = reachedPriceRow(schemes, today, quantity, product);
  const price = found?.price ?? shownPrice;
  return {
    price,
    tiers: {
      offer: reachedOfferRow(schemes, today, quantity, is_EA)?.id,
      price: found?.tier?.id,
      discount: reachedDiscountRow(schemes, today, quantity, price, is_EA)?.id,
    },
  };
}
