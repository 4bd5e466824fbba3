/** A point in time, or the text of a calendar day or time that starts with "YYYY-MM-DD". */
export type DateLike = Date | number | string;

/** The parts of a record's date-time text, as the lists show them. */
export interface DateParts {
  date: string;
  /** Three English letters, "Jan" to "Dec". */
  month: string;
  month_num: string;
  year: string;
  /** On the 12-hour dial, except that the hour after midnight stays "00". */
  hour: string;
  minute: string;
  second: string;
  status_hour: 'AM' | 'PM';
}

const MONTHS = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ');

// Not padStart: the seconds of a duration may carry a fraction ("05.5").
function twoDigits(value: number): string {
  return (value < 10 ? '0' : '') + String(value);
}

function readDate(date: DateLike): Date {
  if (typeof date !== 'string') return new Date(date);
  // The engine would take "07-03-2025" for the 3rd of July and find a date in many a plain word.
  if (!/^\d{4}-\d\d-\d\d/.test(date)) return new Date(NaN);
  // A day without a time would be midnight UTC, which is still the day before in the Americas.
  return new Date(date.length === 10 ? `${date}T00:00:00` : date);
}

function clockParts(now: Date): string[] {
  return [now.getHours(), now.getMinutes(), now.getSeconds()].map(twoDigits);
}

/** The local calendar day as "YYYY-MM-DD" or "MM-DD-YYYY"; "DD-MM-YYYY" for any other format. */
export function funDateByFormat(date: DateLike, format: string): string {
  const read = readDate(date);
  const day = twoDigits(read.getDate());
  const month = twoDigits(read.getMonth() + 1);
  const year = String(read.getFullYear());
  if (format === 'YYYY-MM-DD') return `${year}-${month}-${day}`;
  if (format === 'MM-DD-YYYY') return `${month}-${day}-${year}`;
  return `${day}-${month}-${year}`;
}

/** The local calendar day as "DD-MM-YYYY". */
export function funFormatDate(date: DateLike): string {
  return funDateByFormat(date, 'DD-MM-YYYY');
}

/** Turns a record's "DD-MM-YYYY" into the "YYYY-MM-DD" of a date field, and back; empty stays empty. */
export function turnDate(date: string): string {
  return date.split('-').reverse().join('-');
}

/** Today as "YYYY-MM-DD". */
export function funGetDate(now = new Date()): string {
  return funDateByFormat(now, 'YYYY-MM-DD');
}

/** The date-time text of every saved record: "DD-MM-YYYY HH:MM:SS", the hour 00 to 23. */
export function funGetDateTime(now = new Date()): string {
  return `${funFormatDate(now)} ${clockParts(now).join(':')}`;
}

/** The day of such a text, as it begins. */
export function dayOfDateTime(text: string): Date {
  return readDate(turnDate(text.slice(0, 10)));
}

/** The time in a visit's QR text and transaction code: 14 digits, the year first. */
export function funGenerateQrcode(now = new Date()): string {
  return funGetDate(now).replaceAll('-', '') + clockParts(now).join('');
}

/** "Jan" to "Dec" for "01" to "12"; the empty text for anything else. */
export function funStrMMM(month: string): string {
  return MONTHS.find((_, index) => twoDigits(index + 1) === month) ?? '';
}

/** Cuts a text of {@link funGetDateTime}, or its date alone, into its parts. */
export function subStringDate(text: string): DateParts {
  const month_num = text.slice(3, 5);
  const hour = text.slice(11, 13);
  return {
    date: text.slice(0, 2),
    month: funStrMMM(month_num),
    month_num,
    year: text.slice(6, 10),
    hour: Number(hour) > 12 ? twoDigits(Number(hour) - 12) : hour,
    minute: text.slice(14, 16),
    second: text.slice(17, 19),
    status_hour: Number(hour) >= 12 ? 'PM' : 'AM',
  };
}

/** A duration as "HH:MM:SS"; the seconds keep up to two decimals. */
export function SecondsTohhmmss(duration: number): string {
  const hours = Math.floor(duration / 3600);
  const minutes = Math.floor((duration - hours * 3600) / 60);
  const seconds = Math.round((duration - hours * 3600 - minutes * 60) * 100) / 100;
  return [hours, minutes, seconds].map(twoDigits).join(':');
}
