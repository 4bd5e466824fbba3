import { describe, expect, it } from 'vitest';

import type { CrossSkuOfferScheme, OfferTier, PriceTier, SetProduct } from '../../records/schemes';
import type { StoredDataSet } from '../../records/stored-data-set';
import { lineOf, orderedLines, type VisitOrder } from '../../records/visit-order';
import { applyChoice, applySets } from './cross-sku-passes';
import {
  crossSkuButtons,
  load_check_discount_scheme_cross_sku,
  load_check_offer_scheme_cross_sku,
  load_check_price_scheme_cross_sku_by_dt,
  type CrossSkuKind,
} from './cross-sku-schemes';
import { calculate_sale } from './order-changes';
import type { PricingTerms } from './pricing-terms';
import { reopenedOrder } from './recorded-order';
import { takeBack } from './take-back';
import {
  currentDates,
  mug,
  noOrder,
  offer,
  pastDates,
  product,
  products,
  scheme,
  testTerms,
} from './testing';

const all = ['12', '13', '14', '15'];

/** Sets by their id, such as { A: ['12', '13'] }, in the form of offers and of prices. */
function sets(given: Record<string, string[]>): Record<string, Record<string, SetProduct>> {
  return Object.fromEntries(
    Object.entries(given).map(([set, ids]) => [
      `_m${set}`,
      Object.fromEntries(
        ids.map((id) => [
          `_${id}`,
          {
            id,
            merge_id: set,
            price_scheme_cross_id: set,
            unit: 'Case',
            code: `P${id}`,
            name: `Product ${id}`,
          },
        ]),
      ),
    ]),
  );
}

const schemesOf = (terms: PricingTerms) => ({
  ...load_check_offer_scheme_cross_sku(terms),
  ...load_check_price_scheme_cross_sku_by_dt(terms),
  ...load_check_discount_scheme_cross_sku(terms),
});

/** An order such as { 12: 5 }, in cases. */
function order(terms: PricingTerms, quantities: Record<string, number>, is_EA = 0): VisitOrder {
  return Object.entries(quantities).reduce(
    (result, [id, quantity]) => calculate_sale(result, terms, quantity, { ...product(id), is_EA }),
    noOrder,
  );
}

const apply = (to: VisitOrder, terms: PricingTerms, kind: CrossSkuKind) =>
  applySets(to, terms, schemesOf(terms), kind);

const buttons = (of: VisitOrder, terms: PricingTerms) => crossSkuButtons(of, schemesOf(terms));
const applied = (of: VisitOrder, terms: PricingTerms) =>
  buttons(of, terms).flatMap(({ kind, isApplied }) => (isApplied ? kind : []));

