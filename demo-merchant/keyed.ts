/** A collection as the server sends it: records under a prefix and their id, in order. */
export type Keyed<T> = Record<string, T>;

export function keyed<T extends { id: string }>(entries: Iterable<T>, prefix = '_'): Keyed<T> {
  return keyedBy(entries, (entry) => prefix + entry.id);
}

export function keyedBy<T>(entries: Iterable<T>, keyOf: (entry: T) => string): Keyed<T> {
  const collection: Keyed<T> = {};
  for (const entry of entries) collection[keyOf(entry)] = entry;
  return collection;
}
