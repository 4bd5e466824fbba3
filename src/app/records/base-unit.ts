import { amountOf } from '../core/text/numbers';
import type { StoredDataSet } from './stored-data-set';
import type { OrderLine, PricedLine } from './visit-order';

type Products = StoredDataSet['data_product'];

/** Of a visit or a van sale; the latter knows no single items. */
export type SoldLine = PricedLine & Partial<Pick<OrderLine, 'is_EA'>>;

/** A line that is counted in single items, in packs of its product. Without a pack size it stays as it is. */
export function inPacks<Line extends SoldLine>(line: Line, products: Products): Line {
  const product = products?.[`pro_${line.id}`];
  const items = amountOf(product?.EA_Calculate);
  if (line.is_EA !== 1 || !product || items <= 0) return line;
  const { unit } = product;
  return { ...line, unit, qty: amountOf(line.qty) / items, price: amountOf(line.price) * items };
}

/** The same as the server takes it: always under the pack's name, and at a single item's own price if it has one. */
export function inBaseUnitAtItemPrice(line: OrderLine, products: Products): OrderLine {
  const product = products?.[`pro_${line.id}`];
  if (line.is_EA !== 1 || !product) return line;
  const price = amountOf(product.price_item_unit);
  return { ...inPacks(line, products), unit: product.unit, ...(price > 0 && { price }) };
}
