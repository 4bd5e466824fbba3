import { amountOf } from '../core/text/numbers';
import type { Value } from './keyed';

/** What a line of consigned goods comes to. Goods without a price cost 0. */
export function consignedAmount({ qty, price }: { qty: Value; price: Value }): number {
  return amountOf(qty) * amountOf(price);
}
