import { addDays, momentPieces } from './calendar.ts';
import { keyed } from './keyed.ts';
import { moneyText } from './money.ts';
import type { SeededRandom } from './seeded-random.ts';

/** An amount and the same as it is shown. */
export const amountOf = (value: number) => ({ value, value_formate: moneyText(value) });

export type OpenInvoice = ReturnType<typeof openInvoices>[string];

/** Invoices that an outlet or a depot has still to pay, oldest first. */
export function openInvoices(random: SeededRandom, owner: string, count: number, today: Date) {
  return keyed(
    Array.from({ length: count }, (_, index) => {
      const id = `${owner}${index + 1}`;
      const day = addDays(today, -7 * (count - index) - random.whole(0, 6));
      const { half, ...moment } = momentPieces(
        new Date(day.getTime() + random.whole(8 * 60, 17 * 60) * 60_000),
      );
      const amount = random.whole(400, 48_000) / 100;
      const paid = random.chance(0.3) ? Math.round(amount * 50) / 100 : 0;
      return {
        id,
        inv_code: `INV${id}`,
        inv_ref: random.chance(0.5) ? `R-${random.whole(1000, 9999)}` : '',
        date_process: { ...moment, status_time: half },
        amount: amountOf(amount),
        balance: amountOf(Math.round((amount - paid) * 100) / 100),
        currency_symbol: '$',
      };
    }),
  );
}
