import type { Product } from './products.ts';
import type { SeededRandom } from './seeded-random.ts';

/** One ordered article with its amounts, in the product's own unit. */
export interface OrderLine {
  product: Product;
  quantity: number;
  /** What was delivered of it before, if anything was. */
  delivered: number | '';
  price: number;
  discountPercent: number;
  subAmount: number;
  discountAmount: number;
  amount: number;
}

const cents = (amount: number): number => Math.round(amount * 100) / 100;

export function orderLines(
  random: SeededRandom,
  products: readonly Product[],
  partlyDelivered: boolean,
): OrderLine[] {
  return random.sample(products, random.whole(2, 6)).map((product, index) => {
    const quantity = random.whole(2, 24);
    const price = Number(product.price);
    const discountPercent = random.chance(0.25) ? random.whole(1, 5) : 0;
    const subAmount = cents(price * quantity);
    const discountAmount = cents((subAmount * discountPercent) / 100);
    return {
      product,
      quantity,
      delivered: partlyDelivered && index === 0 ? quantity : '',
      price,
      discountPercent,
      subAmount,
      discountAmount,
      amount: cents(subAmount - discountAmount),
    };
  });
}

/** The amounts of a whole order, with VAT on what is left after the invoice discount. */
export function orderTotals(
  lines: readonly OrderLine[],
  discountPercent: number,
  vatPercent: number,
) {
  const total = cents(lines.reduce((sum, line) => sum + line.amount, 0));
  const discount = cents((total * discountPercent) / 100);
  const vat = cents(((total - discount) * vatPercent) / 100);
  return { total, discount, vat, due: cents(total - discount + vat) };
}
