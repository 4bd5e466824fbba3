import { amountOf } from '../core/text/numbers';
import type { StoredDataSet } from './stored-data-set';
import type { OrderLine } from './visit-order';

type Products = StoredDataSet['data_product'];

/** A line that is counted in single items, in the base unit of its product, such as cases. */
export function inBaseUnit(line: OrderLine, products: Products): OrderLine {
  const product = products?.[`pro_${line.id}`];
  if (line.is_EA !== 1 || !product) return line;
  const items = amountOf(product.EA_Calculate);
  const { unit } = product;
  if (items <= 0) return { ...line, unit };
  return { ...line, unit, qty: line.qty / items, price: amountOf(line.price) * items };
}

/** The same with the price of a single item, where the product has one of its own. */
export function inBaseUnitAtItemPrice(line: OrderLine, products: Products): OrderLine {
  const price = amountOf(products?.[`pro_${line.id}`]?.price_item_unit);
  const converted = inBaseUnit(line, products);
  return line.is_EA === 1 && price > 0 ? { ...converted, price } : converted;
}
