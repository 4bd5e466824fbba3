import { keyed } from './keyed.ts';
import { decimal } from './money.ts';
import { DOMESTIC_TRADES, type Product } from './products.ts';
import { byGroupAndCode, competingSets, productSets, schemeKind } from './scheme-codes.ts';

export const PRICE_SCHEMES = schemeKind('PS', 31, 'Prices');

const LEVELS = [
  [1, 9, 0.98],
  [10, 29, 0.95],
  [30, 9999, 0.92],
] as const;

export function buildPriceSchemes(products: readonly Product[], today: Date) {
  return {
    list_price_scheme: byGroupAndCode(PRICE_SCHEMES, today, (code) => ({
      list_items: keyed(
        products
          .filter((_, index) => (index + Number(code.id)) % 3 !== 0)
          .map((product) => ({
            id: product.id,
            code: product.code,
            name: product.name,
            unit: product.unit,
            list_price: tiers(`${code.id}${product.id}`, Number(product.price), 1),
            list_ea_price: isSoldSingly(product)
              ? tiers(`${code.id}${product.id}9`, itemPrice(product), 5)
              : [],
          })),
      ),
    })),
    list_price_scheme_cross_sku: byGroupAndCode(PRICE_SCHEMES, today, (code) => {
      const sets = competingSets(products, 5, 3);
      const priced = (singly: boolean) =>
        Object.fromEntries(
          sets.map((set) => {
            const first = set.products[0] as Product;
            const price = singly ? itemPrice(first) : Number(first.price);
            const id = `${code.id}${set.id}${singly ? 8 : 7}`;
            return [`_m${set.id}`, tiers(id, price * 0.97, singly ? 10 : 2)];
          }),
        );
      return {
        total_rows: sets.length,
        list_items: Object.fromEntries(
          sets.map((set) => [
            `_m${set.id}`,
            keyed(
              set.products.map(({ id, code, name }) => ({
                id,
                price_scheme_cross_id: set.id,
                code,
                name,
              })),
            ),
          ]),
        ),
        list_price: priced(false),
        list_ea_price: priced(true),
      };
    }),
  };
}

/** Sets priced together for merchants whose prices follow the domestic trade. */
export function buildTradePriceSets(products: readonly Product[]) {
  return keyed(
    productSets(products, 4, 2).map((set) => ({
      id: set.id,
      code: `MIX${set.id}`,
      name: `Mixed ${set.products[0]?.group_name ?? ''}`,
      list_items: keyed(set.products.map(({ id, code, name }) => ({ id, code, name }))),
      listPrice: Object.fromEntries(
        DOMESTIC_TRADES.slice(0, 3).map((trade) => [
          `_${trade.id}`,
          {
            id: trade.id,
            list: LEVELS.map(([from, to, share], index) => ({
              id: `${set.id}${trade.id}${index + 1}`,
              from_qty: String(from * 2),
              to_qty: String(to * 2),
              price: decimal(Number(set.products[0]?.price ?? 0) * (share - 0.02)),
            })),
          },
        ]),
      ),
    })),
  );
}

function tiers(id: string, price: number, step: number) {
  return LEVELS.map(([from, to, share], index) => ({
    id: `${id}${index + 1}`,
    qty_from: String(from * step),
    qty_to: String((to + 1) * step - 1),
    price: decimal(price * share),
    ea_price: '',
  }));
}

export function isSoldSingly(product: Product): boolean {
  return Number(product.EA_Calculate) > 1;
}

function itemPrice(product: Product): number {
  return Number(product.price) / Number(product.EA_Calculate);
}
