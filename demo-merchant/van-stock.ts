import type { Call } from './call.ts';
import { takenBack } from './credit-notes.ts';
import { keyed } from './keyed.ts';
import type { Product } from './products.ts';
import { SeededRandom } from './seeded-random.ts';

/** What the employee's van carries: what was loaded, and what accepted credit notes have brought back. */
export function vanStock(call: Call) {
  const { merchant, employee } = call;
  const random = new SeededRandom(merchant.seed + Number(employee.id));
  const loaded = (count: number, most: number) =>
    new Map(
      random.sample(merchant.products, count).map((product) => {
        const quantity = random.whole(5, most);
        return [product, { loaded: quantity, left: random.whole(0, quantity) }];
      }),
    );
  const products = loaded(Math.round(merchant.products.length * 0.4), 1800);
  const freeGoods = loaded(6, 40);
  const back = takenBack(call);
  for (const [stock, goods] of [
    [products, back.goods],
    [freeGoods, back.freeGoods],
  ] as const) {
    for (const { product, quantity } of goods) {
      const { loaded = 0, left = 0 } = stock.get(product) ?? {};
      stock.set(product, { loaded: loaded + quantity, left: left + quantity });
    }
  }
  return { listEmStock: { listItems: entries(products), listGratis: entries(freeGoods) } };
}

function entries(stock: ReadonlyMap<Product, { loaded: number; left: number }>) {
  return keyed(
    [...stock].map(([{ id, code, name, unit, price }, { loaded, left }]) => ({
      id,
      code,
      name,
      qty: String(loaded),
      qty_balance: String(left),
      unit,
      total: (left * Number(price)).toFixed(2),
    })),
  );
}
