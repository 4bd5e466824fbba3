export type SentRecord = Record<string, unknown>;

/** The records of a list as JSON; undefined when the text is none. */
export function readList(text = ''): SentRecord[] | undefined {
  const list = readJson(text);
  return Array.isArray(list) && list.every(isRecord) ? list : undefined;
}

/** The records of a keyed collection as JSON; undefined when the text is none. */
export function readKeyed(text = ''): SentRecord[] | undefined {
  const collection = readJson(text);
  if (!isRecord(collection) || Array.isArray(collection)) return undefined;
  const records = Object.values(collection);
  return records.every(isRecord) ? records : undefined;
}

/** The records within a record, which come as a list or as a keyed collection. */
export const recordsIn = (collection: unknown): SentRecord[] =>
  isRecord(collection) ? Object.values(collection).filter(isRecord) : [];

const isRecord = (value: unknown): value is SentRecord =>
  typeof value === 'object' && value !== null;

function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
