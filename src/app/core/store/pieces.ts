import type { Keyed } from '../../records/keyed';
import type { DataSetMember } from '../../records/stored-data-set';
import { dataSetKey, type StoreKey } from './store-keys';

/**
 * Large values are stored in pieces, so that saving one outlet costs what one outlet costs and not what
 * thousands do. The data set has a piece for each member, and the collections that grow with the work or
 * the merchant are spread over a fixed number of buckets by their entries' keys. Reading joins the pieces
 * to an equal document.
 */
export interface Piece {
  id: string;
  /** JSON text of the value, or of a bucket's entries. */
  text?: string;
  /** The data set's members in their order; each has a piece of its own. */
  members?: string[];
  /** JSON text of a collection's keys in their order; the entries are in its buckets. */
  entries?: string;
}

export interface PieceWrite {
  /** These pieces, with everything below them, go before the new ones are put. */
  clear: string[];
  put: Piece[];
}

const separator = '\u0000';
/** Parts the data set from its long members, which a start of the app reads after all else. */
const laterSeparator = '\u0001';
const longText = 10_000;
/** The home shows them, however long they are. */
const shownFirst: readonly string[] = [
  'merchant_info',
  'employee_info',
  'employee_name',
  'data_place_retention',
  'month',
  'year',
] satisfies DataSetMember[];
const bucketCount = 512;
/** How long joining may hold up the app at a time, in ms. */
const longestStep = 10;

/** The collections in buckets. One that phones hold as a single text already may join them: see `storedWhole`. */
const longCollections: StoreKey[] = [
  'dataCheckTask',
  'dataReceivedPayment',
  'dataCheckTaskDelivery',
  'dataDelivery',
  'data_editPO',
  'datacheckedTaskWorkReview',
  'datacheckedTaskWorkWith',
  'dataSavedSale',
  'dataExpenses',
  'dataSavedOutlet',
  'dataOutletUpdated',
  'data_previous_stock_sale',
  'OutletListToCheckWorkReview',
  'dataSummary',
];
/** A member that phones hold already must not join these: its text has another id. */
const longMembers: DataSetMember[] = [
  'data_outlet',
  'data_product',
  'current_using_brand',
  'mytask_list',
  'list_consignment',
];
const inBuckets = new Set<string>([...longCollections, ...longMembers.map(laterId)]);

/** The collections that grow with the work: reading them takes time. */
export function isLongCollection(key: StoreKey): boolean {
  return inBuckets.has(key);
}

/** Whether a piece belongs to what the first screen needs. */
export function comesFirst(id: string): boolean {
  return !id.includes(laterSeparator) && !inBuckets.has(collectionOf(id));
}

/** What to write when a whole value has changed. */
export function wholeValue(key: StoreKey, value: unknown): PieceWrite {
  if (key !== dataSetKey) return { clear: [key], put: split(key, value) };
  const set = value as DataSet;
  const members = Object.keys(set).flatMap((name) => member(set, name));
  return { clear: [key], put: [...headOf(set), ...members] };
}

/**
 * What to write when one member of the data set or one entry of a collection has changed. `isStored` tells
 * whether the rest of an object is stored already; if not, it is written whole. What a write clears, it
 * writes whole.
 */
export function changedPart(
  key: StoreKey,
  value: unknown,
  path: readonly string[],
  isStored: (id: string, value: unknown) => boolean,
): PieceWrite {
  const [name, entry] = path;
  if (name === undefined || !isStored(key, value)) return wholeValue(key, value);
  if (key !== dataSetKey) return changedEntry(key, value as Keyed<unknown>, name);
  const set = value as DataSet;
  const id = laterId(name);
  const changed = set[name];
  const { clear, put } =
    entry !== undefined && isStored(id, changed)
      ? changedEntry(id, changed as Keyed<unknown>, entry)
      : { clear: [memberId(name), id], put: member(set, name) };
  return { clear, put: [...headOf(set), ...put] };
}

