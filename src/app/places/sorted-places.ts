import type { SortDirection } from '../core/ui/sort-panel';

export type PlaceOrder<Key extends string> =
  'distance' | { key: Key; direction: SortDirection } | undefined;

/**
 * The rows of a list in the order that the user has chosen; those that are equal in it stay as they were. With
 * the nearest first, places without a distance come last. Texts are compared by their character codes, not in
 * a language's order.
 */
export function sortedPlaces<T extends { kilometres?: number }, Key extends string>(
  rows: T[],
  order: PlaceOrder<Key>,
  keyOf: (row: T, key: Key) => string | number,
): T[] {
  if (!order) return rows;
  const sign = order !== 'distance' && order.direction === 'z_a' ? -1 : 1;
  // Distances that look the same are the same.
  const valueOf = (row: T) =>
    order === 'distance' ? Math.round((row.kilometres ?? Infinity) * 100) : keyOf(row, order.key);
  return rows
    .map((row) => ({ row, value: valueOf(row) }))
    .sort((a, b) => (a.value < b.value ? -sign : a.value > b.value ? sign : 0))
    .map(({ row }) => row);
}

/** A text as the lists compare it; an absent one is empty. */
export function lowerCase(text: unknown): string {
  return String(text ?? '').toLowerCase();
}
