import type { LabelTable } from '../core/labels/label-table';
import type { AmountRow } from '../core/ui/amount-rows';
import type { MoneyText } from '../records/money-text';
import type { StoredDataSet } from '../records/stored-data-set';

/** How amounts are shown and named. */
export interface AmountTerms {
  value_label: LabelTable;
  data: StoredDataSet;
  money: MoneyText;
}

/**
 * The exchange rate, where the merchant has a local currency, and a total in it. Orders tell the currency by its
 * name, visits by its code.
 */
export function localRows(
  { value_label, data, money }: AmountTerms,
  exchange_rate: number,
  total: string | false,
  named: 'local_currency_code' | 'local_currency_name' = 'local_currency_code',
): AmountRow[] {
  const { local_currency_symbol: symbol = '', [named]: currency = '' } = data.merchant_info ?? {};
  const rows = [
    exchange_rate > 0 &&
      symbol && { caption: value_label.exchange_rate, value: symbol + money(exchange_rate) },
    total && { caption: value_label.total_in, note: currency.toUpperCase(), value: symbol + total },
  ];
  return rows.flatMap((row) => row || []);
}
