import { describe, expect, it } from 'vitest';

import type { DiscountTier, PriceTier } from '../../records/schemes';
import type { StoredDataSet } from '../../records/stored-data-set';
import { lineOf, orderedLines } from '../../records/visit-order';
import {
  calculate_sale,
  delete_sku_sale,
  domestic_trade_change,
  withPurchaseOrder,
} from './order-changes';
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

const beer = product('12');
const cans = { ...beer, is_EA: 1 };

const tier = (id: string, from: number, to: number, price: string): PriceTier => ({
  id,
  qty_from: from,
  qty_to: to,
  price,
});
const pricesBy = (outlet: number | string, dates = currentDates): StoredDataSet => ({
  merchant_info: { is_price_scheme: outlet },
  list_price_scheme: scheme({
    ...dates,
    list_items: {
      _12: {
        list_price: [tier('a', 1, 9, '9.80'), tier('b', 10, 49, '9.50')],
        list_ea_price: [tier('c', 12, 100, '0.40')],
      },
    },
  }),
});
const inTrade: StoredDataSet = { merchant_info: { is_price_scheme: 0 } };
const ofTrade = {
  ...beer,
  list_prices_scheme_: { _2: [{ id: 't', from_qty: 1, to_qty: 10, price: '9.50' }] },
};

describe('the price of a line', () => {
  it.each([
    ['in the first tier', pricesBy(1), beer, 6, '9.80', 'a', 58.800000000000004, '58.80'],
    ['in the last tier', pricesBy(1), beer, 12, '9.50', 'b', 114, '114.00'],
    ['above the last tier', pricesBy(1), beer, 60, '9.50', 'b', 570, '570.00'],
    ['below the first tier', pricesBy(1), beer, 0.5, '10', '', 5, '5.00'],
    ['after the last day', pricesBy(1, pastDates), beer, 12, '10', '', 120, '120.00'],
    ['with the mode as a text', pricesBy('1'), beer, 12, '10', '', 120, '120.00'],
    [
      'of single items in their own tier',
      pricesBy(1),
      cans,
      12,
      '0.40',
      'c',
      4.800000000000001,
      '4.80',
    ],
    ['of single items below it', pricesBy(1), cans, 5, '0.4167', '', 2.0835, '2.0835'],
    ['in a domestic trade', inTrade, ofTrade, 5, '9.50', 't', 47.5, '47.50'],
    // The trade's tiers hold the price of a case.
    [
      'of single items in a trade',
      inTrade,
      { ...ofTrade, is_EA: 1 },
      5,
      '0.4167',
      '',
      2.0835,
      '2.0835',
    ],
    [
      'in another trade',
      inTrade,
      { ...ofTrade, list_prices_scheme_: {} },
      5,
      '10',
      '',
      50,
      '50.00',
    ],
  ])('%s', (_, data, item, quantity, price, id_price_scheme, amount, amount_format) => {
    const order = calculate_sale(
      noOrder,
      testTerms(data, { domestic_trade_id: 2 }),
      quantity,
      item,
    );
    expect(lineOf(order, '12')).toMatchObject({
      price,
      price_before_cross: price,
      id_price_scheme,
      unit: item.is_EA === 1 ? 'Can' : 'Case',
      sub_amount: amount,
      amount,
      amount_format,
    });
  });

  it("stays the product's own where a tier has none", () => {
    const data = pricesBy(1);
    data.list_price_scheme = scheme({ list_items: { _12: { list_price: [tier('a', 1, 9, '')] } } });
    const line = lineOf(calculate_sale(noOrder, testTerms(data), 3, beer), '12');
    expect(line).toMatchObject({ price: '10', id_price_scheme: '', amount: 30 });
  });
});

