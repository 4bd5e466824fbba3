import { merchantDecimals, moneyText } from '../core/text/money';
import { numberOf } from '../core/text/numbers';
import type { Value } from './keyed';
import type { StoredDataSet } from './stored-data-set';

/** Turns a number into the text that screens and documents show; what is no number has none. */
export type MoneyText = (value: Value) => string;

/**
 * The money text in the merchant's decimals; a longer fraction shows more, unless `keepDefault` is 1. Most amounts
 * of a line are 0: that text is made once.
 */
export function moneyTextOf(
  { merchant_info }: Pick<StoredDataSet, 'merchant_info'>,
  keepDefault: 0 | 1 = 0,
): MoneyText {
  const decimals = merchantDecimals(merchant_info?.digit_format_after_decimal);
  const zero = moneyText(0, decimals);
  return (value) => {
    if (value === 0) return zero;
    const amount = numberOf(value);
    return Number.isNaN(amount) ? '' : moneyText(amount, decimals, keepDefault);
  };
}

/** The texts that are shown for some members, under their names. */
export type Formatted<Member extends string> = Record<`format_${Member}`, string>;

/** An empty member has an empty text. */
export function formatted<Member extends string>(
  record: Partial<Record<Member, unknown>>,
  members: readonly Member[],
  money: MoneyText,
): Formatted<Member> {
  const texts = members.map((member) => [`format_${member}`, money(record[member] as Value)]);
  return Object.fromEntries(texts) as Formatted<Member>;
}
