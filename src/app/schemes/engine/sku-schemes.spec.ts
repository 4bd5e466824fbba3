/*
 * Checks which tiers and sets the loaders of sku-schemes list for one product, with base units and
 * single items kept apart. Small scheme records go through testTerms into a loader, and the ids
 * that come back show what was listed and what was left out. Prices and discounts drop a set
 * without tiers, while offers can keep it.
 */
import { describe, expect, it } from 'vitest';

import type { DiscountTier, PriceTier } from '../../records/schemes';
import type { StoredDataSet } from '../../records/stored-data-set';
import { load_offer_scheme, load_price_scheme, skuSchemes } from './sku-schemes';
import { currentDates, offer, product, scheme, testTerms } from './testing';

const beer = product('12');
const ids = (rows: readonly { id: unknown }[]) => rows.map(({ id }) => id);

describe('the prices of a product', () => {
  // The bounds are the same throughout, as these loaders list tiers without asking for a quantity.
  const tier = (id: string): PriceTier => ({ id, qty_from: '1', qty_to: '9', price: '9.80' });
  const data: StoredDataSet = {
    merchant_info: { is_price_scheme: 1 },
    list_price_scheme: scheme({
      ...currentDates,
      list_items: {
        _12: {
          // No line gets such a price of a single item.
          list_price: [tier('a'), Object.assign(tier('b'), { ea_price: '0.39' })],
          list_ea_price: [tier('c')],
        },
      },
    }),
  };

  // Product 12 is in set A alone and 13 in both, so B must not turn up for 12.
  const list_items = {
    _mA: {
      _12: { id: 12, price_scheme_cross_id: 'A' },
      _13: { id: 13, price_scheme_cross_id: 'A' },
    },
    _mB: { _13: { id: 13, price_scheme_cross_id: 'B' } },
  };

  it('are those of its own and of the sets that hold it, each unit with its tiers', () => {
    const terms = testTerms({
      ...data,
      list_price_scheme_cross_sku: scheme({
        list_items,
        list_price: { _mA: [tier('p')], _mB: [] },
        list_ea_price: { _mB: [] },
      }),
    });
    const price = load_price_scheme(terms, beer);
    expect([ids(price.own), ids(price.ownSingles)]).toEqual([['a', 'b'], ['c']]);
    // The loader hands on the whole scheme records as dates, hence toMatchObject. The record of
    // the sets has no dates and is still used.
    expect(price.dates).toMatchObject({ own: currentDates, sets: {} });
    const products = Object.values(list_items._mA);
    expect(price.sets).toEqual([{ id: 'A', products, tiers: [tier('p')] }]);
    // Set A holds the product but has no prices for single items, so it is dropped here.
    expect(price.setsSingles).toEqual([]);
  });
});

// The tiers of B are enough for A to be listed with an empty list of its own. For single items the
// scheme has no tiers at all, so nothing is listed there.
it('an offer for a set is listed also in a unit in which only others have tiers', () => {
  const list_items = {
    _mA: { _12: { id: '12', merge_id: 'A' } },
    _mB: { _13: { id: '13', merge_id: 'B' } },
  };
  const list_gratis = { _mB: [offer('1', 1, 9)] };
  const terms = testTerms({ gratis_promotion_cross_sku: scheme({ list_items, list_gratis }) });
  expect(load_offer_scheme(terms, '12')).toMatchObject({
    sets: [{ id: 'A', products: [{ id: '12' }], tiers: [] }],
    setsSingles: [],
  });
});

describe('the discounts of a product', () => {
  const tier = (id: string, more: Partial<DiscountTier> = {}): DiscountTier => ({
    id,
    value_from: '10',
    value_to: '99',
    is_by_qty: '1',
    discount_value: '5',
    ...more,
  });
  const fullPay = { is_full_pay: '1', discount_value_full_pay: '7' };

  // 'd' is marked for payment in full but has an empty rate, so it stays among the usual tiers and
  // is missing from the second list. 'c' lacks such a rate too, which leaves the single items
  // empty there.
  it('are listed once more where they have a rate for payment in full', () => {
    const noRate = { is_full_pay: '1', discount_value_full_pay: '' };
    const list = [tier('a'), tier('b', fullPay), tier('d', noRate)];
    const terms = testTerms({
      list_product_discount_scheme: scheme({ list: { _12: { list, list_ea: [tier('c')] } } }),
    });
    const { discount, discountInFull } = skuSchemes(terms, beer);
    expect([ids(discount.own), ids(discount.ownSingles)]).toEqual([['a', 'b', 'd'], ['c']]);
    expect([ids(discountInFull.own), ids(discountInFull.ownSingles)]).toEqual([['b'], []]);
  });

  it('list each set once, and only where it has tiers', () => {
    // The ids are numbers here while the product's is a text; the loader compares both as texts.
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
    const { discount, discountInFull } = skuSchemes(terms, beer);
    const shown = (sets: typeof discount.sets) => sets.map(({ id, tiers }) => [id, ...ids(tiers)]);
    // Set 3 does not hold the product, and set 2 has tiers for single items alone.
    expect(shown(discount.sets)).toEqual([['1', 'a', 'b']]);
    expect(shown(discountInFull.sets)).toEqual([['1', 'b']]);
    expect(shown(discount.setsSingles)).toEqual([['2', 'c', 'd', 'e']]);
    // Tiers without the rate are filtered out first, then sets left without tiers: set 2 loses all
    // three and goes with them.
    expect(shown(discountInFull.setsSingles)).toEqual([]);
  });
});
