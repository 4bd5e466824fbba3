import { addDays, momentPieces } from './calendar.ts';
import type { Call } from './call.ts';
import { keyed } from './keyed.ts';
import type { Product } from './products.ts';
import { SeededRandom } from './seeded-random.ts';

/** What the employee's van carries. */
export function vanStock({ merchant, employee }: Call) {
  const random = new SeededRandom(merchant.seed + Number(employee.id));
  const entries = (products: readonly Product[], most: number) =>
    keyed(
      products.map(({ id, code, name, unit, price }) => {
        const loaded = random.whole(5, most);
        const left = random.whole(0, loaded);
        const total = (left * Number(price)).toFixed(2);
        return { id, code, name, qty: String(loaded), qty_balance: String(left), unit, total };
      }),
    );
  return {
    listEmStock: {
      listItems: entries(random.sample(merchant.products, 45), 1800),
      listGratis: entries(random.sample(merchant.products, 6), 40),
    },
  };
}

/** The credit notes that wait for the employee's decision. */
export function pendingCreditNotes({ merchant, employee, now }: Call) {
  const random = new SeededRandom(merchant.seed + 2 * Number(employee.id));
  const lines = (count: number) =>
    keyed(
      random.sample(merchant.products, count).map(({ id, code, name, unit }) => ({
        id,
        code,
        name,
        qty: String(random.whole(1, 60)),
        unit,
      })),
    );
  const notes = employee.type === '5' || employee.delivers ? [3, 2, 1] : [];
  return {
    list: keyed(
      notes.map((daysAgo) => {
        const moment = new Date(addDays(now, -daysAgo).getTime() + 9.5 * 3_600_000);
        const { month, half, minute, ...pieces } = momentPieces(moment);
        const id = `${employee.id}${daysAgo}`;
        return {
          id,
          code: `CN${id}`,
          status_name: 'Pending',
          date_time_info: { ...pieces, month_str: month, minutes: minute, status: half },
          list: lines(daysAgo + 1),
          listGratis: daysAgo === 2 ? lines(1) : {},
        };
      }),
    ),
    total_row: notes.length,
    total_row_accept: 0,
  };
}
