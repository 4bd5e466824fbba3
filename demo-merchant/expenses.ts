import { Refusal, type Call } from './call.ts';
import { EXPENSE_GROUPS } from './lookups.ts';

/** An expense of a van seller as it was booked. */
export interface BookedExpense {
  username: string;
  fields: Record<string, string>;
}

/** Books an expense. One that comes again, as its answer was lost, is booked already: the time tells them apart. */
export function bookExpense({ memory, employee: { username }, fields }: Call) {
  const dateTime = fields.text('dateTime');
  if (!/^\d\d-\d\d-\d{4} \d\d:\d\d:\d\d$/.test(dateTime)) {
    throw new Refusal('The time of this expense is missing.');
  }
  if (!(Number(fields.text('amount')) > 0)) throw new Refusal('This is no amount.');
  if (!EXPENSE_GROUPS.some(({ id }) => id === fields.text('expenses_group_id'))) {
    throw new Refusal('This expense group is not known.');
  }
  const key = `${username} ${dateTime}`;
  if (!memory.expenses.has(key)) {
    memory.expenses.set(key, { username, fields: fields.withoutSecrets() });
  }
  return { message: 'The expense is booked.' };
}
