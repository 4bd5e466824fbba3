import { merchantDecimals, moneyText } from '../text/money';
import { AppState } from './app-state';

/**
 * The money text of every amount on screens and documents, with the merchant's number of decimals. A
 * value with a longer fraction shows up to four, unless `keepDefault` is 1.
 */
export function format_number_money(
  value: number | string | null | undefined,
  keepDefault: 0 | 1 = 0,
): string {
  const setting = AppState.dataInfo?.merchant_info?.digit_format_after_decimal;
  return moneyText(value, merchantDecimals(setting), keepDefault);
}