describe('free goods of a set', () => {
  const ownGift = { ...mug, id: '91', name: 'Cap' };
  const offers = (of: Record<string, string[]>, more: Partial<CrossSkuOfferScheme> = {}) =>
    testTerms({
      data_product: products(...all.map((id) => product(id))),
      gratis_promotion_item: scheme({
        list_items: { _12: { list_gratis: [offer('9', 5, 99, ownGift)] } },
      }),
      gratis_promotion_cross_sku: scheme({
        ...currentDates,
        list_items: sets(of),
        list_gratis: Object.fromEntries(
          Object.keys(of).map((set): [string, OfferTier[]] => [
            `_m${set}`,
            [offer('1', 1, 10, ownGift), offer('2', 11, 20)],
          ]),
        ),
        ...more,
      }),
    });
  const terms = offers({ A: ['12', '13'] });

  it('replace those of its lines, and give them back', () => {
    const before = order(terms, { 12: 5, 13: 6 });
    const { order: won, choices } = apply(before, terms, 'offer');
    expect(choices).toEqual([]);
    expect(won.gratis_item_list).toEqual({});
    expect(Object.keys(won.gratis_item_list_before_cross_sku)).toEqual(['_12']);
    expect(orderedLines(won).map(({ list_gratis }) => list_gratis)).toEqual([{}, {}]);
    expect(won.gratis_item_list_cross_sku).toEqual({
      _mA: {
        id: 'A',
        total_qty: 11,
        total_qty_format: '11.00',
        list_items: sets({ A: ['12', '13'] })['_mA'],
        list_gratis: offer('2', 11, 20),
      },
    });
    expect([won, before].map((of) => applied(of, terms))).toEqual([['offer'], []]);
    expect(takeBack(won, terms, { offers: true })).toEqual(before);
    expect(apply(won, terms, 'offer').order).toEqual(won);
  });

  it.each([
    ['a line that has free goods of its own', '12'],
    ['a line that has none', '13'],
  ])('go with any change of %s', (_, id) => {
    const { order: won } = apply(order(terms, { 12: 5, 13: 6 }), terms, 'offer');
    const changed = calculate_sale(won, terms, 5, product(id));
    expect(changed.gratis_item_list_cross_sku).toEqual({});
    expect(changed.gratis_item_list_before_cross_sku).toEqual({});
    expect(changed.gratis_item_list['_12'].item.list).toEqual({ _91: ownGift });
  });

  it('also go when no line has free goods of its own', () => {
    const { order: won } = apply(order(terms, { 12: 4, 13: 7 }), terms, 'offer');
    expect(calculate_sale(won, terms, 3, product('13')).gratis_item_list_cross_sku).toEqual({});
  });

  it('give way to the own ones of a saved visit too, though that offer has ended since', () => {
    const before = order(terms, { 12: 5, 13: 6 });
    const { order: won } = apply(before, terms, 'offer');
    const record = {
      order: won.order_list,
      gratis_item: won.gratis_item_list,
      gratis_item_cross_sku: won.gratis_item_list_cross_sku,
    };
    expect(takeBack(reopenedOrder(record, terms), terms, { offers: true })).toEqual(before);
    const later = { ...terms, data: { ...terms.data, gratis_promotion_item: {} } };
    const unchanged = calculate_sale(reopenedOrder(record, later), later, 7, product('13'));
    expect(lineOf(unchanged, '12')?.list_gratis).toEqual({ _91: ownGift });
    expect(unchanged.gratis_item_list['_12'].item.list).toEqual({ _91: ownGift });
    const changed = calculate_sale(unchanged, later, 6, product('12'));
    expect(changed.gratis_item_list).toEqual({});
  });

  it.each<[string, PricingTerms, Record<string, number>]>([
    ['one product of the set', terms, { 12: 20, 14: 20 }],
    [
      'too few',
      offers({ A: ['12', '13'] }, { list_gratis: { _mA: [offer('1', 50, 99)] } }),
      { 12: 5, 13: 6 },
    ],
    ['a scheme that is over', offers({ A: ['12', '13'] }, pastDates), { 12: 5, 13: 6 }],
  ])('are not won by %s', (_, of, quantities) => {
    const before = order(of, quantities);
    expect(apply(before, of, 'offer')).toEqual({ order: before, choices: [] });
  });

  describe('when sets compete', () => {
    const competing = offers({ A: ['12', '13'], B: ['13', '14'] });

    it('leave the choice to the user, and only the chosen set wins', () => {
      const before = order(competing, { 12: 5, 13: 6, 14: 7 });
      const { order: undecided, choices } = apply(before, competing, 'offer');
      expect(undecided).toEqual(before);
      expect(choices).toEqual([
        {
          id: 'A',
          total_qty: 11,
          list_item: [
            { id: '12', qty: 5, merge_id: 'A', name: 'Product 12', code: 'P12', unit: 'Case' },
            { id: '13', qty: 6, merge_id: 'A', name: 'Product 13', code: 'P13', unit: 'Case' },
          ],
          list_offer: [offer('2', 11, 20)],
          list_sku: Object.values(sets({ A: ['12', '13'] })['_mA']),
        },
        expect.objectContaining({ id: 'B', total_qty: 13 }),
      ]);
      const chosen = applyChoice(undecided, competing, schemesOf(competing), choices[1]);
      expect(Object.keys(chosen.gratis_item_list_cross_sku)).toEqual(['_mB']);
      expect(Object.keys(chosen.gratis_item_list)).toEqual(['_12']);
    });

    it('ask nothing when only one has reached a tier', () => {
      const tiers = { _mA: [offer('1', 50, 99)], _mB: [offer('2', 11, 20)] };
      const oneReached = offers({ A: ['12', '13'], B: ['13', '14'] }, { list_gratis: tiers });
      const result = apply(order(oneReached, { 12: 5, 13: 6, 14: 7 }), oneReached, 'offer');
      expect(result.choices).toEqual([]);
      expect(Object.keys(result.order.gratis_item_list_cross_sku)).toEqual(['_mB']);
    });
  });
});

