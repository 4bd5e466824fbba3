/*
 * Checks the prices of a van sale from the single line up to the printed totals and the schemes.
 * Most cases build terms from a partial customer and a small stored data set, run the pricing
 * functions on them and compare only the members that matter. The scheme cases price the lines
 * first with `pricedSale` and then, for sets, pass the result to `applySets`, which is the order
 * that sets need. Quantities and prices are often texts here, so the conversion to numbers is
 * covered as well.
 */
import { describe, expect, it } from 'vitest';

import type { CreditTerm } from '../records/lookups';
import type { MerchantSettings } from '../records/merchant-settings';
import type { Outlet, SkuDiscount } from '../records/places';
import type { PosSaleLine } from '../records/pos-sale';
import type { StoredDataSet } from '../records/stored-data-set';
import { offer, pastDates, product, products, scheme } from '../schemes/engine/testing';
import { pricedSale } from './priced-sale';
import { saleAmounts } from './sale-amounts';
import { lineAt } from './sale-line';
import { applySets } from './sale-sets';
import { saleTerms } from './sale-terms';
import { totalRows } from './total-rows';

/** It has the group 1 and the code 1 of every kind of scheme. */
const customer: Partial<Outlet> = {
  price_scheme_group_id: '1',
  price_scheme_code_id: '1',
  item_promotion_group_id: '1',
  gratis_chart_id: '1',
};
/**
 * The cast lets a case name only the members it needs. Members of `outlet` come last and so
 * replace the shared ones.
 */
const termsOf = (outlet: Partial<Outlet>, data: StoredDataSet = {}, trade = 0) =>
  saleTerms(data, { ...customer, ...outlet } as Outlet, trade);

/**
 * It carries a percentage as well, to show that the mark for a discount by quantity decides: 4 ×
 * 0.2 = 0.8, not 10 % of 10.
 */
const perUnit = { is_discount_byQty: '1', discount_amount: '0.2', discount_percent: '10' };

it.each<[string, SkuDiscount | undefined, object]>([
  ['no discount', undefined, { is_discount: 0, amount: 10 }],
  ['10 %', { discount_percent: '10' }, { dis_status_id: 1, dis_percent: 10, amount: 9 }],
  [
    'an amount for the line',
    { discount_percent: '0', discount_amount: '1.5' },
    { dis_status_id: 2, dis_percent: 15, dis_amount: 0, dis_amount_all: 1.5, amount: 8.5 },
  ],
  [
    'an amount for each unit, whatever else it says',
    perUnit,
    { dis_status_id: 3, dis_percent: 8, dis_amount: 0.2, dis_amount_all: 0.8, amount: 9.2 },
  ],
])('four typed units at 2.50 with %s', (_, discount, expected) => {
  // Stays undefined without a discount, so the customer then has no discount table at all.
  const discount_sku = discount && { _1: discount };
  const line = lineAt({ id: '1', qty: '4' }, '2.50', termsOf({ discount_sku }));
  expect(line).toMatchObject({ sub_amount: 10, is_vat: 0, ...expected });
});

// Four units at 2.50 are 10, and 10 % of that is a VAT of 1. Taken after the discount it would be
// 0.9, and the amount 9.9 instead of 10.
it('the VAT of a line counts on the amount before its discount', () => {
  const discount_sku = { _1: { discount_percent: '10' } };
  const line = (vat_percent: string) =>
    lineAt(
      { id: '1', qty: 4 },
      '2.50',
      termsOf({ discount_sku, vat_sku: { _1: { vat_percent } } }),
    );
  expect(line('10')).toMatchObject({ is_vat: 1, vat_amount: 1, amount: 10 });
  // An empty percentage counts as 0, but the line is still marked for VAT because the customer has
  // an entry for the product.
  expect(line('')).toMatchObject({ is_vat: 1, vat_amount: 0, amount: 9 });
});

