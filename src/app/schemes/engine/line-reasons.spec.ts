/*
 * Checks the reasons reported for two lines, before and after a cross-SKU offer is applied. The
 * order is built through `calculate_sale` and the set's reward through `applySets`, so the test
 * also covers that these write the fields which `reasonsOf` reads.
 */
import { expect, it } from 'vitest';

import type { StoredDataSet } from '../../records/stored-data-set';
import { lineOf } from '../../records/visit-order';
import { applySets } from './cross-sku-passes';
import { load_check_offer_scheme_cross_sku } from './cross-sku-schemes';
import { reasonsOf } from './line-reasons';
import { calculate_sale } from './order-changes';
import { noOrder, offer, product, scheme, testTerms } from './testing';

it('tells what gives a line its price, free goods and discount', () => {
  const set = (id: string) => ({ id, merge_id: 'A' });
  // Product 12 has tiers of its own for price, free goods and discount, while 13 appears only in
  // set A. A reason on 13 can thus come only from the set.
  const data: StoredDataSet = {
    merchant_info: { is_price_scheme: 1 },
    list_price_scheme: scheme({
      list_items: { _12: { list_price: [{ id: 'p', qty_from: 1, qty_to: 9, price: '9' }] } },
    }),
    gratis_promotion_item: scheme({ list_items: { _12: { list_gratis: [offer('o', 1, 9)] } } }),
    gratis_promotion_cross_sku: scheme({
      list_items: { _mA: { _12: set('12'), _13: set('13') } },
      list_gratis: { _mA: [offer('1', 1, 9)] },
    }),
    list_product_discount_scheme: scheme({
      list: {
        _12: {
          list: [{ id: 'd', value_from: 1, value_to: 9, is_by_qty: '1', discount_value: '5' }],
        },
      },
    }),
  };
  const terms = testTerms(data);
  const order = ['12', '13'].reduce(
    (taken, id) => calculate_sale(taken, terms, 2, product(id)),
    noOrder,
  );
  expect(reasonsOf(order, terms, lineOf(order, '12')!)).toEqual({
    price: { by: 'tier', id: 'p' },
    freeGoods: { by: 'tier', id: 'o' },
    discount: { by: 'tier', id: 'd' },
  });
  // Ordering both products of the set is not enough: its free goods are missing until `applySets`
  // runs.
  expect(reasonsOf(order, terms, lineOf(order, '13')!)).toEqual({});
  const won = applySets(order, terms, load_check_offer_scheme_cross_sku(terms), 'offer').order;
  // The id is that of the set, A, not that of the reached tier, 1.
  expect(reasonsOf(won, terms, lineOf(won, '13')!)).toEqual({ freeGoods: { by: 'set', id: 'A' } });
});
