/**
 * The server's records mark their switches in four forms, and each reader tests one of them. The
 * forms are not interchangeable: a switch sent in another form is off.
 */

/** On only as the text "1". */
export function isTextOne(value: unknown): boolean {
  return value === '1';
}

/** On when the text or number reads as the whole number 1. */
export function isWholeOne(value: unknown): boolean {
  return Number.parseInt(String(value), 10) === 1;
}

/** On only as the number 1: the text "1" does not count. */
export function isNumberOne(value: unknown): boolean {
  return value === 1;
}

/** On as 1 or "1". */
export function isLooselyOne(value: unknown): boolean {
  return value === 1 || value === '1';
}
