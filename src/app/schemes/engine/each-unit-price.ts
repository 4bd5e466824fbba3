import { numberOf } from '../../core/text/numbers';
import type { Value } from '../../records/keyed';
import type { Product } from '../../records/schemes';

/**
 * The price of a single item: the product's own, else its share of the base unit's price as a text with
 * four decimals, else the price of the base unit.
 */
export function eachUnitPrice({
  price,
  EA_Calculate,
  price_item_unit,
}: Pick<Product, 'price' | 'EA_Calculate' | 'price_item_unit'>): Value {
  const own = numberOf(price_item_unit);
  if (own > 0) return own;
  const items = numberOf(EA_Calculate);
  const share = numberOf(price) / items;
  return items > 0 && Number.isFinite(share) ? share.toFixed(4) : price;
}
