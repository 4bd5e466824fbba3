import { describe, expect, it } from 'vitest';

import type { StoredDataSet } from '../records/stored-data-set';
import { by_sku, cross_sku, type PromotionFilter } from './promotion-catalogue';

const gift = { id: '90', code: 'M', name: 'Mug', qty: '1' };
const tier = { id: '1', qty_from: '10', qty_to: '19', list: { _90: gift } };
// The server sends some ids as numbers.
const named = (id: string, more: object) => ({
  id: Number(id),
  code: `C${id}`,
  name: `Name ${id}`,
  ...more,
});
const promotion = (id: string, date_start: string | null, date_end: string | null) =>
  named(id, {
    date_start,
    date_end,
    list_items: { _12: named('12', { unit: 'Case', list_gratis: { _1: tier } }) },
  });

const data = {
  gratis_promotion_item: {
    _1: named('1', {
      list: {
        _11: promotion('11', '01-03-2024', '31-03-2024'),
        _12: promotion('12', null, null),
      },
    }),
    _2: named('2', { list: { _21: promotion('21', '05-03-2024', '10-03-2024') } }),
  },
  gratis_promotion_cross_sku: {
    _1: named('1', {
      list: {
        _11: named('11', {
          list_items: {
            _m1: { _12: named('12', { unit: 'Case' }), _13: named('13', { unit: 'Keg' }) },
            _m2: [],
            _m3: { _14: named('14', { unit: 'Box' }) },
          },
          list_gratis: { _m1: [tier], _m2: [tier] },
        }),
      },
    }),
  },
} as unknown as StoredDataSet;

describe('the filter of the catalogue', () => {
  const march = { date_from: '2024-03-01', date_to: '2024-03-31' };

  it.each<[string, PromotionFilter, Record<string, string[]>]>([
    ['nothing', {}, { 1: ['11', '12'], 2: ['21'] }],
    ['its exact dates', march, { 1: ['11'], 2: ['21'] }],
    ['dates that a promotion outlasts', { ...march, date_to: '2024-03-15' }, { 1: [], 2: ['21'] }],
    ['dates that begin a day later', { ...march, date_from: '2024-03-02' }, { 1: [], 2: ['21'] }],
    ['one date alone', { date_from: '2030-01-01' }, { 1: ['11', '12'], 2: ['21'] }],
    ['a group', { id_gratis_group: '2' }, { 2: ['21'] }],
    ['an unknown group', { id_gratis_group: '3' }, {}],
    ['a promotion, whatever the dates', { ...march, id_gratis_chart: '12' }, { 1: ['12'], 2: [] }],
  ])('by %s', (_, filter, expected) => {
    const groups = by_sku(data, filter).map(({ id, rows }) => [
      id,
      rows().flatMap((row) => (row.promotion ? String(row.promotion.id) : [])),
    ]);
    expect(Object.fromEntries(groups)).toEqual(expected);
  });
});

it('shows what a promotion gives for a product', () => {
  expect(by_sku(data, {})[0].rows()[1]).toEqual({
    key: '11/0',
    offer: {
      products: [{ code: 'C12', name: 'Name 12' }],
      unit: 'Case',
      tiers: [{ from: '10', to: '19', items: [gift] }],
    },
  });
});

it('shows the sets of a promotion, all in the unit of its last product', () => {
  const offers = cross_sku(data, {})[0]
    .rows()
    .slice(1)
    .map(({ offer }) => offer);
  expect(offers).toMatchObject([
    { products: [{ code: 'C12' }, { code: 'C13' }], unit: 'Box', tiers: [{ from: '10' }] },
    { products: [{ code: 'C14' }], unit: 'Box', tiers: [] },
  ]);
});