describe('what is due', () => {
  // Months count from 0, so this is 15 December. It is fixed because the due date depends on it.
  const day = new Date(2026, 11, 15);
  const due = (
    outlet: Partial<Outlet>,
    { merchant_info = {}, term }: { merchant_info?: MerchantSettings; term?: object } = {},
    amounts = [100, 50],
  ) => {
    // The first line has the number 2 and the others the text 1. A sum that joined texts would
    // show in the discount for each unit.
    const lines = amounts.map((amount, index) => ({ amount, qty: index ? '1' : 2 }));
    const terms = termsOf(outlet, { merchant_info });
    return saleAmounts(lines as PosSaleLine[], terms, term as CreditTerm, day);
  };

  // The sale is 150 with 3 units. So 10 % and 5 for each unit both come to 15, while 6 is 4 %. A
  // discount of 200 is not capped: it is 133.333 % and leaves -50 due.
  it.each([
    ['a percentage', { discount_percent: '10' }, 10, 15],
    ['an amount for each unit', { discount_amount: '5', is_discount_byQty: '1' }, 10, 15],
    ['an amount for the sale', { discount_amount: '6' }, 4, 6],
    ['more than the sale', { discount_amount: '200' }, 133.333, 200],
  ])('the customer has %s off', (_, outlet, percent, amount) => {
    const result = due({ is_discount: '1', ...outlet });
    expect(result.discount_percent).toBeCloseTo(percent, 3);
    expect(result).toMatchObject({ discount_amount: amount, amount_due: 150 - amount });
    // The same discount without the customer's mark takes nothing off.
    expect(due(outlet).amount_due).toBe(150);
  });

  // On 100 the service charge is 10 and the fee is 2 % of 100, not of 110. The VAT is 10 % of 112,
  // that is 11.2, and 123.2 is due.
  it('the service charge is not in the base of the credit term’s fee, and VAT is on both', () => {
    const merchant_info = { service_charge_percent: '10', vat_percent: '10' };
    const term = { percent_amount: '2', fixed_amount: '', term_day: '10', term_day_typeId: '2' };
    const result = due({ isServiceCharge: '1', is_vat: '1' }, { merchant_info, term }, [100]);
    expect(result).toMatchObject({ service_charge_amount: 10, amount_due: 123.2 });
    expect(result.vat_amount).toBeCloseTo(11.2);
    expect(result.credit_term_fee).toMatchObject({ credit_term_amount: 2, date_due: '11-01-2027' });
    // The merchant's VAT rate is reported even for a customer who is not marked for VAT, but
    // nothing is added to the amount.
    expect(due({}, { merchant_info }, [100])).toMatchObject({ vat_percent: 10, amount_due: 100 });
  });
});

it('the totals show what the customer is marked for, also when it comes to nothing', () => {
  const merchant_info = {
    currency_symbol: '$',
    vat_percent: '10',
    exchange_rate_reils: '4100.125',
    local_currency_symbol: '៛',
    local_currency_name: 'Riel',
  };
  // With type 1 the seven days count from the day of the sale, so 1 January leads to 8 January.
  const term = { id: '2', code: 'C7', fixed_amount: '5', term_day: '7', term_day_typeId: '1' };
  const rows = (outlet: Partial<Outlet>, info: MerchantSettings, term?: object) => {
    const terms = termsOf(outlet, { merchant_info: info });
    const lines = [{ amount: 300, qty: 1 }] as PosSaleLine[];
    const amounts = saleAmounts(lines, terms, term as CreditTerm, new Date(2027, 0, 1));
    return totalRows(amounts, terms.customer, terms.data).map(
      ({ caption, value }) => `${caption} ${value}`,
    );
  };
  const marked = { is_discount: '1', discount_amount: '10', is_vat: '1' };
  // Each step builds on the one before: 300 - 10 = 290, the fee of 5 is 1.7241 % of 290, and VAT
  // on 295 is 29.50. The 324.50 due times 4100.125 is 1,330,490.5625, shown with two decimals.
  expect(rows(marked, merchant_info, term)).toEqual([
    'TOTAL: $300.00',
    'DISCOUNT (3.3333%): $10.00',
    'CREDIT TERM FEE C7 (1.7241%): $5.00',
    'VAT (10%): $29.50',
    'AMOUNT DUE: $324.50',
    'EXCHANGE RATE: ៛4,100.125',
    'TOTAL IN RIEL: ៛1,330,490.56',
    'DATE DUE: 08-01-2027',
  ]);
  // A row depends on the mark or the term, not on its amount, so VAT and fee appear with zero.
  // Without a discount mark, an exchange rate or term days, those rows are absent.
  expect(rows({ is_vat: '1' }, { currency_symbol: '$' }, { id: '3', code: 'COD' })).toEqual([
    'TOTAL: $300.00',
    'CREDIT TERM FEE COD (0.00%): $0.00',
    'VAT (0%): $0.00',
    'AMOUNT DUE: $300.00',
  ]);
});

