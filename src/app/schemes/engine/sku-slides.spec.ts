/*
 * Checks the rows that the slides show for the prices, offers and discounts of one product, from
 * its own schemes and from the sets that hold it. Records in their stored form go through
 * testTerms into a loader, which must add the formatted texts and pick the right tiers and sets.
 * Base units and single items come back in separate lists, and discounts with a rate for payment
 * in full are listed a second time.
 */
import { describe, expect, it } from 'vitest';

import type { DiscountTier, PriceTier } from '../../records/schemes';
import type { StoredDataSet } from '../../records/stored-data-set';
import { load_discount_scheme, load_discount_scheme_cross } from './discount-slides';
import { load_offer_scheme, load_offer_scheme_cross_sku } from './offer-slides';
import { load_price_scheme, load_price_scheme_cross_sku } from './price-slides';
import { currentDates, mug, offer, product, scheme, testTerms } from './testing';

const beer = product('12');
const ids = (rows: readonly { id: unknown }[]) => rows.map(({ id }) => id);

describe('price slides', () => {
  const tier = (id: string, qty_from: string, qty_to: string, price: string): PriceTier => ({
    id,
    qty_from,
    qty_to,
    price,
  });
  // Tier 'c' has no upper bound, and 'b' carries a price of a single item that must not show up
  // among the prices of single items.
  const data: StoredDataSet = {
    merchant_info: { is_price_scheme: 1 },
    list_price_scheme: scheme({
      ...currentDates,
      list_items: {
        _12: {
          list_price: [
            tier('a', '1', '9', '9.80'),
            // No line gets such a price of a single item.
            Object.assign(tier('b', '10', '49', '9.50'), { ea_price: '0.39' }),
            tier('c', '50', '', '9.00'),
          ],
          list_ea_price: [tier('d', '100', '999', '0.38')],
        },
      },
    }),
  };

  // Bounds and prices must come out with two decimals, so '1' reads '1.00'. The empty end of 'c'
  // has to give undefined rather than a text such as '0.00' or 'NaN'.
  it('lists the tiers as they read', () => {
    const { list_price_scheme, ...rest } = load_price_scheme(testTerms(data), beer);
    expect(
      list_price_scheme.map((row) => [row.from_qty_formate, row.to_qty_formate, row.price_format]),
    ).toEqual([
      ['1.00', '9.00', '9.80'],
      ['10.00', '49.00', '9.50'],
      ['50.00', undefined, '9.00'],
    ]);
    // Just 'd' may be here: the ea_price of 'b' makes no row of its own.
    expect(rest.list_ea_price_scheme.map((row) => [row.id, row.price_format])).toEqual([
      ['d', '0.38'],
    ]);
    // The end of the scheme comes from date_end of currentDates, in the same notation.
    expect(rest.date_price_scheme_to).toBe('31-01-2024');
  });

  it('lists the sets that hold the product, each unit with its own tiers', () => {
    // Both sets hold 13, but 12 is in A alone. The ids are numbers, while the product is asked for
    // as the text '12'.
    const list_items = {
      _mA: {
        _12: { id: 12, price_scheme_cross_id: 'A' },
        _13: { id: 13, price_scheme_cross_id: 'A' },
      },
      _mB: { _13: { id: 13, price_scheme_cross_id: 'B' } },
    };
    const cross = load_price_scheme_cross_sku(
      testTerms({
        ...data,
        list_price_scheme_cross_sku: scheme({
          list_items,
          list_price: { _mA: [tier('p', '5', '9', '9.10')], _mB: [] },
          list_ea_price: { _mB: [] },
        }),
      }),
      '12',
    );
    // The row names all products of the set, 13 included, so that a reader sees what counts
    // together. The formatted fields have other names here than in the product's own prices:
    // qty_from_f, not from_qty_formate.
    expect(cross.list_price_scheme_cross).toEqual([
      {
        id: 'A',
        items: Object.values(list_items._mA),
        prices: [
          expect.objectContaining({ qty_from_f: '5.00', qty_to_f: '9.00', price_f: '9.10' }),
        ],
      },
    ]);
    // The one entry for single items belongs to B, which does not hold 12 and has no tiers either.
    expect(cross.list_ea_price_scheme_cross).toEqual([]);
  });
});

