import { moneyTextOf, type MoneyText } from '../../records/money-text';
import type { StoredDataSet } from '../../records/stored-data-set';
import type { OutletTerms } from './outlet-terms';

/** All that decides a price, beside the product and its quantity. */
export interface PricingTerms {
  data: StoredDataSet;
  outlet: OutletTerms;
  /** The domestic trade that was chosen; 0 is none. */
  domestic_trade_id: number;
  /** A visit that is corrected goes on in its own day. Without a day schemes count whatever their dates. */
  today?: Date;
  /** Goes into each new line: "1" order, "0" sale; absent where the visit leaves no choice. */
  is_order?: string;
  money: MoneyText;
}

export function pricingTerms(terms: Omit<PricingTerms, 'money'>): PricingTerms {
  return { ...terms, money: moneyTextOf(terms.data) };
}

/** How the merchant sets prices; only a number counts, and any other value means no schemes for prices. */
export function priceMode({ merchant_info }: StoredDataSet): 'by trade' | 'by outlet' | undefined {
  const mode = merchant_info?.is_price_scheme;
  return mode === 0 ? 'by trade' : mode === 1 ? 'by outlet' : undefined;
}
