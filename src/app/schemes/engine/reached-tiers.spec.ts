/*
 * Holds the tiers that reachedTiers names for a quantity against the line that calculate_sale then
 * makes on the same terms, so that the dialog cannot promise something else than the order gets.
 * The last case starts from an order that has a line already and asks again once the schemes have
 * ended.
 */
import { expect, it } from 'vitest';

import type { DiscountTier, PriceTier } from '../../records/schemes';
import type { StoredDataSet } from '../../records/stored-data-set';
import { lineOf } from '../../records/visit-order';
import { calculate_sale } from './order-changes';
import { reachedTiers } from './reached-tiers';
import { noOrder, offer, pastDates, product, scheme, testTerms } from './testing';

const cases = product('12');
const cans = { ...cases, is_EA: 1 };

/**
 * The upper bound stays empty, yet the tier must be reached from its lower bound on: 10 cases
 * still get '1-'.
 */
const price = (id: string, qty_from: string, price: string): PriceTier => ({
  id,
  qty_from,
  qty_to: '',
  price,
});
const discount = (id: string, from: number, more: Partial<DiscountTier>): DiscountTier => ({
  id,
  value_from: from,
  value_to: 9999,
  discount_value: '5',
  ...more,
});
/** Prices without an end, discounts by amount and by quantity, and an offer whose last tier gives nothing. */
const data = (dates = {}): StoredDataSet => ({
  merchant_info: { is_price_scheme: 1 },
  list_price_scheme: scheme({
    ...dates,
    list_items: {
      _12: {
        list_price: [price('1-', '1', '9'), price('50-', '50', '8')],
        list_ea_price: [price('48-', '48', '0.4')],
      },
    },
  }),
  gratis_promotion_item: scheme({
    is_date: '0',
    ...dates,
    list_items: {
      _12: { list_gratis: [offer('10-', 10, 49), { ...offer('50-', 50, 99), list: {} }] },
    },
  }),
  list_product_discount_scheme: scheme({
    ...dates,
    list: {
      _12: {
        list: [
          discount('$90-', 90, { is_by_amount: '1' }),
          discount('60-', 60, { is_by_qty: '1' }),
        ],
      },
    },
  }),
});

// The marked tiers stand in the order price, offer, discount. 10 cases at 9 come to 90 and just
// reach '$90-'; 60 cases reach both discounts, and the later one in the list wins. From 50 cases
// on no offer is marked, as the list of that tier is empty.
it.each([
  ['a case', 1, cases, ['1-']],
  ['10 cases', 10, cases, ['1-', '10-', '$90-']],
  ['50 cases', 50, cases, ['50-', '$90-']],
  ['60 cases', 60, cases, ['50-', '60-']],
  ['24 cans', 24, cans, []],
  ['48 cans', 48, cans, ['48-']],
])(
  '%s: the dialog names the price and marks the tiers that the line gets',
  (_, quantity, item, marked) => {
    const terms = testTerms(data());
    const { price, tiers } = reachedTiers(noOrder, terms, quantity, item);
    expect([tiers.price, tiers.offer, tiers.discount].filter(Boolean)).toEqual(marked);

    const order = calculate_sale(noOrder, terms, quantity, item);
    const line = lineOf(order, '12')!;
    expect(price).toBe(line.price);
    expect(tiers.price).toBe(line.id_price_scheme);
    expect(tiers.offer).toBe(order.gratis_item_list['_12']?.id_gratis);
    expect(tiers.discount ? 1 : 0).toBe(line.is_discount);
  },
);

// For 10 the line is found and keeps its 9, but no price is marked, as the ended schemes no longer
// give it. For 11 no line fits, so the product's own 10 returns. Keys that are undefined do not
// count in toEqual.
it('a line keeps what was agreed until its quantity changes, also after the schemes have ended', () => {
  const order = calculate_sale(noOrder, testTerms(data()), 10, cases);
  const ended = testTerms(data(pastDates));
  expect(reachedTiers(order, ended, 10, cases)).toEqual({ price: '9', tiers: { offer: '10-' } });
  expect(reachedTiers(order, ended, 11, cases)).toEqual({ price: '10', tiers: { price: '' } });
});
