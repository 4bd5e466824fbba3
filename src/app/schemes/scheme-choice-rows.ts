/*
 * Turns the sets that compete into rows for the choice dialog. The first list found on a set,
 * looked for as price, offer and discount in that order, decides which function makes its row from
 * the first tier of that list. The formatted texts go two ways: into `from`, `to` and `gives` for
 * display, and into a copy of the set, so that they travel with the pick.
 */
import type { MoneyText } from '../records/money-text';
import type { DiscountTier, OfferTier, PriceTier } from '../records/schemes';
import type { CrossSkuChoice } from './engine/cross-sku-choice';
import { discountUnit, freeItemRows } from './tier-texts';

/**
 * A formatted number and what stands beside it: a unit, a currency, '%' or the name of a free
 * item.
 */
interface Shown {
  value: string;
  note: string;
}

/** One of the competing sets as the user sees it: what its tier asks for and what it gives. */
export interface ChoiceRow {
  /** The set as the dialog gives it back: the texts of its tier stay in it. */
  choice: CrossSkuChoice;
  from: Shown;
  to: Shown;
  gives: Shown[];
}

/**
 * `flatMap` takes a single row as it is and lets `[]` vanish, so a set without any of the three
 * lists gets no row.
 */
export function choiceRows(
  data: readonly CrossSkuChoice[],
  currency: string,
  money: MoneyText,
): ChoiceRow[] {
  // One unit stands for all rows: that of the last ordered line.
  const unit = data.at(-1)?.list_item.at(-1)?.unit ?? '';
  return data.flatMap((choice) => {
    if (choice.list_price) return priceRow(choice, choice.list_price[0], currency, unit, money);
    if (choice.list_offer) return offerRow(choice, choice.list_offer[0], unit, money);
    if (!choice.list_discount) return [];
    return discountRow(choice, choice.list_discount[0], currency, unit, money);
  });
}

function priceRow(
  choice: CrossSkuChoice,
  tier: PriceTier,
  currency: string,
  unit: string,
  money: MoneyText,
): ChoiceRow {
  // A price tier may lack its bounds; an empty text is then formatted in their place.
  const qty_from_f = money(tier.qty_from ?? '');
  const qty_to_f = money(tier.qty_to ?? '');
  const price_f = money(tier.price);
  const shown = { ...tier, qty_from_f, qty_to_f, price_f };
  return {
    choice: { ...choice, list_price: [shown] },
    from: { value: qty_from_f, note: unit },
    to: { value: qty_to_f, note: unit },
    gives: [{ value: price_f, note: currency }],
  };
}

function offerRow(
  choice: CrossSkuChoice,
  tier: OfferTier,
  unit: string,
  money: MoneyText,
): ChoiceRow {
  const qty_from_f = money(tier.qty_from);
  const qty_to_f = money(tier.qty_to);
  // The collection of free items becomes an array here, also in the set that is given back.
  const list = freeItemRows(tier.list, money);
  const shown = { ...tier, qty_from_f, qty_to_f, list };
  return {
    choice: { ...choice, list_offer: [shown] },
    from: { value: qty_from_f, note: unit },
    to: { value: qty_to_f, note: unit },
    gives: list.map(({ qty_f, name }) => ({ value: qty_f, note: name })),
  };
}

function discountRow(
  choice: CrossSkuChoice,
  tier: DiscountTier,
  currency: string,
  unit: string,
  money: MoneyText,
): ChoiceRow {
  const value_from_format = money(tier.value_from);
  const value_to_format = money(tier.value_to);
  const discount_value_format = money(tier.discount_value);
  const shown = { ...tier, value_from_format, value_to_format, discount_value_format };
  // Both bounds share one note: 'USD' for a discount by amount, the unit for one by quantity.
  const bound = { note: discountUnit(tier, currency, unit) };
  return {
    choice: { ...choice, list_discount: [shown] },
    from: { value: value_from_format, ...bound },
    to: { value: value_to_format, ...bound },
    gives: [{ value: discount_value_format, note: '%' }],
  };
}
