import {
  isDiscountedBySet,
  isPricedBySet,
  orderedLines,
  withLines,
  type OrderLine,
  type VisitOrder,
} from '../../records/visit-order';
import { applyLineAmounts } from './line-amounts';
import type { PricingTerms } from './pricing-terms';
import { ownDiscounts } from './product-schemes';

/** What sets of products have done to the lines of an order. */
export interface SetEffects {
  offers?: boolean;
  /** With the discounts of sets: a line then has its own again, at its own price. */
  prices?: boolean;
  /** At the line's present price, which may be a set's. */
  discounts?: boolean;
}

/**
 * Returns every line to what its product alone gives it. This runs over the whole order with each change of a
 * line: those that no set has changed stay as they were agreed, though their schemes may be gone since.
 */
export function takeBack(
  order: VisitOrder,
  terms: PricingTerms,
  { offers, prices, discounts }: SetEffects,
): VisitOrder {
  const lines = orderedLines(order);
  if (lines.length === 0) return order;
  const own = offers ? withOwnFreeGoods(order, lines) : { lines, freeGoods: {} };
  const restored =
    prices || discounts ? withOwnDiscounts(own.lines, terms, prices === true) : own.lines;
  const changed = restored.filter((line, index) => line !== lines[index]);
  return { ...withLines(order, changed), ...own.freeGoods };
}

function withOwnDiscounts(
  lines: OrderLine[],
  terms: PricingTerms,
  atOwnPrice: boolean,
): OrderLine[] {
  const discountOf = ownDiscounts(terms);
  return lines.map((line) => {
    const losesPrice = atOwnPrice && isPricedBySet(line);
    if (!losesPrice && !isDiscountedBySet(line)) return line;
    const price = losesPrice ? line.price_before_cross : line.price;
    const discount = discountOf(line.qty, line, price);
    const result = applyLineAmounts(line, price, discount, 1, terms.money);
    if (!losesPrice) return result;
    return { ...result, price, id_price_scheme_cross_sku: '', price_scheme_cross_sku: '' };
  });
}

function withOwnFreeGoods(
  order: VisitOrder,
  lines: OrderLine[],
): { lines: OrderLine[]; freeGoods: Omit<VisitOrder, 'order_list'> } {
  const { gratis_item_list, gratis_item_list_before_cross_sku } = order;
  return {
    lines: lines.map((line) => {
      const own = line.list_gratis_before_cross;
      return line.list_gratis === own ? line : { ...line, list_gratis: own };
    }),
    freeGoods: {
      gratis_item_list: { ...gratis_item_list, ...gratis_item_list_before_cross_sku },
      gratis_item_list_before_cross_sku: {},
      gratis_item_list_cross_sku: {},
    },
  };
}
