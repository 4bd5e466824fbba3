declare const form: unique symbol;
type Switch<Form> = (string | number) & { readonly [form]?: Form };

/**
 * The server's records mark their switches in four forms, and each reader tests one of them. The forms are
 * not interchangeable: a switch sent in another form is off. So a declared switch names its form, and the
 * test of another form does not take it. A switch without a form of its own is a plain text or number.
 */
export type TextSwitch = Switch<'text'>;
export type WholeSwitch = Switch<'whole'>;
export type NumberSwitch = Switch<'number'>;
export type LooseSwitch = Switch<'loose'>;

/** On only as the text "1". */
export function isTextOne(value: TextSwitch | null | undefined): boolean {
  return value === '1';
}

/** On when the text or number reads as the whole number 1. */
export function isWholeOne(value: WholeSwitch | null | undefined): boolean {
  return Number.parseInt(String(value), 10) === 1;
}

/** On only as the number 1: the text "1" does not count. */
export function isNumberOne(value: NumberSwitch | null | undefined): boolean {
  return value === 1;
}

/** On as 1 or "1". */
export function isLooselyOne(value: LooseSwitch | null | undefined): boolean {
  return value === 1 || value === '1';
}
