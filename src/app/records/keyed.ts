/** An id, a bound, a price or a flag: the server sends some as texts and some as numbers. */
export type Value = string | number;

/** A record as the server sends it or a screen builds it: plain JSON, known by its members' names. */
export interface PlainRecord {
  [member: string]: unknown;
}

/** A record of the work queues; `uploaded` is 0 until the server has it and 1 after. */
export interface SavedRecord extends PlainRecord {
  uploaded?: number;
}

/** A record without members stands for none. */
export type Empty = Record<string, never>;

export function hasMembers<T extends object>(record: T | Empty | null | undefined): record is T {
  return Object.keys(record ?? {}).length > 0;
}

/** Records under a prefix and their id ("pro_12", "_12", "task_12"), in the order of their entry. */
export type Keyed<T = PlainRecord> = Record<string, T>;

/** The server writes an empty collection as a list, and some collections always are one. */
export type Collection<T> = Keyed<T> | T[];

/**
 * Walks a keyed collection or a list in its order. The server writes an empty collection as a list,
 * and a member that it did not send is absent: both have no entries. A null among them is no record.
 */
export function entries<T>(collection: Collection<T> | null | undefined): [string, T][] {
  return Object.entries(collection ?? {}).filter(([, record]) => record !== null);
}

export function valuesOf<T>(collection: Collection<T> | null | undefined): T[] {
  return collection ? Object.values(collection) : [];
}
