const MONTHS =
  'January February March April May June July August September October November December';
export const MONTH_NAMES: readonly string[] = MONTHS.split(' ');

const two = (value: number): string => String(value).padStart(2, '0');

export function addDays(day: Date, days: number): Date {
  return new Date(day.getFullYear(), day.getMonth(), day.getDate() + days);
}

/** The first day of the month that lies `months` after the month of `day`. */
export function monthStart(day: Date, months = 0): Date {
  return new Date(day.getFullYear(), day.getMonth() + months, 1);
}

/** "31-12-2025", the form of every date that a scheme or document carries. */
export function dayMonthYear(day: Date): string {
  return `${two(day.getDate())}-${two(day.getMonth() + 1)}-${day.getFullYear()}`;
}

/** "2025-12-31", the form of the dates in requests. */
export function isoDay(day: Date): string {
  return `${day.getFullYear()}-${two(day.getMonth() + 1)}-${two(day.getDate())}`;
}

export function readIsoDay(text: string): Date | undefined {
  const parts = /^(\d{4})-(\d{2})-(\d{2})/.exec(text);
  if (!parts) return undefined;
  const day = new Date(Number(parts[1]), Number(parts[2]) - 1, Number(parts[3]));
  return isoDay(day) === parts[0] ? day : undefined;
}

/** Monday is 1, Sunday 7. */
export function weekday(day: Date): number {
  return day.getDay() || 7;
}

/** The pieces in which documents show a moment: day, month, year and a 12-hour time. */
export function momentPieces(moment: Date) {
  return {
    date: two(moment.getDate()),
    month: (MONTH_NAMES[moment.getMonth()] as string).slice(0, 3),
    year: String(moment.getFullYear()),
    hour: two(moment.getHours() % 12 || 12),
    minute: two(moment.getMinutes()),
    half: moment.getHours() < 12 ? 'AM' : 'PM',
  };
}

export function timeOfDay(moment: Date): string {
  return `${two(moment.getHours())}:${two(moment.getMinutes())}:${two(moment.getSeconds())}`;
}