describe('schemes', () => {
  // Five units of each product. The keys keep the order in which the ids are given, so a case can
  // vary the order of the lines.
  const chosen = (...ids: string[]) =>
    Object.fromEntries(ids.map((id) => [`pro_${id}`, { id, qty: '5', sku_info: product(id) }]));
  const data_product = products(product('1'), product('2'), product('3'), product('4'));

  it('count whatever their dates; a product that has left the catalogue keeps its price', () => {
    const price = { id: '7', qty_from: '5', qty_to: '9', price: '8' };
    // Only product 1 is in the catalogue. Product 2 can be priced from the `sku_info` that its
    // line carries.
    const data: StoredDataSet = {
      merchant_info: { is_price_scheme: 1 },
      data_product: products(product('1')),
      list_price_scheme: scheme({ ...pastDates, list_items: { _1: { list_price: [price] } } }),
      gratis_promotion_item: scheme({
        ...pastDates,
        list_items: { _1: { list_gratis: { _3: offer('3', 5, 9) } } },
      }),
    };
    // Five units reach the tier from 5 to 9, so product 1 costs 8 × 5 = 40. Product 2 stays at 10
    // × 5 = 50, and the empty line passes through as it is.
    const order = pricedSale({ ...chosen('1', '2'), pro_3: {} }, termsOf({}, data));
    expect(order.order_list).toMatchObject({
      pro_1: { price: '8', amount: 40, list_gratis: [{ name: 'Mug' }] },
      pro_2: { price: '10', amount: 50, list_gratis: {} },
      pro_3: {},
    });
    expect(order.gratis_item_list).toMatchObject({ _1: { id_gratis: '3', pro_qty: '5' } });
  });

  // Gives a key and its value, ready for `Object.fromEntries`. `member` names the field by which a
  // product points to its set, which differs between offers and prices.
  const set = (id: string, member: string, ...ids: string[]) => [
    `_m${id}`,
    Object.fromEntries(ids.map((product) => [`_${product}`, { id: product, [member]: id }])),
  ];

  // Sets 8 and 9 share product 2. With all four products set 9 takes it, so set 8 is no longer
  // complete, although it is listed first and the lines come in reverse order.
  it.each([
    ['the largest set first', ['4', '3', '2', '1'], ['_m9']],
    ['a smaller one when a product of the largest is missing', ['2', '4'], ['_m8']],
    ['none that is not complete', ['1', '2'], []],
  ])('give free goods to %s', (_, ids, won) => {
    // With 5 units of each product, two products make 10 and three make 15, so a complete set just
    // reaches its tier.
    const gratis_promotion_cross_sku = scheme({
      ...pastDates,
      list_items: Object.fromEntries([
        set('8', 'merge_id', '2', '4'),
        set('9', 'merge_id', '1', '2', '3'),
      ]),
      list_gratis: { _m8: [offer('5', 10, 99)], _m9: [offer('6', 15, 99)] },
    });
    // Product 2 also wins something by itself. It loses that when one of its sets wins, and keeps
    // it when none does.
    const own = scheme({ list_items: { _2: { list_gratis: [offer('1', 1, 9)] } } });
    const data = { data_product, gratis_promotion_cross_sku, gratis_promotion_item: own };
    const terms = termsOf({}, data);
    const order = applySets(pricedSale(chosen(...ids), terms), terms, 'offer');
    expect(Object.keys(order.gratis_item_list_cross_sku)).toEqual(won);
    expect(order.gratis_item_list).toEqual(won.length ? {} : { _2: expect.anything() });
    // Asked for twice, it is given once.
    expect(applySets(order, terms, 'offer')).toEqual(order);
  });

  it('give a set one price, on which each line has its own discount', () => {
    const data = {
      merchant_info: { is_price_scheme: 1 },
      data_product,
      list_price_scheme_cross_sku: scheme({
        total_rows: 1,
        list_items: Object.fromEntries([set('8', 'price_scheme_cross_id', '1', '2')]),
        list_price: { _m8: [{ id: '1', qty_from: '10', qty_to: '99', price: '6' }] },
      }),
    };
    // Only product 2 has a discount, which shows that it is taken from the price of the set: 5 × 6
    // = 30, less 50 % is 15.
    const terms = termsOf({ discount_sku: { _2: { discount_percent: '50' } } }, data);
    const order = applySets(pricedSale(chosen('1', '2', '3'), terms), terms, 'price');
    // The price from before the set stays on the line. Product 3 belongs to no set and keeps 10 ×
    // 5 = 50.
    expect(order.order_list).toMatchObject({
      pro_1: { price: '6', amount: 30, price_before_cross: '10', id_price_scheme_cross_sku: '8' },
      pro_2: { price: '6', amount: 15 },
      pro_3: { price: '10', amount: 50, id_price_scheme_cross_sku: '' },
    });
  });

  it('in a domestic trade give the price of the last set, also to one product of it', () => {
    // Prices are listed under trade 2 only, so any other trade finds none.
    const priceOf = (id: string, price: string, ...ids: string[]) => ({
      id,
      list_items: Object.fromEntries(ids.map((product) => [`_${product}`, {}])),
      listPrice: { _2: { list: [{ id, from_qty: '1', to_qty: '99', price }] } },
    });
    const data = {
      merchant_info: { is_price_scheme: 0 },
      data_product,
      data_price_scheme_cross_sku: { _1: priceOf('1', '7', '1', '4'), _2: priceOf('2', '6', '1') },
    };
    const prices = (trade: number) => {
      const terms = termsOf({}, data, trade);
      const { order_list } = applySets(pricedSale(chosen('1', '4'), terms), terms, 'price');
      return Object.values(order_list).map(({ price }) => price);
    };
    // Product 1 is in both sets and takes 6 from the last; product 4 is only in the first and
    // takes 7. In trade 1 both keep their own price of 10.
    expect([prices(2), prices(1)]).toEqual([
      ['6', '7'],
      ['10', '10'],
    ]);
  });
});
