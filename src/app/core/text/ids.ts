import { funGetDateTime } from './dates';

/** The time in milliseconds, of which ids are made. A new record takes a `freeId`. */
export function funGenerateId(now = new Date()): number {
  return now.getTime();
}

/** The name of a photo of this time. `PhotoCapture` gives every photo that it keeps a name of its own. */
export function createFileName(now = new Date()): string {
  return `${funGenerateId(now)}.jpg`;
}

/**
 * The id of a new record: the time in milliseconds, or the next number that is not taken. Two records of
 * one millisecond would otherwise overwrite each other. Take it inside the change of `Store.saveWork`: before,
 * an earlier step may still bring a record with the same id.
 */
export function freeId(taken: (id: number) => boolean, now = new Date()): number {
  let id = funGenerateId(now);
  while (taken(id)) id++;
  return id;
}

/**
 * The same with the text of its time, for records that the server tells apart by that: no two on the phone have the
 * same, also when its clock was set back.
 */
export function freeTime(
  taken: (id: number) => boolean,
  dateTimes: readonly unknown[],
  now?: Date,
): { id: number; dateTime: string } {
  const timeOf = (id: number) => funGetDateTime(new Date(id));
  const id = freeId((id) => taken(id) || dateTimes.includes(timeOf(id)), now);
  return { id, dateTime: timeOf(id) };
}
