import { isGiven, numberOf, withoutResidue } from '../core/text/numbers';
import type { DeliveryInvoice, OrderedGoods, ServerCrossSkuItem } from './delivery';
import type { DepotDeliveryInvoice } from './depot-delivery';
import type { Value } from './keyed';

/** What an order of an outlet or a depot is made of. */
export interface GoodsOfOrder<
  Line extends OrderedGoods = OrderedGoods & { unit?: string },
  Free extends OrderedGoods = OrderedGoods,
> {
  /** With the free goods that each has won. */
  lines: readonly { line: Line; free: readonly Free[] }[];
  /** Products that have won free goods together. */
  sets: readonly { id: Value; products: readonly ServerCrossSkuItem[]; free: readonly Free[] }[];
  /** Returns, below their products. */
  returns: readonly { id: Value; code: string; name: string; lines: readonly OrderedGoods[] }[];
}

export function goodsOfOutlet(invoice: DeliveryInvoice) {
  return {
    lines: invoice.list_items.map((line) => ({ line, free: line.list_gratis })),
    sets: invoice.list_gratis_cross_sku.map(({ id, list_sku, list_gratis }) => ({
      id,
      products: list_sku,
      free: list_gratis,
    })),
    returns: invoice.list_redemption.map(({ id, code, name, list_redemption }) => ({
      ...{ id, code, name },
      lines: list_redemption,
    })),
  };
}

/** A depot has no returns. */
export function goodsOfDepot(invoice: DepotDeliveryInvoice) {
  return {
    lines: invoice.list_item.map((line) => ({ line, free: line.list_offer })),
    sets: invoice.list_offer_cross.map(({ id, list_item, list_offer }) => ({
      id,
      products: list_item,
      free: list_offer,
    })),
    returns: [],
  };
}

/** Less than this is no quantity: it is what rounding to the merchant's decimals leaves. */
const leastQuantity = 0.001;

/** How much more one quantity is than another; NaN where one is no number. */
export function difference(quantity: Value, other: Value): number {
  const more = withoutResidue(numberOf(quantity) - numberOf(other));
  return Math.abs(more) < leastQuantity ? 0 : more;
}

/** Whether something is left to deliver. */
export function isOpen({ qty_in, qty_out }: OrderedGoods): boolean {
  return !isGiven(qty_out) || difference(qty_in, qty_out) !== 0;
}
