import type { Product } from './products.ts';
import type { SeededRandom } from './seeded-random.ts';

/** One ordered article with its amounts, in the product's own unit. */
export interface OrderLine {
  product: Product;
  quantity: number;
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
  count: readonly [least: number, most: number],
): OrderLine[] {
  return random.sample(products, random.whole(...count)).map((product) => {
    const quantity = random.whole(2, 24);
    const price = Number(product.price);
    const discountPercent = random.chance(0.25) ? random.whole(1, 5) : 0;
    const subAmount = cents(price * quantity);
    const discountAmount = cents((subAmount * discountPercent) / 100);
    return {
      product,
      quantity,
      price,
      discountPercent,
      subAmount,
      discountAmount,
      amount: cents(subAmount - discountAmount),
    };
  });
}

/** The amounts of a whole order from those of its lines; each charge, in per cent, counts on all that is before it. */
export function orderTotals(
  amounts: readonly number[],
  percent: { discount: number; service?: number; fee?: number; vat: number },
) {
  const total = cents(amounts.reduce((sum, amount) => sum + amount, 0));
  const discount = cents((total * percent.discount) / 100);
  const service = cents(((total - discount) * (percent.service ?? 0)) / 100);
  const fee = cents(((total - discount + service) * (percent.fee ?? 0)) / 100);
  const net = total - discount + service + fee;
  const vat = cents((net * percent.vat) / 100);
  return { total, discount, service, fee, vat, due: cents(net + vat) };
}
