import { numberOf, withoutResidue } from './numbers';

/** A formatted number, split so that a screen can show its decimals smaller. */
export interface NumberParts {
  before_dot: string;
  after_dot: string;
}

const DEFAULT_DECIMALS = 2;

/** The number of decimals that the merchant's `digit_format_after_decimal` asks for. */
export function merchantDecimals(setting: unknown): number {
  const decimals = Number.parseInt(String(setting), 10);
  // toFixed throws outside 0 to 100, and one bad setting must not take every amount off the screen.
  return decimals >= 0 && decimals <= 100 ? decimals : DEFAULT_DECIMALS;
}

function decimalsOf(amount: number, decimals: number, keepDefault: boolean): number {
  if (Number.isInteger(amount) || keepDefault) return decimals;
  const text = String(amount);
  // Without a point ("1e-7") the whole text counts, which makes such a value a long fraction.
  const length = text.length - (text.indexOf('.') + 1);
  if (length <= decimals) return decimals;
  return length <= 3 ? length : 4;
}

function fixed(amount: number, decimals: number): string {
  // From here on toFixed falls back to "1e+21"; numbers of this size are always whole.
  if (Math.abs(amount) >= 1e21 && Number.isFinite(amount)) {
    return String(BigInt(amount)) + (decimals > 0 ? `.${'0'.repeat(decimals)}` : '');
  }
  // Nothing is left of the sign of what is rounded to nothing.
  return amount.toFixed(decimals).replace(/^-(?=[0.]+$)/, '');
}

/**
 * An amount as money text: "1,234.50". A longer fraction is shown with up to four decimals, unless
 * `keepDefault` is 1. What a computed amount has beyond its real fraction does not count: three times 1.10 is
 * "3.30". A text is read from its start as far as it is a number; "NaN" if it is none.
 */
export function moneyText(
  value: number | string | null | undefined,
  decimals: number,
  keepDefault: 0 | 1 = 0,
): string {
  const amount = withoutResidue(numberOf(value));
  const text = fixed(amount, decimalsOf(amount, decimals, keepDefault === 1));
  // Only digits before a point are grouped: an amount without decimals stays in one piece.
  return text.replace(/\d(?=(\d{3})+\.)/g, '$&,');
}

/** Splits a number text at its first point; without one, the whole text is `after_dot`. */
export function formatNumberDot(text: string): NumberParts {
  const point = text.indexOf('.');
  return { before_dot: text.slice(0, Math.max(point, 0)), after_dot: text.slice(point + 1) };
}

/** A file size in the largest unit it fills: "2 KB". */
export function bytesToSize(bytes: number): string {
  if (!Math.trunc(bytes)) return '0 Byte';
  let size = bytes;
  let unit = 'Bytes';
  // Step by step, because a logarithm can fall just short of a whole number where a unit begins.
  for (const larger of ['KB', 'MB', 'GB', 'TB']) {
    if (Math.abs(size) < 1024) break;
    size /= 1024;
    unit = larger;
  }
  return `${Math.round(size)} ${unit}`;
}

/** The value's text with "," between the groups of three digits of every run of digits. */
export function format_number_3dgit(value: number | string): string {
  return String(value).replace(/\d(?=(\d{3})+(?!\d))/g, '$&,');
}
