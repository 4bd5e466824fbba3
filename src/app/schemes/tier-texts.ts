/*
 * Holds the wording that the choice rows and the slides share for free items and for the bounds of
 * discounts.
 */
import { isLooselyOne } from '../records/flags';
import { type Collection, valuesOf } from '../records/keyed';
import type { MoneyText } from '../records/money-text';
import type { DiscountTier, FreeItem } from '../records/schemes';

export interface FreeItemRow extends FreeItem {
  qty_f: string;
}

export function freeItemRows(
  items: Collection<FreeItem> | undefined,
  money: MoneyText,
): FreeItemRow[] {
  // The items are copied, so the stored records do not get the text.
  return valuesOf(items).map((item) => ({ ...item, qty_f: money(item.qty) }));
}

/** What the bounds of a discount are counted in. */
export function discountUnit(
  { is_by_amount, is_by_qty }: DiscountTier,
  currency: string,
  unit: string,
): string {
  // By amount gives 'USD', by quantity 'Keg', both 'USD Keg' and neither an empty text.
  return [isLooselyOne(is_by_amount) && currency, isLooselyOne(is_by_qty) && unit]
    .filter(Boolean)
    .join(' ');
}
