import { keyed } from './keyed.ts';
import { moneyText } from './money.ts';
import { isSoldSingly } from './price-schemes.ts';
import type { Product } from './products.ts';
import { byGroupAndCode, competingSets, schemeKind } from './scheme-codes.ts';

export const OFFER_SCHEMES = schemeKind('OS', 51, 'Free goods');

export function buildOfferSchemes(products: readonly Product[], today: Date) {
  /** The free item of a product: an article of the same group, which may be swapped for others. */
  const gift = (product: Product, qty: number, unit: string, swappable: boolean) => {
    const siblings = products.filter((other) => other.group_id === product.group_id).slice(0, 3);
    const { id, api_code, code, name } = product;
    const free = { id, api_code, code, name, qty: String(qty), unit };
    if (!swappable) return free;
    const others = siblings.filter((other) => other.id !== id);
    return {
      ...free,
      list_attach_item_change: keyed(others.map(({ id, code, name }) => ({ id, code, name }))),
    };
  };

  const offerTiers = (
    id: string,
    product: Product,
    steps: readonly (readonly [from: number, to: number, free: number])[],
    unit: string,
  ) =>
    steps.map(([from, to, free], index) => ({
      id: `${id}${index + 1}`,
      qty_from: String(from),
      qty_to: String(to),
      qty_from_formate: moneyText(from),
      qty_to_formate: moneyText(to),
      list: keyed([gift(product, free, unit, index > 0)]),
    }));

  const PACKS = [
    [10, 19, 1],
    [20, 49, 2],
    [50, 9999, 6],
  ] as const;
  const SINGLE_ITEMS = [
    [12, 35, 1],
    [36, 9999, 4],
  ] as const;

  return {
    gratis_promotion_item: byGroupAndCode(OFFER_SCHEMES, today, (code, { date_start }) => ({
      is_date: date_start ? '1' : '0',
      list_items: keyed(
        products
          .filter((_, index) => (index + Number(code.id)) % 4 === 0)
          .map((product) => {
            const id = `${code.id}${product.id}`;
            const singly = isSoldSingly(product);
            return {
              id: product.id,
              code: product.code,
              name: product.name,
              unit: product.unit,
              list_gratis: keyed(offerTiers(id, product, PACKS, product.unit)),
              list_gratis_ea: singly
                ? keyed(offerTiers(`${id}9`, product, SINGLE_ITEMS, product.measurement_code))
                : {},
            };
          }),
      ),
    })),
    gratis_promotion_cross_sku: byGroupAndCode(OFFER_SCHEMES, today, (code) => {
      const sets = competingSets(products, 6, 2);
      const perSet = (singly: boolean) =>
        Object.fromEntries(
          sets.map((set) => {
            const first = set.products[0] as Product;
            const unit = singly ? first.measurement_code : first.unit;
            const id = `${code.id}${set.id}${singly ? 8 : 7}`;
            return [`_m${set.id}`, offerTiers(id, first, singly ? SINGLE_ITEMS : PACKS, unit)];
          }),
        );
      return {
        list_items: Object.fromEntries(
          sets.map((set) => [
            `_m${set.id}`,
            keyed(
              set.products.map(({ id, unit, code, name }) => ({
                id,
                merge_id: set.id,
                unit,
                code,
                name,
              })),
            ),
          ]),
        ),
        list_gratis: perSet(false),
        list_gratis_ea: perSet(true),
      };
    }),
  };
}