describe('prices and discounts of a set', () => {
  const price = (from: number, to: number, value: string): PriceTier => ({
    id: value,
    qty_from: from,
    qty_to: to,
    price: value,
  });
  const ownDiscount = {
    id: 'own',
    value_from: 1,
    value_to: 99,
    is_by_qty: '1',
    discount_value: '1',
  };
  const data: StoredDataSet = {
    merchant_info: { is_price_scheme: 1 },
    list_price_scheme_cross_sku: scheme({
      total_rows: '1',
      list_items: sets({ A: ['12', '13'] }),
      list_price: { _mA: [price(5, 9, '9.50'), price(10, 99, '9.00')] },
      list_ea_price: { _mA: [price(5, 99, '0.40')] },
    }),
    list_product_discount_scheme: scheme({ list: { _12: { list: [ownDiscount] } } }),
    list_product_discount_scheme_cross: scheme({
      list: {
        _D: {
          id: 'D',
          list_item: { _12: { id: 12 }, _13: { id: 13 } },
          list_discount: [
            { id: 'd', value_from: 100, value_to: 999, is_by_amount: '1', discount_value: '10' },
          ],
        },
      },
    }),
  };
  const terms = testTerms(data);
  const before = order(terms, { 12: 4, 13: 6 });
  const amounts = (of: VisitOrder) => orderedLines(of).map(({ amount }) => amount);

  it("give one price for the whole quantity, with each line's own discount", () => {
    expect(amounts(before)).toEqual([39.6, 60]);
    const { order: priced } = apply(before, terms, 'price');
    expect(amounts(priced)).toEqual([35.64, 54]);
    expect(lineOf(priced, '12')).toMatchObject({
      price: '9.00',
      price_before_cross: '10',
      price_scheme_cross_sku: '9.00',
      id_price_scheme_cross_sku: 'A',
      dis_type: 1,
    });
    expect(takeBack(priced, terms, { prices: true })).toEqual(before);
  });

  it('keep a price under a discount, but no discount under a price', () => {
    const discounted = apply(before, terms, 'discount').order;
    expect(amounts(discounted)).toEqual([36, 54]);
    expect(lineOf(discounted, '12')).toMatchObject({
      dis_type: 2,
      id_discount_scheme_cross_sku: 'D',
    });
    expect(amounts(apply(discounted, terms, 'price').order)).toEqual([35.64, 54]);
    // At the set's price the two lines come to 90.00, and 100.00 would be needed.
    const priced = apply(before, terms, 'price').order;
    expect(amounts(apply(priced, terms, 'discount').order)).toEqual([35.64, 54]);
    const larger = apply(order(terms, { 12: 6, 13: 6 }), terms, 'price').order;
    const both = apply(larger, terms, 'discount').order;
    expect(amounts(both)).toEqual([48.6, 48.6]);
    expect(applied(both, terms)).toEqual(['price', 'discount']);
    expect(applied(calculate_sale(both, terms, 7, product('12')), terms)).toEqual([]);
    const undone = takeBack(both, terms, { discounts: true });
    expect(lineOf(undone, '12')).toMatchObject({ price: '9.00', amount: 53.46, dis_type: 1 });
    expect(lineOf(undone, '13')).toMatchObject({ price: '9.00', amount: 54, is_discount: 0 });
  });

  it('take the tiers of single items when all lines are counted so', () => {
    const { order: priced } = apply(order(terms, { 12: 3, 13: 3 }, 1), terms, 'price');
    expect(orderedLines(priced).map((line) => line.price)).toEqual(['0.40', '0.40']);
  });

  it('follow the domestic trade for cases only, even for one product, and the last set holds', () => {
    const tiers = (value: string) => ({
      _2: { list: [{ id: value, from_qty: 5, to_qty: 99, price: value }] },
    });
    const byTrade = testTerms(
      {
        merchant_info: { is_price_scheme: 0 },
        data_price_scheme_cross_sku: {
          _1: { id: '1', list_items: { _12: {}, _13: {}, _15: {} }, listPrice: tiers('9.50') },
          _2: { id: '2', list_items: { _13: {}, _14: {} }, listPrice: tiers('9.00') },
        },
      },
      { domestic_trade_id: 2 },
    );
    const pricesOf = (...ids: string[]) => {
      const taken = ids.reduce(
        (result, id) => calculate_sale(result, byTrade, 6, product(id)),
        calculate_sale(noOrder, byTrade, 5, { ...product('15'), is_EA: 1 }),
      );
      const { order: priced } = apply(taken, byTrade, 'price');
      return Object.fromEntries(orderedLines(priced).map(({ id, price }) => [id, price]));
    };
    expect(pricesOf('12')).toEqual({ 15: '0.4167', 12: '9.50' });
    // In whatever order the lines were taken.
    const all = { 15: '0.4167', 12: '9.50', 13: '9.00', 14: '9.00' };
    expect(pricesOf('12', '13', '14')).toEqual(all);
    expect(pricesOf('14', '13', '12')).toEqual(all);
    const offered = [0, 1].map((is_EA) =>
      buttons(order(byTrade, { 12: 5, 13: 5 }, is_EA), byTrade),
    );
    expect(offered).toMatchObject([[{ kind: 'price' }], []]);
  });

  it.each([
    ['one line', { 12: 5 }, 0, false],
    ['two lines', { 12: 5, 13: 5 }, 0, true],
    ['two lines of single items', { 12: 5, 13: 5 }, 1, true],
    ['both kinds of units', { 12: 5, 13: 5 }, 2, false],
  ])('can be asked for with %s: %s', (_, quantities, is_EA, isShown) => {
    const cases = order(terms, quantities, is_EA === 1 ? 1 : 0);
    const taken =
      is_EA === 2 ? calculate_sale(cases, terms, 1, { ...product('14'), is_EA: 1 }) : cases;
    expect(buttons(taken, terms).map(({ kind }) => kind)).toEqual(
      isShown ? ['price', 'discount'] : [],
    );
  });
});
