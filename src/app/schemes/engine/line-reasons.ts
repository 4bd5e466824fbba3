import { type Value, valuesOf } from '../../records/keyed';
import type { OrderLine, VisitOrder } from '../../records/visit-order';
import type { PricingTerms } from './pricing-terms';
import { setDiscountScheme } from './product-schemes';

/** The tier of the product's own scheme, or the set of products, that gives something to a line. */
export interface Reason {
  by: 'tier' | 'set';
  id: Value;
}

/** An absent price reason means the product's own price; an absent other one, that there is nothing. */
export interface LineReasons {
  price?: Reason;
  freeGoods?: Reason;
  discount?: Reason;
}

/** Tells why a line has its price, its free goods and its discount. */
export function reasonsOf(order: VisitOrder, terms: PricingTerms, line: OrderLine): LineReasons {
  return {
    price: reason('set', line.id_price_scheme_cross_sku) ?? reason('tier', line.id_price_scheme),
    freeGoods:
      reason('set', freeGoodsSet(order, line)) ??
      reason('tier', order.gratis_item_list[`_${line.id}`]?.id_gratis),
    discount: line.is_discount === 1 ? discountReason(terms, line) : undefined,
  };
}

function reason(by: Reason['by'], id: Value | undefined): Reason | undefined {
  return id === undefined || id === '' ? undefined : { by, id };
}

function freeGoodsSet(order: VisitOrder, { id }: OrderLine): Value | undefined {
  const sets = valuesOf(order.gratis_item_list_cross_sku);
  return sets.find(({ list_items }) => list_items[`_${id}`])?.id;
}

function discountReason(terms: PricingTerms, line: OrderLine): Reason | undefined {
  if (line.dis_type === 2) return reason('set', line.id_discount_scheme_cross_sku);
  return reason('tier', setDiscountScheme(terms, line.qty, line, line.price)?.id);
}
