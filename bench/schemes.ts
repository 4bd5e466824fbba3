/**
 * How long the app takes to price an order anew, and whether that follows the order and not the merchant.
 */
import './app-imports.ts';

import { performance } from 'node:perf_hooks';

import type { Row } from './row.ts';

const LINES = 50;
const PRODUCTS = 1000;
const SETS = 200;
const TIERS = 20;
const PRODUCTS_OF_A_SET = 5;
const ROUNDS = 60;
const MOST_MILLISECONDS = 5;
const MOST_GROWTH = 1.2;

export async function measureSchemes(): Promise<Row[]> {
  const [usual, tenfold] = [await pricing(1), await pricing(10)];
  // In turn, so that neither has the quieter machine.
  const times: [number[], number[]] = [[], []];
  for (let round = 0; round < ROUNDS; round++) {
    times[0].push(timeOf(usual));
    times[1].push(timeOf(tenfold));
  }
  const [one, ten] = times.map(quickQuarter) as [number, number];
  return [
    { name: `price ${LINES} lines anew`, value: one, limit: MOST_MILLISECONDS, unit: 'ms' },
    {
      name: 'the same with a merchant ten times as large',
      value: ten / one,
      limit: MOST_GROWTH,
      unit: 'times as long',
    },
  ];
}

/** Takes the order line by line, as a user does, and then asks for all that the products win together. */
async function pricing(size: number): Promise<() => void> {
  const { calculate_sale, applySets, pricingTerms, schemesFor } = await engine();
  const data = merchant(PRODUCTS * size, SETS * size);
  const keys = ['1', '1'];
  const outlet = { price: keys, offer: keys, product_discount: keys };
  const terms = pricingTerms({ data, outlet, domestic_trade_id: 0, today: new Date() });
  const schemes = schemesFor(terms);
  const products = Object.values(data.data_product).slice(0, LINES);
  return () => {
    let order: object = {
      order_list: {},
      gratis_item_list: {},
      gratis_item_list_before_cross_sku: {},
      gratis_item_list_cross_sku: {},
    };
    for (const product of products) {
      order = calculate_sale(order, terms, 12, { ...product, is_EA: 0 });
    }
    for (const kind of ['price', 'discount', 'offer']) {
      order = applySets(order, terms, schemes, kind).order;
    }
  };
}

interface Engine {
  pricingTerms(terms: object): object;
  schemesFor(terms: object): object;
  calculate_sale(order: object, terms: object, quantity: number, product: object): object;
  applySets(order: object, terms: object, schemes: object, kind: string): { order: object };
}

async function engine(): Promise<Engine> {
  const load = (name: string) => import(`../src/app/schemes/engine/${name}.ts`);
  const { load_check_offer_scheme_cross_sku, ...found } = await load('cross-sku-schemes');
  return {
    ...(await load('pricing-terms')),
    ...(await load('order-changes')),
    ...(await load('cross-sku-passes')),
    schemesFor: (terms: object) => ({
      ...load_check_offer_scheme_cross_sku(terms),
      ...found.load_check_price_scheme_cross_sku_by_dt(terms),
      ...found.load_check_discount_scheme_cross_sku(terms),
    }),
  };
}

function merchant(products: number, sets: number) {
  const ids = (count: number) => Array.from({ length: count }, (_, index) => String(index + 1));
  const keyed = <T>(list: string[], make: (id: string) => T, prefix = '_') =>
    Object.fromEntries(list.map((id) => [prefix + id, make(id)]));
  const scheme = (record: object) => ({
    _1: { list: { _1: { date_start: '01-01-2000', date_end: '31-12-2999', ...record } } },
  });
  const tiers = (make: (from: number) => object) =>
    keyed(ids(TIERS), (id) => ({ id, ...make(Number(id) * 2 - 1) }));
  const bounds = (from: number) => ({ qty_from: String(from), qty_to: String(from + 1) });
  const priceTiers = () =>
    tiers((from) => ({ ...bounds(from), price: (30 - from / 4).toFixed(2) }));
  const gift = { id: '1', code: 'P1', name: 'Product 1', qty: '1', unit: 'Case' };
  const offerTiers = () => tiers((from) => ({ ...bounds(from), list: { _1: gift } }));
  const discountTiers = () =>
    tiers((from) => ({
      value_from: String(from),
      value_to: String(from + 1),
      is_by_qty: '1',
      discount_value: String(from / 10),
    }));
  const productsOf = (set: string, member: string) =>
    keyed(
      ids(PRODUCTS_OF_A_SET).map((id) =>
        String((Number(set) - 1) * PRODUCTS_OF_A_SET + Number(id)),
      ),
      (id) => ({ id, [member]: set, code: `P${id}`, name: `Product ${id}`, unit: 'Case' }),
    );
  const all = ids(products);
  const allSets = ids(sets);
  return {
    merchant_info: { is_price_scheme: 1 },
    data_product: keyed(
      all,
      (id) => ({ id, code: `P${id}`, name: `Product ${id}`, unit: 'Case', price: '30.00' }),
      'pro_',
    ),
    list_price_scheme: scheme({ list_items: keyed(all, () => ({ list_price: priceTiers() })) }),
    gratis_promotion_item: scheme({
      list_items: keyed(all, () => ({ unit: 'Case', list_gratis: offerTiers() })),
    }),
    list_product_discount_scheme: scheme({ list: keyed(all, () => ({ list: discountTiers() })) }),
    list_price_scheme_cross_sku: scheme({
      total_rows: sets,
      list_items: keyed(allSets, (set) => productsOf(set, 'price_scheme_cross_id'), '_m'),
      list_price: keyed(allSets, priceTiers, '_m'),
    }),
    gratis_promotion_cross_sku: scheme({
      list_items: keyed(allSets, (set) => productsOf(set, 'merge_id'), '_m'),
      list_gratis: keyed(allSets, offerTiers, '_m'),
    }),
    list_product_discount_scheme_cross: scheme({
      list: keyed(allSets, (id) => ({
        id,
        list_item: productsOf(id, 'merge_id'),
        list_discount: discountTiers(),
      })),
    }),
  };
}

function timeOf(work: () => void): number {
  const start = performance.now();
  work();
  return performance.now() - start;
}

/** What the work costs by itself: other programs on the machine only ever make it slower. */
function quickQuarter(times: number[]): number {
  return times.sort((a, b) => a - b)[times.length >> 2] ?? NaN;
}
