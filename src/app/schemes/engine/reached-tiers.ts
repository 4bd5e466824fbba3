import { amountOf } from '../../core/text/numbers';
import type { Value } from '../../records/keyed';
import type { Product } from '../../records/schemes';
import { lineWith, type VisitOrder } from '../../records/visit-order';
import type { PricingTerms } from './pricing-terms';
import { setDiscountScheme, setOfferScheme, setPriceScheme } from './product-schemes';

/** The id of the tier that a quantity reaches in each kind of scheme, where it gives something. */
export type ReachedTiers = Partial<Record<'offer' | 'price' | 'discount', Value>>;

/**
 * The unit price at which a quantity of a product joins the order, and what gives it something. A line that has
 * this quantity already keeps what it has, whatever the schemes say now.
 */
export function reachedTiers(
  order: VisitOrder,
  terms: PricingTerms,
  quantity: number,
  product: Product & { is_EA: number },
): { price: Value; tiers: ReachedTiers } {
  const line = lineWith(order, product.id, quantity, product.is_EA);
  const unit = setPriceScheme(terms, quantity, product);
  const { price } = line ?? unit;
  const discount = setDiscountScheme(terms, quantity, product, price);
  const hasDiscount =
    !line || line.discount_info.discount_percent === amountOf(discount?.discount_value);
  return {
    price,
    tiers: {
      price: price === unit.price ? unit.id_price_scheme : undefined,
      offer: line
        ? order.gratis_item_list[`_${product.id}`]?.id_gratis
        : setOfferScheme(terms, quantity, product)?.id,
      discount: hasDiscount ? discount?.id : undefined,
    },
  };
}
