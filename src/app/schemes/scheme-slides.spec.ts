/*
 * Follows one product through `skuSchemes` and `schemeSlides` and compares the slides, written out
 * as one line of text each. The data set holds offers, prices and discounts, for the product
 * itself and for a set that it belongs to, and each of them once for cases and once for single
 * items. The two runs differ in `is_EA` and the unit, and so show that the right half of the data
 * is taken.
 */
import { expect, it } from 'vitest';

import { english } from '../core/labels/english';
import type { StoredDataSet } from '../records/stored-data-set';
import { currentDates, offer, product, scheme, testTerms } from './engine/testing';
import { skuSchemes } from './engine/sku-schemes';
import { schemeSlides, type SlideTier } from './scheme-slides';

/** Each list of tiers begins at a number of its own. */
const price = (from: number) => [{ id: from, qty_from: from, qty_to: 99, price: from / 10 }];
/**
 * `more` is spread last and so replaces the flags above it. The product's own discount for cases
 * uses this to count by amount, and its bounds therefore read in USD.
 */
const discount = (from: number, more: object = {}) => [
  {
    id: from,
    value_from: from,
    value_to: 99,
    is_by_qty: '1',
    discount_value: 1,
    is_full_pay: '1',
    discount_value_full_pay: 2,
    ...more,
  },
];
/**
 * The bounds come with ready texts, which the product's own offer shows as they are: '11', where
 * the offer of the set formats its number to '12.00'.
 */
const offers = (from: number) => [
  { ...offer(`${from}`, from, 99), qty_from_formate: `${from}`, qty_to_formate: '99' },
];
/**
 * Puts product 12 into set A; which member names the set differs between offers and prices, so it
 * is passed in.
 */
const inSet = (member: string) => ({ _mA: { _12: { id: '12', code: 'P12', [member]: 'A' } } });

/**
 * The tiers begin at 11 to 16 for cases and at 21 to 26 for single items, so a number in a failed
 * line tells which list it came from.
 */
const data = {
  merchant_info: { is_price_scheme: 1 },
  gratis_promotion_item: scheme({
    list_items: { _12: { unit: 'Box', list_gratis: offers(11), list_gratis_ea: offers(21) } },
  }),
  gratis_promotion_cross_sku: scheme({
    list_items: inSet('merge_id'),
    list_gratis: { _mA: offers(12) },
    list_gratis_ea: { _mA: offers(22) },
  }),
  list_price_scheme: scheme({
    ...currentDates,
    list_items: { _12: { list_price: price(13), list_ea_price: price(23) } },
  }),
  list_price_scheme_cross_sku: scheme({
    list_items: inSet('price_scheme_cross_id'),
    list_price: { _mA: price(14) },
    list_ea_price: { _mA: price(24) },
  }),
  list_product_discount_scheme: scheme({
    date_end: '31-01-2024',
    list: {
      _12: { list: discount(15, { is_by_amount: '1', is_by_qty: '0' }), list_ea: discount(25) },
    },
  }),
  list_product_discount_scheme_cross: scheme({
    list: {
      _A: {
        id: 'A',
        list_item: [{ id: '12', code: 'P12' }],
        list_discount: discount(16),
        list_discount_ea: discount(26),
      },
    },
  }),
} as unknown as StoredDataSet;

// The lines stand in the order of display: offers, prices, the product's own discounts, then those
// of the set. A price from 13 gives 13 / 10, thus '1.30 USD'. The own offer for cases reads in
// Box, the unit stored with it, and not in Case.
it.each([
  [
    { is_EA: 0, unit: 'Case' },
    [
      'Offer Scheme | 11 Box 99 Box 2.00 Mug',
      'Offer Scheme Cross | P12 12.00 Case 99.00 Case 2.00 Mug',
      'Price Scheme 01-01-2024 TO 31-01-2024 | 13.00 Case 99.00 Case 1.30 USD',
      'Price Scheme Cross | P12 14.00 Case 99.00 Case 1.40 USD',
      'Discount Scheme TO 31-01-2024 | 15.00 USD 99.00 USD 1.00 %',
      'Discount Scheme Fully Payment TO 31-01-2024 | 15.00 USD 99.00 USD 2.00 %',
      'Discount Scheme Cross | P12 16.00 Case 99.00 Case 1.00 %',
      'Discount Cross Fully Payment | P12 16.00 Case 99.00 Case 2.00 %',
    ],
  ],
  [
    { is_EA: 1, unit: 'Can' },
    [
      'EA Offer Scheme | 21 Can 99 Can 2.00 Mug',
      'EA Offer Scheme CROSS | P12 22.00 Can 99.00 Can 2.00 Mug',
      'EA Price Scheme 01-01-2024 TO 31-01-2024 | 23.00 Can 99.00 Can 2.30 USD',
      'EA Price Scheme Cross | P12 24.00 Can 99.00 Can 2.40 USD',
      'EA DISCOUNT SCHEME TO 31-01-2024 | 25.00 Can 99.00 Can 1.00 %',
      'EA DISCOUNT SCHEME FULLY PAYMENT TO 31-01-2024 | 25.00 Can 99.00 Can 2.00 %',
      'EA Discount Scheme Cross | P12 26.00 Can 99.00 Can 1.00 %',
      'EA Discount Cross Fully Payment | P12 26.00 Can 99.00 Can 2.00 %',
    ],
  ],
])('lists the schemes of a product counted in %j', (counted, slides) => {
  const beer = product('12');
  const terms = testTerms(data);
  const schemes = skuSchemes(terms, beer);
  const texts = { value_label: english, money: terms.money, currency: 'USD', ...counted };
  const tierText = ({ from, to, gives }: SlideTier) =>
    [from, to, ...gives].map(({ value, note }) => `${value} ${note}`).join(' ');
  // A slide has either tiers or sets, so the other one defaults to an empty list. Dropping empty
  // parts keeps a slide without dates from leaving a double space.
  expect(
    schemeSlides(schemes, texts).map(({ title, dates, tiers = [], sets = [] }) =>
      [
        ...[title, dates, '|'],
        ...tiers.map(tierText),
        ...sets.flatMap((set) => [set.products[0].code, ...set.tiers.map(tierText)]),
      ]
        .filter(Boolean)
        .join(' '),
    ),
  ).toEqual(slides);
});
