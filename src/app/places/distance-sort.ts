import type { SortDirection } from '../core/ui/sort-panel';

export type PlaceOrder<Key extends string> =
  'distance' | { key: Key; direction: SortDirection } | undefined;

/** The rows of a list in the order that the user has chosen; without one they stay as they are. */
export function sortedPlaces<T extends { kilometres?: number }, Key extends string>(
  rows: T[],
  order: PlaceOrder<Key>,
  keyOf: (row: T, key: Key) => string | number,
): T[] {
  if (!order) return rows;
  if (order === 'distance') return distanceSort(rows, ({ kilometres }) => kilometres);
  return keySort(rows, (row) => keyOf(row, order.key), order.direction);
}

/**
 * The nearest first; places without a distance come last. Those that are equally far when they are shown
 * stay in their order.
 */
export function distanceSort<T>(
  records: readonly T[],
  kilometres: (record: T) => number | undefined,
): T[] {
  return sorted(records, (record) => Math.round((kilometres(record) ?? Infinity) * 100));
}

/** By one key. Texts are compared by their character codes, not in a language's order. */
export function keySort<T>(
  records: readonly T[],
  keyOf: (record: T) => string | number,
  direction: SortDirection,
): T[] {
  return sorted(records, keyOf, direction === 'z_a' ? -1 : 1);
}

function sorted<T>(
  records: readonly T[],
  keyOf: (record: T) => string | number,
  sign: 1 | -1 = 1,
): T[] {
  return records
    .map((record) => ({ record, key: keyOf(record) }))
    .sort((a, b) => (a.key < b.key ? -sign : a.key > b.key ? sign : 0))
    .map(({ record }) => record);
}