/** The objects in a value that can be written entry by entry, each with the id of its piece. */
export function entryCollections(key: StoreKey, value: unknown): [string, object][] {
  if (key !== dataSetKey) return isSpread(key, value) ? [[key, value]] : [];
  if (!value) return [];
  const set = value as DataSet;
  const unread = unreadMembers(set);
  const members = Object.keys(set).filter((name) => !unread.includes(name));
  return [
    [key, set],
    ...members.flatMap((name): [string, object][] => {
      const member = set[name];
      return isSpread(laterId(name), member) ? [[laterId(name), member]] : [];
    }),
  ];
}

/** The collections that lie there as one text, from before they had buckets: their next write has to be whole. */
export function storedWhole(pieces: ReadonlyMap<string, Piece>): string[] {
  return [...pieces.values()]
    .filter(({ id, text }) => text && inBuckets.has(id))
    .map(({ id }) => id);
}

/**
 * Joins the pieces of a value; undefined when there is none. Members of the data set whose pieces are not
 * given are unread: see `unreadMembers`.
 */
export function joinPieces(key: StoreKey, pieces: ReadonlyMap<string, Piece>): unknown {
  const head = pieces.get(key);
  if (!head) return undefined;
  if (!head.members) return join(head, pieces);
  const set: DataSet = {};
  for (const name of head.members) {
    const piece = pieces.get(memberId(name)) ?? pieces.get(laterId(name));
    if (piece) set[name] = join(piece, pieces);
    else leaveUnread(set, name);
  }
  return set;
}

/** Does the work of `joinPieces` for long collections, and lets the app breathe in between. */
export async function joinInSteps(
  ids: readonly string[],
  pieces: ReadonlyMap<string, Piece>,
): Promise<unknown[]> {
  const values: unknown[] = [];
  let begun = performance.now();
  for (const id of ids) {
    const steps = joining(pieces.get(id), pieces);
    for (let isDone = false; !isDone;) {
      const step = steps.next();
      if (step.done) values.push(step.value);
      isDone = step.done === true;
      // Each pause costs some milliseconds: one after every bucket would take seconds.
      if (performance.now() - begun < longestStep) continue;
      await new Promise((resolve) => setTimeout(resolve));
      begun = performance.now();
    }
  }
  return values;
}

/** The members of a record that are stored but not read yet; asking for their value is an error. */
export function unreadMembers(set: object): string[] {
  const properties = Object.entries(Object.getOwnPropertyDescriptors(set));
  return properties.filter(([, { get }]) => get).map(([name]) => name);
}

/** The ids of the pieces that hold the entries of a collection in buckets. */
export function bucketsOf({ id, entries }: Piece): string[] {
  const keys = JSON.parse(entries ?? '[]') as string[];
  return [...new Set(keys.map((key) => id + separator + bucketOf(key)))];
}

/** The id of the collection whose entries a piece holds, or else the piece's own. */
export function collectionOf(id: string): string {
  const parent = id.slice(0, Math.max(0, id.lastIndexOf(separator)));
  return inBuckets.has(parent) ? parent : id;
}

export function apply({ clear, put }: PieceWrite, pieces: Map<string, Piece>): void {
  for (const id of pieces.keys()) if (clear.some((top) => isBelow(id, top))) pieces.delete(id);
  for (const piece of put) pieces.set(piece.id, piece);
}

/** The key range of everything below a piece. */
export function rangeBelow(id: string): [string, string] {
  return [id + separator, id + laterSeparator + '\uffff'];
}

export function isBelow(id: string, parent: string): boolean {
  return (
    id === parent || id.startsWith(parent + separator) || id.startsWith(parent + laterSeparator)
  );
}

export function memberId(name: string): string {
  return dataSetKey + separator + name;
}

export function laterId(name: string): string {
  return dataSetKey + laterSeparator + name;
}

type DataSet = Record<string, unknown>;