describe('the discount of a line', () => {
  const discounts = (...tiers: Partial<DiscountTier>[]): StoredDataSet => ({
    ...pricesBy(1),
    list_product_discount_scheme: scheme({
      ...currentDates,
      list: { _12: { list: tiers as DiscountTier[], list_ea: [] } },
    }),
  });
  const byAmount = {
    id: 'd',
    value_from: '100',
    value_to: '500',
    is_by_amount: '1',
    discount_value: '5',
  };
  const byQuantity = {
    id: 'q',
    value_from: '3',
    value_to: '20',
    is_by_qty: '1',
    discount_value: '2',
  };
  const none = { is_discount: 0, discount: 0, full: 0 };

  it.each([
    // 10 cases cost 95.00 in their tier, though the product's own price would make it 100.
    ['an amount that the tier price keeps below', [byAmount], 10, none],
    ['an amount that is reached', [byAmount], 20, { is_discount: 1, discount: 9.5, full: 0 }],
    ['a quantity', [byQuantity], 10, { is_discount: 1, discount: 1.9, full: 0 }],
    [
      'the last of both kinds that is reached',
      [byAmount, byQuantity],
      20,
      { is_discount: 1, discount: 3.8, full: 0 },
    ],
    [
      'flags sent as numbers',
      [{ ...byQuantity, is_by_qty: 1 }],
      10,
      { is_discount: 1, discount: 1.9, full: 0 },
    ],
    ['neither kind', [{ ...byQuantity, is_by_qty: '0', is_by_amount: '0' }], 10, none],
    [
      'a rate for payment in full',
      [{ ...byQuantity, is_full_pay: '1', discount_value_full_pay: '4' }],
      10,
      { is_discount: 1, discount: 1.9, full: 3.8 },
    ],
    [
      'such a rate left empty',
      [{ ...byQuantity, is_full_pay: '1', discount_value_full_pay: '' }],
      10,
      { is_discount: 1, discount: 1.9, full: 0 },
    ],
    [
      'no usual rate beside it',
      [{ ...byQuantity, discount_value: '', is_full_pay: '1', discount_value_full_pay: '4' }],
      10,
      { is_discount: 1, discount: 0, full: 3.8 },
    ],
  ])('%s', (_, tiers, quantity, { is_discount, discount, full }) => {
    const order = calculate_sale(noOrder, testTerms(discounts(...tiers)), quantity, beer);
    const line = lineOf(order, '12')!;
    expect(line.is_discount).toBe(is_discount);
    expect(line.amount).toBe(quantity * 9.5 - discount);
    expect(line.discount_info).toMatchObject({
      discount_amount: discount,
      is_full_pay: full > 0 ? 1 : 0,
      discount_amount_full_pay: full,
    });
    expect('dis_type' in line).toBe(is_discount === 1);
  });
});

describe('the free goods of a line', () => {
  const data: StoredDataSet = {
    gratis_promotion_item: scheme({
      ...currentDates,
      is_date: '0',
      list_items: {
        _12: {
          list_gratis: { _1: offer('1', 10, 19), _2: { ...offer('2', 20, 49), list: {} } },
          list_gratis_ea: { _3: offer('3', 24, 99) },
        },
      },
    }),
  };

  it.each([
    ['below the first tier', beer, 9, undefined],
    ['in it', beer, 10, '1'],
    ['in a tier without goods', beer, 20, undefined],
    ['of single items', cans, 24, '3'],
  ])('%s', (_, item, quantity, id_gratis) => {
    const before = calculate_sale(noOrder, testTerms(data), 10, beer);
    const order = calculate_sale(before, testTerms(data), quantity, item);
    expect(order.gratis_item_list['_12']?.id_gratis).toBe(id_gratis);
    expect(lineOf(order, '12')?.list_gratis).toEqual(id_gratis ? { _90: mug } : {});
  });

  it("are counted once, in the base unit's name, and are copies of the merchant's record", () => {
    const { gratis_item_list } = calculate_sale(noOrder, testTerms(data), 48, cans);
    expect(gratis_item_list['_12']).toEqual({
      pro_id: '12',
      pro_code: 'P12',
      pro_name: 'Product 12',
      api_code: 'A12',
      pro_qty: 48,
      pro_unit: 'Case',
      id_gratis: '3',
      item: offer('3', 24, 99),
    });
    Object.values(gratis_item_list['_12'].item.list!)[0].qty = '7';
    expect(mug.qty).toBe('2');
  });

  it("end with the scheme's last day, whatever its own switch for the dates says", () => {
    const ended = { gratis_promotion_item: structuredClone(data.gratis_promotion_item) };
    Object.assign(ended.gratis_promotion_item!['_1'].list!['_1'], pastDates);
    expect(calculate_sale(noOrder, testTerms(ended), 10, beer).gratis_item_list).toEqual({});
  });

  it('go with the line, which leaves an empty record', () => {
    const order = calculate_sale(noOrder, testTerms(data), 10, beer);
    expect(delete_sku_sale(order, testTerms(data), '12')).toEqual({
      ...noOrder,
      order_list: { pro_12: {} },
    });
  });
});

