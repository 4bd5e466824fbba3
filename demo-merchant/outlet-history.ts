/*
 * Makes up the past visits of an outlet, one a week, for a random choice of products. The rows are
 * drawn once and then shaped four ways, so the order and stock lists agree on dates and
 * quantities. The results depend on the sequence of draws from `random`, so adding or moving a
 * draw changes what follows.
 */
import { addDays, dayMonthYear, timeOfDay } from './calendar.ts';
import type { Product } from './products.ts';
import type { SeededRandom } from './seeded-random.ts';

/**
 * Every call with no visits returns this same object, so callers must not write to it.
 */
export const NO_HISTORY = {
  order_list: {},
  stock_list: {},
  last_check_sale: {},
  last_check_stock: {},
};

/** What an outlet had on its shelves and bought at its last visits, by product. */
export function outletHistory(
  random: SeededRandom,
  products: readonly Product[],
  visits: number,
  today: Date,
  assortment = 3,
) {
  if (visits === 0) return NO_HISTORY;
  const bought = random.sample(products, assortment);
  const rows = bought.map((product) =>
    Array.from({ length: visits }, (_, visit) => {
      // Visit 0 lies 7 days back, visit 1 lies 14, so the newest comes first.
      const day = addDays(today, -7 * (visit + 1));
      // Adds between 480 and 1020 minutes, which is 8:00 to 17:00 on a day that starts at
      // midnight.
      const moment = new Date(day.getTime() + random.whole(8 * 60, 17 * 60) * 60_000);
      return {
        date: `${dayMonthYear(moment)} ${timeOfDay(moment)}`,
        unit: product.unit,
        ordered: String(random.whole(1, 12)),
        counted: String(random.whole(0, 8)),
      };
    }),
  );
  // With `last` a product gets its newest row alone instead of an array. This relies on the newest
  // row being first.
  const perProduct = <T>(shape: (row: (typeof rows)[number][number]) => T, last = false) =>
    Object.fromEntries(
      bought.map((product, index) => {
        const shaped = (rows[index] ?? []).map(shape);
        return [`_${product.id}`, last ? shaped[0] : shaped];
      }),
    );
  const sale = (row: (typeof rows)[number][number]) => ({
    date: row.date,
    qty: row.ordered,
    unit: row.unit,
    stock_qty: row.counted,
    stock_unit: row.unit,
  });
  const stock = (row: (typeof rows)[number][number]) => ({
    date: row.date,
    qty: row.counted,
    unit: row.unit,
    order_qty: row.ordered,
    order_unit: row.unit,
  });
  return {
    order_list: perProduct(sale),
    stock_list: perProduct(stock),
    last_check_sale: perProduct(sale, true),
    last_check_stock: perProduct(stock, true),
  };
}
