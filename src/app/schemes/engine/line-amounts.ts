/*
 * Works out the amounts of an order line from a unit price, a quantity and an optional discount in
 * percent. `applyLineAmounts` computes the amount before discount, gets both the ordinary discount
 * and the one for payment in full from `discountInfo`, and returns a copy of the line with the
 * results.
 */
import { amountOf } from '../../core/text/numbers';
import type { Value } from '../../records/keyed';
import type { MoneyText } from '../../records/money-text';
import { rateInFull } from '../../records/scheme-tiers';
import type { DiscountRate } from '../../records/schemes';
import type { LineDiscountInfo, OrderLine } from '../../records/visit-order';

type Amounts = Pick<
  OrderLine,
  'sub_amount' | 'amount' | 'sub_amount_format' | 'amount_format' | 'discount_info' | 'vat_info'
>;

/**
 * Gives a line the amounts of a unit price and a discount. Nothing is rounded: the texts beside the
 * numbers are. Without a discount the discount fields of an earlier one stay, and `is_discount` is 0.
 */
export function applyLineAmounts<Line extends Pick<OrderLine, 'qty'>>(
  line: Line,
  unitPrice: Value,
  discount: DiscountRate | undefined,
  dis_type: 1 | 2,
  money: MoneyText,
): Line & Amounts & Pick<OrderLine, 'is_discount'> {
  // With a price of 10, a quantity of 3 and a discount of 5, `sub_amount` is 30, the discount 1.5
  // and `amount` 28.5.
  const sub_amount = amountOf(unitPrice) * line.qty;
  const discount_info = discountInfo(sub_amount, discount, money);
  const { discount_amount, discount_percent } = discount_info;
  // Takes off the ordinary discount alone; the one for payment in full is just recorded in
  // `discount_info`.
  const amount = sub_amount - discount_amount;
  const zero = money(0);
  return {
    ...line,
    is_discount: discount ? 1 : 0,
    ...(discount && {
      dis_status_id: 1,
      dis_amount: discount_amount,
      dis_percent: discount_percent,
      dis_amount_all: discount_amount,
      dis_type,
    }),
    sub_amount,
    amount,
    sub_amount_format: money(sub_amount),
    amount_format: money(amount),
    discount_info,
    vat_info: {
      vat_amount: 0,
      vat_amount_format: zero,
      vat_percent: 0,
      vat_percent_format: zero,
    },
  };
}

function discountInfo(
  sub_amount: number,
  rate: DiscountRate | undefined,
  money: MoneyText,
): LineDiscountInfo {
  const inFull = rateInFull(rate);
  const discount_percent = amountOf(rate?.discount_value);
  // NaN, the sign of no rate, becomes 0 so that the amounts stay numbers. `is_full_pay` therefore
  // tests `inFull` and not this value.
  const discount_percent_full_pay = inFull || 0;
  const discount_amount = (sub_amount * discount_percent) / 100;
  const discount_amount_full_pay = (sub_amount * discount_percent_full_pay) / 100;
  return {
    discount_amount,
    discount_amount_format: money(discount_amount),
    discount_percent,
    discount_percent_format: money(discount_percent),
    is_full_pay: Number.isNaN(inFull) ? 0 : 1,
    discount_amount_full_pay,
    discount_amount_full_pay_format: money(discount_amount_full_pay),
    discount_percent_full_pay,
    discount_percent_full_pay_format: money(discount_percent_full_pay),
  };
}