it('stores a line in the form that the server and the documents read', () => {
  const order = calculate_sale(noOrder, testTerms({}, { is_order: '1' }), 3, beer);
  const zeros = (...names: string[]) =>
    names.flatMap(
      (name) =>
        [
          [name, 0],
          [`${name}_format`, '0.00'],
        ] as [string, unknown][],
    );
  const expected: [string, unknown][] = [
    ['id', '12'],
    ['price', '10'],
    ['price_before_cross', '10'],
    ['id_price_scheme_cross_sku', ''],
    ['price_scheme_cross_sku', ''],
    ['code', 'P12'],
    ['name', 'Product 12'],
    ['api_code', 'A12'],
    ['qty', 3],
    ['unit', 'Case'],
    ['ean', 'E12'],
    ['note_promotion', ''],
    ['is_discount', 0],
    ['is_vat', 0],
    ['is_EA', 0],
    ['id_price_scheme', ''],
    ['is_order', '1'],
    ['sub_amount', 30],
    ['amount', 30],
    ['sub_amount_format', '30.00'],
    ['amount_format', '30.00'],
    [
      'discount_info',
      Object.fromEntries([
        ...zeros('discount_amount', 'discount_percent'),
        ['is_full_pay', 0],
        ...zeros('discount_amount_full_pay', 'discount_percent_full_pay'),
      ]),
    ],
    ['vat_info', Object.fromEntries(zeros('vat_amount', 'vat_percent'))],
    ['list_gratis', {}],
    ['list_gratis_before_cross', {}],
  ];
  expect(Object.entries(lineOf(order, '12')!)).toEqual(expected);
});

describe('another domestic trade', () => {
  const terms = (data: StoredDataSet, domestic_trade_id: number) =>
    testTerms({ ...data, data_product: products(ofTrade) }, { domestic_trade_id });

  it.each([
    ["a case in the trade's tier", inTrade, 0, 2, '9.50', 't', 47.5],
    ['a case in no trade', inTrade, 0, 0, '10', '', 50],
    ['single items, which no trade prices', inTrade, 1, 2, '0.4167', '', 2.0835],
    ["a case where prices follow the outlet's scheme", pricesBy(1), 0, 2, '9.80', 'a', 49],
  ])('%s', (_, data, is_EA, trade, price, id_price_scheme, amount) => {
    const order = calculate_sale(noOrder, terms(data, 1), 5, { ...ofTrade, is_EA });
    const changed = domestic_trade_change(order, terms(data, trade));
    const unit = { price, price_before_cross: price, id_price_scheme };
    expect(lineOf(changed, '12')).toMatchObject({ ...unit, amount });
  });

  it('leaves a product that has left the catalogue at the price of its order', () => {
    const order = calculate_sale(noOrder, terms(inTrade, 2), 5, ofTrade);
    const changed = domestic_trade_change(order, testTerms(inTrade));
    expect(lineOf(changed, '12')).toMatchObject({ price: '9.50', amount: 47.5 });
  });
});

it('takes what is left of a purchase order in at its own prices, with the free goods of its units on any day', () => {
  const list_items = {
    _12: { list_gratis: [offer('1', 10, 99)], list_gratis_ea: [offer('2', 24, 99)] },
    _13: { list_gratis: [offer('3', 10, 99)] },
  };
  const terms = testTerms({
    ...pricesBy(1),
    data_product: products(beer, product('13'), product('15'), product('16')),
    gratis_promotion_item: scheme({ ...pastDates, list_items }),
  });
  const sent = (id: string, qty: string, price: string) => ({ id, code: '', name: '', qty, price });
  const gone = sent('14', '1', '1.00');
  const { order, leftOut } = withPurchaseOrder(noOrder, terms, {
    _1: { ...sent('12', '24', '0.50'), is_EA: '1', measurement_code: 'Bottle' },
    _2: gone,
    _3: { ...sent('13', '24', '0.50'), is_EA: 1 },
    _4: { ...sent('15', '10', '8.00'), is_EA: '0' },
    _5: sent('16', '0', '8.00'),
  });
  expect(leftOut).toEqual([gone]);
  expect(orderedLines(order)).toMatchObject([
    { id: '12', qty: 24, unit: 'Bottle', amount: 12, is_EA: 1, is_order: '1' },
    { id: '13', qty: 24, unit: 'Can', amount: 12, is_EA: 1, list_gratis: {} },
    { id: '15', qty: 10, unit: 'Case', price: '8.00', amount: 80, is_EA: 0 },
  ]);
  expect(orderedLines(order)[2]).not.toHaveProperty('id_price_scheme');
  expect(Object.values(order.gratis_item_list)).toMatchObject([{ pro_id: '12', id_gratis: '2' }]);
});
