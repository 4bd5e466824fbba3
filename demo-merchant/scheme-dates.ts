import { addDays, dayMonthYear, monthStart } from './calendar.ts';

/** The days on which a scheme applies. */
export interface Validity {
  date_start: string;
  date_end: string;
}

/** From the start of last month to the end of next month. */
export function running(today: Date): Validity {
  return between(monthStart(today, -1), addDays(monthStart(today, 2), -1));
}

/** The whole of last month, so that it is over today. */
export function ended(today: Date): Validity {
  return between(monthStart(today, -1), addDays(monthStart(today), -1));
}

export const UNLIMITED: Validity = { date_start: '', date_end: '' };

function between(first: Date, last: Date): Validity {
  return { date_start: dayMonthYear(first), date_end: dayMonthYear(last) };
}
