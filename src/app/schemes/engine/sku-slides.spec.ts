import { describe, expect, it } from 'vitest';

import type { DiscountTier, OfferScheme, PriceTier } from '../../records/schemes';
import type { StoredDataSet } from '../../records/stored-data-set';
import {
  load_discount_scheme,
  load_discount_scheme_cross,
  reachedDiscountRow,
} from './discount-slides';
import { load_offer_scheme, load_offer_scheme_cross_sku, reachedOfferRow } from './offer-slides';
import { calculate_sale } from './order-changes';
import { load_price_scheme, load_price_scheme_cross_sku, reachedPriceRow } from './price-slides';
import {
  currentDates,
  mug,
  noOrder,
  offer,
  pastDates,
  product,
  scheme,
  testTerms,
  today,
} from './testing';

const beer = product('12');
const cans = { ...beer, is_EA: 1 };
const ids = (rows: readonly { id: unknown }[]) => rows.map(({ id }) => id);

describe('price slides', () => {
  const tier = (id: string, qty_from: string, qty_to: string, price: string): PriceTier => ({
    id,
    qty_from,
    qty_to,
    price,
  });
  const data = (dates = currentDates): StoredDataSet => ({
    merchant_info: { is_price_scheme: 1 },
    list_price_scheme: scheme({
      ...dates,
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
  });
  const terms = testTerms(data());
  const slides = load_price_scheme(terms, noOrder, beer);

  it('lists the tiers as they read, and marks the one that the order has', () => {
    const order = calculate_sale(noOrder, terms, 12, beer);
    const { list_price_scheme, ...rest } = load_price_scheme(terms, order, beer);
    expect(
      list_price_scheme.map((row) => [
        row.from_qty_formate,
        row.to_qty_formate,
        row.price_format,
        row.checked,
      ]),
    ).toEqual([
      ['1.00', '9.00', '9.80', 1],
      ['10.00', '49.00', '9.50', 2],
      ['50.00', undefined, '9.00', 1],
    ]);
    expect(rest.list_ea_price_scheme.map((row) => [row.id, row.price_format])).toEqual([
      ['d', '0.38'],
    ]);
    expect(rest.date_price_scheme_to).toBe('31-01-2024');
  });

  it.each([
    ['a tier', beer, '12', { price: 9.5, id: 'b' }],
    ['above all tiers with two ends', beer, '60', { price: 9.5, id: 'b' }],
    ['below all tiers', beer, '0.5', { price: 10, id: undefined }],
    ['no quantity', beer, '', { price: 10, id: undefined }],
    ['single items in a tier', cans, '100', { price: 0.38, id: 'd' }],
    ['single items below all tiers', cans, '12', { price: 0.4167, id: undefined }],
  ])('shows the price of %s', (_, item, quantity, { price, id }) => {
    const reached = reachedPriceRow(slides, today, quantity, item);
    expect(reached?.price).toBe(price);
    expect(reached?.tier?.id).toBe(id);
  });

  it('leaves the shown price alone after the last day and without tiers', () => {
    const ended = load_price_scheme(testTerms(data(pastDates)), noOrder, beer);
    expect(ended.list_price_scheme).toHaveLength(3);
    expect(reachedPriceRow(ended, today, '12', beer)).toBeUndefined();
    const none = load_price_scheme(
      testTerms({ merchant_info: { is_price_scheme: 0 } }),
      noOrder,
      beer,
    );
    expect(reachedPriceRow(none, today, '12', beer)).toBeUndefined();
  });

  it('lists the sets that hold the product, each unit with its own tiers', () => {
    const list_items = {
      _mA: {
        _12: { id: 12, price_scheme_cross_id: 'A' },
        _13: { id: 13, price_scheme_cross_id: 'A' },
      },
      _mB: { _13: { id: 13, price_scheme_cross_id: 'B' } },
    };
    const cross = load_price_scheme_cross_sku(
      testTerms({
        ...data(),
        list_price_scheme_cross_sku: scheme({
          list_items,
          list_price: { _mA: [tier('p', '5', '9', '9.10')], _mB: [] },
          list_ea_price: { _mB: [] },
        }),
      }),
      '12',
    );
    expect(cross.list_price_scheme_cross).toEqual([
      {
        id: 'A',
        items: Object.values(list_items._mA),
        prices: [
          expect.objectContaining({ qty_from_f: '5.00', qty_to_f: '9.00', price_f: '9.10' }),
        ],
      },
    ]);
    expect(cross.list_ea_price_scheme_cross).toEqual([]);
  });
});

describe('offer slides', () => {
  const offers = (more: Partial<OfferScheme>) =>
    testTerms({
      gratis_promotion_item: scheme({
        ...pastDates,
        ...more,
        list_items: {
          _12: {
            unit: 'Case',
            list_gratis: { _1: offer('1', 10, 19) },
            list_gratis_ea: { _2: offer('2', 24, 99) },
          },
        },
      }),
    });

  it.each([
    ['0', 0, '10', '1'],
    ['0', 1, '24', '2'],
    ['0', 0, '9', undefined],
    // Only then the dialog looks at the dates, which are over.
    ['1', 0, '10', undefined],
  ])('with is_date "%s" and is_EA %d mark for %s the tier %s', (is_date, is_EA, quantity, id) => {
    const slides = load_offer_scheme(offers({ is_date }), noOrder, '12');
    expect(reachedOfferRow(slides, today, quantity, is_EA)?.id).toBe(id);
  });

  it('mark the tier that the order has won', () => {
    const terms = offers(currentDates);
    const order = calculate_sale(noOrder, terms, 10, beer);
    expect(load_offer_scheme(terms, order, '12')).toMatchObject({
      gratis_item_unit: 'Case',
      list_gratis: [{ id: '1', checked: 2, list: [{ ...mug, qty_f: '2.00' }] }],
      list_gratis_ea: [{ id: '2', checked: 1 }],
    });
  });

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
  const fullPay = { is_full_pay: '1', discount_value_full_pay: '7' };

  it('list the tiers with a rate for payment in full once more', () => {
    const tiers = [tier('a'), tier('b', fullPay)];
    const terms = testTerms({
      list_product_discount_scheme: scheme({
        list: { _12: { list: tiers, list_ea: [tier('c')] } },
      }),
    });
    const slides = load_discount_scheme(terms, '12');
    expect(ids(slides.list_discount_scheme)).toEqual(['a', 'b']);
    expect(slides.list_discount_scheme_full_pay).toEqual([slides.list_discount_scheme[1]]);
    expect(slides.list_discount_scheme_full_pay[0]).toMatchObject({
      value_from_formate: '10.00',
      discount_value_formate: '5.00',
      discount_value_full_pay_formate: '7.00',
    });
    expect(ids(slides.list_discount_scheme_ea)).toEqual(['c']);
    expect(slides.list_discount_scheme_ea_full_pay).toEqual([]);
  });

  it.each([
    ['4', '2.5', 0, 'amount'],
    ['3', '2.5', 0, undefined],
    ['10', '0.5', 0, 'quantity'],
    ['10', '0.5', 1, undefined],
  ])('mark for %s at %s, is_EA %d, the tier by %s', (quantity, price, is_EA, id) => {
    const tiers = [tier('amount', { is_by_qty: '0', is_by_amount: '1' }), tier('quantity')];
    const list = { _12: { list: tiers } };
    const slides = load_discount_scheme(
      testTerms({ list_product_discount_scheme: scheme({ ...currentDates, list }) }),
      '12',
    );
    expect(reachedDiscountRow(slides, today, quantity, price, is_EA)?.id).toBe(id);
  });

  it('list each set of the product once, and only where it has tiers', () => {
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
    const shown = (rows: typeof slides.list_discount_scheme_cross) =>
      rows.map((row) => [row.id, ...ids(row._list_discounts)]);
    expect(shown(slides.list_discount_scheme_cross)).toEqual([['1', 'a', 'b']]);
    expect(shown(slides.list_discount_scheme_cross_full_pay)).toEqual([['1', 'b']]);
    expect(shown(slides.list_discount_scheme_ea_cross)).toEqual([['2', 'c', 'd', 'e']]);
    expect(shown(slides.list_discount_scheme_ea_cross_full_pay)).toEqual([]);
  });
});
