import type { Outlet } from './outlets.ts';
import type { Product } from './products.ts';
import { keyed } from './keyed.ts';
import type { SeededRandom } from './seeded-random.ts';

/** Goods that are in outlets but still belong to the merchant, by outlet. */
export function buildConsignments(
  random: SeededRandom,
  outlets: readonly Outlet[],
  products: readonly Product[],
) {
  return Object.fromEntries(
    outlets
      .filter(() => random.chance(0.08))
      .map((outlet) => [
        `_${outlet.pk_i_id}`,
        {
          id: outlet.pk_i_id,
          list_items: keyed(
            random.sample(products, random.whole(1, 5)).map((product) => ({
              id: product.id,
              code: product.code,
              ean_code: product.ean,
              name: product.name,
              unit: product.unit,
              images: product.photo,
              qty: String(random.whole(2, 30)),
            })),
          ),
        },
      ]),
  );
}
