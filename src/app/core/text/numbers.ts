/** The leading number of a text or a number; NaN where there is none. */
export function numberOf(value: unknown): number {
  return typeof value === 'number' ? value : Number.parseFloat(String(value));
}

/** For sums and products: one missing number must not turn a whole invoice into "NaN". */
export function amountOf(value: unknown): number {
  return numberOf(value) || 0;
}

export function isGiven<T>(value: T | '' | null | undefined): value is T {
  return value !== undefined && value !== null && value !== '';
}

/** The sum of numbers and number texts. */
export function sumOf(values: readonly unknown[]): number {
  return values.reduce<number>((sum, value) => sum + amountOf(value), 0);
}

/** How many percent of a base an amount is; of nothing, or of what a difference has left behind, it is 0. */
export function percentOf(amount: number, base: number): number {
  return withoutResidue(base) ? (amount / base) * 100 : 0;
}

/**
 * Takes off what binary fractions leave behind a sum or a difference: 0.3 less 0.1 is 0.2 then, and not a
 * little less. Whatever is keyed has fewer than these six decimals.
 */
export function withoutResidue(value: number): number {
  return Number(value.toFixed(6));
}