describe('offer slides', () => {
  it('list the tiers with their free goods', () => {
    const list_items = {
      _12: {
        unit: 'Case',
        list_gratis: { _1: offer('1', 10, 19) },
        list_gratis_ea: { _2: offer('2', 24, 99) },
      },
    };
    const terms = testTerms({ gratis_promotion_item: scheme({ list_items }) });
    // Each free item keeps its stored fields and gains qty_f beside them, '2' becoming '2.00'.
    // toMatchObject passes over further fields, but an array must have just as many entries as
    // expected.
    expect(load_offer_scheme(terms, '12')).toMatchObject({
      gratis_item_unit: 'Case',
      list_gratis: [{ id: '1', list: [{ ...mug, qty_f: '2.00' }] }],
      list_gratis_ea: [{ id: '2' }],
    });
  });

  // Unlike the prices, an offer keeps a set that has no tiers: A appears with an empty gratis
  // because B has some in the base unit. Without tiers for single items in the scheme, that list
  // stays empty.
  it('list a set also in a unit in which only others have tiers', () => {
    const list_items = {
      _mA: { _12: { id: '12', merge_id: 'A' } },
      _mB: { _13: { id: '13', merge_id: 'B' } },
    };
    const list_gratis = { _mB: [offer('1', 1, 9)] };
    const terms = testTerms({ gratis_promotion_cross_sku: scheme({ list_items, list_gratis }) });
    expect(load_offer_scheme_cross_sku(terms, '12')).toMatchObject({
      list_gratis_cross_sku: [{ id: 'A', items: [{ id: '12' }], gratis: [] }],
      list_gratis_ea_cross_sku: [],
    });
  });
});

describe('discount slides', () => {
  const tier = (id: string, more: Partial<DiscountTier> = {}): DiscountTier => ({
    id,
    value_from: '10',
    value_to: '99',
    is_by_qty: '1',
    discount_value: '5',
    ...more,
  });
  // Spread into a tier, this adds a second rate; the usual 5 stays beside it.
  const fullPay = { is_full_pay: '1', discount_value_full_pay: '7' };

  // The mark is_full_pay is not enough: 'd' has it with an empty rate and must not be listed
  // again.
  it('list the tiers with a rate for payment in full once more', () => {
    const without = { is_full_pay: '1', discount_value_full_pay: '' };
    const tiers = [tier('a'), tier('b', fullPay), tier('d', without)];
    const terms = testTerms({
      list_product_discount_scheme: scheme({
        list: { _12: { list: tiers, list_ea: [tier('c')] } },
      }),
    });
    const slides = load_discount_scheme(terms, '12');
    expect(ids(slides.list_discount_scheme)).toEqual(['a', 'b', 'd']);
    // The second list repeats the row as it stands in the first, with both rates, so a change to
    // the row has to reach both lists.
    expect(slides.list_discount_scheme_full_pay).toEqual([slides.list_discount_scheme[1]]);
    expect(slides.list_discount_scheme_full_pay[0]).toMatchObject({
      value_from_formate: '10.00',
      discount_value_formate: '5.00',
      discount_value_full_pay_formate: '7.00',
    });
    expect(ids(slides.list_discount_scheme_ea)).toEqual(['c']);
    expect(slides.list_discount_scheme_ea_full_pay).toEqual([]);
  });

  it('list each set of the product once, and only where it has tiers', () => {
    // Sets 1 and 2 share these products. Their ids are numbers, though the product is given as a
    // text.
    const list_item = { _12: { id: 12 }, _13: { id: 13 } };
    const terms = testTerms({
      list_product_discount_scheme_cross: scheme({
        list: {
          _1: {
            id: '1',
            list_item,
            list_discount: [tier('a'), tier('b', fullPay)],
            list_discount_ea: [],
          },
          _2: { id: '2', list_item, list_discount_ea: [tier('c'), tier('d'), tier('e')] },
          _3: { id: '3', list_item: { _13: { id: 13 } }, list_discount: [tier('f')] },
        },
      }),
    });
    const slides = load_discount_scheme_cross(terms, '12');
    // Puts the id of the set before those of its tiers. A set that came once per tier would show
    // as several rows, so set 2 with its three tiers must give exactly one.
    const shown = (rows: typeof slides.list_discount_scheme_cross) =>
      rows.map((row) => [row.id, ...ids(row._list_discounts)]);
    expect(shown(slides.list_discount_scheme_cross)).toEqual([['1', 'a', 'b']]);
    expect(shown(slides.list_discount_scheme_cross_full_pay)).toEqual([['1', 'b']]);
    expect(shown(slides.list_discount_scheme_ea_cross)).toEqual([['2', 'c', 'd', 'e']]);
    // None of the tiers of set 2 has a rate for payment in full, so the set is left out instead of
    // standing there empty.
    expect(shown(slides.list_discount_scheme_ea_cross_full_pay)).toEqual([]);
  });
});
