import type { Keyed, SavedRecord } from './keyed';

/** The records of a queue; an absent queue has none. */
export function recordCount(queue: Keyed<unknown> | undefined): number {
  return Object.keys(queue ?? {}).length;
}

/** The records that are still to be sent: those whose `uploaded` is the number 0. */
export function unsentCount(queue: Keyed<SavedRecord> | undefined): number {
  return Object.values(queue ?? {}).filter(({ uploaded }) => uploaded === 0).length;
}