/** The list of members, and the login record: its stored text never holds the password. */
function headOf(set: DataSet): Piece[] {
  const unread = unreadMembers(set);
  const members = Object.keys(set).filter(
    (name) => unread.includes(name) || set[name] !== undefined,
  );
  const login = set['data_login'] as object | undefined;
  const head: Piece = { id: dataSetKey, members };
  if (!login) return [head];
  const shown = Object.keys(login).map((name) =>
    name === 'password' ? [name, ''] : [name, login[name as never]],
  );
  return [head, { id: memberId('data_login'), text: JSON.stringify(Object.fromEntries(shown)) }];
}

/** The login record goes with the head. */
function member(set: DataSet, name: string): Piece[] {
  const value = set[name];
  if (name === 'data_login' || value === undefined) return [];
  if (isSpread(laterId(name), value)) return split(laterId(name), value);
  const text = JSON.stringify(value);
  const isFirst = text.length < longText || shownFirst.includes(name);
  return [{ id: isFirst ? memberId(name) : laterId(name), text }];
}

/** Marks a member as stored but not read yet: asking for its value is an error, setting it is not. */
export function leaveUnread(set: object, name: string): void {
  const shape = { enumerable: true, configurable: true };
  Object.defineProperty(set, name, {
    ...shape,
    get: () => {
      throw new Error(`"${name}" is still being read`);
    },
    set: (value: unknown) => Object.defineProperty(set, name, { ...shape, value, writable: true }),
  });
}

function split(id: string, value: unknown): Piece[] {
  if (!isSpread(id, value)) return [{ id, text: JSON.stringify(value) }];
  const buckets = new Map<number, Keyed<unknown>>();
  for (const [key, entry] of Object.entries(value)) {
    const number = bucketOf(key);
    const bucket = buckets.get(number) ?? {};
    bucket[key] = entry;
    buckets.set(number, bucket);
  }
  const texts = [...buckets].map(([number, entries]) => bucketPiece(id, number, entries));
  return [orderPiece(id, Object.keys(value)), ...texts];
}

function changedEntry(id: string, value: Keyed<unknown>, changedKey: string): PieceWrite {
  const number = bucketOf(changedKey);
  const keys = Object.keys(value);
  const entries: Keyed<unknown> = {};
  for (const key of keys) if (bucketOf(key) === number) entries[key] = value[key];
  return { clear: [], put: [orderPiece(id, keys), bucketPiece(id, number, entries)] };
}

/** One text costs less than thousands when it is stored. */
function orderPiece(id: string, keys: string[]): Piece {
  return { id, entries: JSON.stringify(keys) };
}

function bucketPiece(id: string, number: number, entries: Keyed<unknown>): Piece {
  return { id: id + separator + number, text: JSON.stringify(entries) };
}

function join(piece: Piece, pieces: ReadonlyMap<string, Piece>): unknown {
  const steps = joining(piece, pieces);
  for (;;) {
    const step = steps.next();
    if (step.done) return step.value;
  }
}

function* joining(
  piece: Piece | undefined,
  pieces: ReadonlyMap<string, Piece>,
): Generator<void, unknown, void> {
  if (!piece) return undefined;
  if (!piece.entries) return piece.text && JSON.parse(piece.text);
  const all: Keyed<unknown> = {};
  for (let number = 0; number < bucketCount; number++) {
    const bucket = pieces.get(piece.id + separator + number);
    if (!bucket) continue;
    Object.assign(all, JSON.parse(bucket.text ?? '{}'));
    yield;
  }
  const value: Keyed<unknown> = {};
  for (const key of JSON.parse(piece.entries) as string[]) if (key in all) value[key] = all[key];
  return value;
}

function isSpread(id: string, value: unknown): value is Keyed<unknown> {
  return inBuckets.has(id) && typeof value === 'object' && value !== null && !Array.isArray(value);
}

function bucketOf(key: string): number {
  let hash = 0;
  for (let i = 0; i < key.length; i++) hash = (hash * 31 + key.charCodeAt(i)) | 0;
  return Math.abs(hash) % bucketCount;
}
