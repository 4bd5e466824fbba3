/** The id of a new record: the time in milliseconds. */
export function funGenerateId(now = new Date()): number {
  return now.getTime();
}

/** The name under which a photo is copied into the app's data folder. */
export function createFileName(now = new Date()): string {
  return `${funGenerateId(now)}.jpg`;
}

/**
 * The time in milliseconds, or the next number that is not taken: two records or photos of one
 * millisecond would otherwise overwrite each other.
 */
export function freeId(taken: (id: number) => boolean, now = new Date()): number {
  let id = funGenerateId(now);
  while (taken(id)) id++;
  return id;
}
