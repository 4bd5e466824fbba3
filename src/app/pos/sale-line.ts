/*
 * Works out the money of one sale line from a unit price and the customer's terms for its product.
 * `lineAt` multiplies price and quantity, lets `discountOn` settle which kind of discount counts,
 * adds the VAT and returns a new line with the numbers and their texts. The line passed in stays
 * unchanged, so it can be priced again at another price.
 */
import { amountOf, percentOf } from '../core/text/numbers';
import { isWholeOne } from '../records/flags';
import type { Value } from '../records/keyed';
import type { SkuDiscount } from '../records/places';
import type { PosDiscountKind, PosSaleLine } from '../records/pos-sale';
import type { SaleTerms } from './sale-terms';

/**
 * Written for every line. The `dis_` members, `vat_percent` and `vat_amount` come only with a
 * discount or VAT and are not promised here.
 */
type Amounts = Pick<
  PosSaleLine,
  | 'price'
  | 'price_format'
  | 'is_discount'
  | 'is_vat'
  | 'sub_amount'
  | 'sub_amount_format'
  | 'amount'
  | 'amount_format'
  | 'discount_info'
  | 'vat_info'
>;

/**
 * What a line costs at a unit price, with the discount and the VAT that the customer has on the product. Both are
 * shares of the amount before the other. Nothing is rounded: the texts beside the numbers are.
 */
export function lineAt<Line extends Pick<PosSaleLine, 'id' | 'qty'>>(
  line: Line,
  price: Value,
  { customer, money }: SaleTerms,
): Line & Amounts {
  const qty = amountOf(line.qty);
  const sub_amount = amountOf(price) * qty;
  // Both tables are keyed by the product's id after an underscore, as in `_1`.
  const skuDiscount = customer.discount_sku?.[`_${line.id}`];
  const skuVat = customer.vat_sku?.[`_${line.id}`];
  const discount = discountOn(sub_amount, qty, skuDiscount);
  const vat_percent = amountOf(skuVat?.vat_percent);
  const vat_amount = (sub_amount * vat_percent) / 100;
  // Four units at 2.50 make 10; a discount of 10 % takes 1 and a VAT of 10 % adds 1, which gives
  // 10 again.
  const amount = sub_amount - discount.amount + vat_amount;
  return {
    ...line,
    price,
    price_format: money(price),
    is_discount: skuDiscount ? 1 : 0,
    is_vat: skuVat ? 1 : 0,
    ...(skuDiscount && {
      dis_status_id: discount.kind,
      dis_amount: discount.perUnit,
      dis_percent: discount.percent,
      dis_amount_all: discount.amount,
    }),
    ...(skuVat && { vat_percent, vat_amount }),
    sub_amount,
    sub_amount_format: money(sub_amount),
    amount,
    amount_format: money(amount),
    discount_info: {
      discount_amount: discount.amount,
      discount_amount_format: money(discount.amount),
      discount_amount_: discount.perUnit,
      discount_amount_f: money(discount.perUnit),
      discount_percent: discount.percent,
      discount_percent_format: money(discount.percent),
    },
    vat_info: {
      vat_amount,
      vat_amount_format: money(vat_amount),
      vat_percent,
      vat_percent_format: money(vat_percent),
    },
  };
}

function discountOn(
  sub_amount: number,
  qty: number,
  { is_discount_byQty, discount_percent, discount_amount }: SkuDiscount = {},
): { kind: PosDiscountKind; amount: number; perUnit: number; percent: number } {
  const given = amountOf(discount_amount);
  // The mark for a discount by quantity goes before a percentage: 0.2 on each of 4 units is 0.8,
  // or 8 % of 10.
  if (isWholeOne(is_discount_byQty)) {
    const amount = given * qty;
    return { kind: 3, amount, perUnit: given, percent: percentOf(amount, sub_amount) };
  }
  const percent = amountOf(discount_percent);
  // Only a percentage above zero counts; otherwise the amount is for the whole line, and 0 where
  // nothing is given.
  if (percent > 0) return { kind: 1, amount: (sub_amount * percent) / 100, perUnit: 0, percent };
  return { kind: 2, amount: given, perUnit: 0, percent: percentOf(given, sub_amount) };
}
