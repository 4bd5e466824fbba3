import { merchantDecimals, moneyText } from '../../core/text/money';
import { numberOf } from '../../core/text/numbers';
import type { Value } from '../../records/schemes';
import type { StoredDataSet } from '../../records/stored-data-set';
import type { OutletTerms } from './outlet-terms';

/** Turns a number into the text that screens and documents show; what is no number has none. */
export type MoneyText = (value: Value) => string;

/** All that decides a price, beside the product and its quantity. */
export interface PricingTerms {
  data: StoredDataSet;
  outlet: OutletTerms;
  /** The domestic trade that the visit has chosen; 0 is none. */
  domestic_trade_id: number;
  today: Date;
  /** Goes into each new line: "1" order, "0" sale; absent where the visit leaves no choice. */
  is_order?: string;
  money: MoneyText;
}

export function pricingTerms(terms: Omit<PricingTerms, 'money'>): PricingTerms {
  return { ...terms, money: moneyTextOf(terms.data) };
}

/** The money text in the merchant's decimals. Most amounts of a line are 0: that text is made once. */
export function moneyTextOf({ merchant_info }: StoredDataSet): MoneyText {
  const decimals = merchantDecimals(merchant_info?.digit_format_after_decimal);
  const zero = moneyText(0, decimals);
  return (value) => {
    if (value === 0) return zero;
    return Number.isNaN(numberOf(value)) ? '' : moneyText(value, decimals);
  };
}

/** How the merchant sets prices; only a number counts, and any other value means no schemes for prices. */
export function priceMode({ merchant_info }: StoredDataSet): 'by trade' | 'by outlet' | undefined {
  const mode = merchant_info?.is_price_scheme;
  return mode === 0 ? 'by trade' : mode === 1 ? 'by outlet' : undefined;
}
