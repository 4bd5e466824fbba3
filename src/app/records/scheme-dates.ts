import type { Validity } from './schemes';

/** The calendar day of a "DD-MM-YYYY" text as a number that grows with the day; NaN for any other text. */
export function dayOf(text: string): number {
  const [day = NaN, month = NaN, year = NaN] = text.split('-').map(Number);
  return dayNumber(year, month, day);
}

function dayNumber(year: number, month: number, day: number): number {
  return (year * 100 + month) * 100 + day;
}

/**
 * Whether today is one of the scheme's days on the phone's calendar, its first and last day included. Where no day
 * is given, each scheme counts.
 */
export function datesIncludeToday({ date_start, date_end }: Validity, today?: Date): boolean {
  if (!date_start || !date_end || !today) return true;
  const now = dayNumber(today.getFullYear(), today.getMonth() + 1, today.getDate());
  return dayOf(date_start) <= now && now <= dayOf(date_end);
}
