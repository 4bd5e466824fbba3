import { amountOf } from '../core/text/numbers';
import type { Value } from './keyed';
import type { StoredDataSet } from './stored-data-set';
import type { OrderLine, PricedLine } from './visit-order';

type Products = StoredDataSet['data_product'];

/** Of a visit or a van sale; the latter knows no single items. */
export type SoldLine = PricedLine & Partial<Pick<OrderLine, 'is_EA'>>;

/** A delivered line has no price. */
interface CountedLine {
  id: Value;
  qty: Value;
  unit?: string;
  price?: Value;
  is_EA?: unknown;
}

/** A line that is counted in single items, in packs of its product. Without a pack size it stays as it is. */
export function inPacks<Line extends CountedLine>(line: Line, products: Products): Line {
  const product = products?.[`pro_${line.id}`];
  const items = amountOf(product?.EA_Calculate);
  if (line.is_EA !== 1 || !product || items <= 0) return line;
  const packs = { ...line, unit: product.unit, qty: amountOf(line.qty) / items };
  return 'price' in line ? { ...packs, price: amountOf(line.price) * items } : packs;
}

/** The same as the server takes it: always under the pack's name. */
export function inBaseUnit<Line extends CountedLine>(line: Line, products: Products): Line {
  const product = products?.[`pro_${line.id}`];
  if (line.is_EA !== 1 || !product) return line;
  return { ...inPacks(line, products), unit: product.unit };
}

/** And at a single item's own price, if it has one. */
export function inBaseUnitAtItemPrice(line: OrderLine, products: Products): OrderLine {
  const price = amountOf(products?.[`pro_${line.id}`]?.price_item_unit);
  const sent = inBaseUnit(line, products);
  return sent !== line && price > 0 ? { ...sent, price } : sent;
}
