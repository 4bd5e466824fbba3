import type { LoginRecord } from '../state/login-record';
import type { Keyed } from '../state/records';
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
  /** A collection's keys in their order; the entries are in its buckets. */
  entries?: string[];
}

export interface PieceWrite {
  /** These pieces, with everything below them, go before the new ones are put. */
  clear: string[];
  put: Piece[];
}

const separator = '\u0000';
const bucketCount = 64;
/** Members of the data set with a longer text are parsed when they are first read. */
const longText = 10_000;

/** The collections in buckets. A stored collection must not join or leave this list: see `changedPart`. */
const inBuckets = new Set<string>([
  'dataCheckTask',
  'dataReceivedPayment',
  'dataCheckTaskDelivery',
  'datacheckedTaskWorkReview',
  'datacheckedTaskWorkWith',
  'dataSavedSale',
  'dataExpenses',
  'dataSavedOutlet',
  'dataOutletUpdated',
  'data_previous_stock_sale',
  'OutletListToCheckWorkReview',
  ...['data_outlet', 'data_product', 'current_using_brand', 'mytask_list', 'list_consignment'].map(
    memberId,
  ),
] satisfies (StoreKey | string)[]);

/** What to write when a whole value has changed. */
export function wholeValue(key: StoreKey, value: unknown): PieceWrite {
  if (key !== dataSetKey) return { clear: [key], put: split(key, value) };
  const set = value as Record<string, unknown>;
  const members = Object.keys(set).flatMap((name) => member(set, name));
  return { clear: [key], put: [...headOf(set), ...members] };
}

/**
 * What to write when one member of the data set or one entry of a collection has changed. It relies on
 * the rest being stored already, in the same shape.
 */
export function changedPart(key: StoreKey, value: unknown, path: readonly string[]): PieceWrite {
  if (path.length === 0) return wholeValue(key, value);
  if (key !== dataSetKey) return changedEntry(key, value, path[0]);
  const set = value as Record<string, unknown>;
  const [name, entry] = path;
  const { clear, put } =
    entry === undefined
      ? { clear: [memberId(name)], put: member(set, name) }
      : changedEntry(memberId(name), set[name], entry);
  return { clear, put: [...headOf(set), ...put] };
}

/** Joins the pieces of a value; undefined when there is none. */
export function joinPieces(key: StoreKey, pieces: ReadonlyMap<string, Piece>): unknown {
  const head = pieces.get(key);
  if (!head) return undefined;
  if (!head.members) return join(head, pieces);
  const set: Record<string, unknown> = {};
  for (const name of head.members) {
    const piece = pieces.get(memberId(name));
    if (!piece) continue;
    if (piece.text !== undefined && piece.text.length < longText) set[name] = join(piece, pieces);
    else readLater(set, name, () => join(piece, pieces));
  }
  return set;
}

/** The key range of everything below a piece. */
export function rangeBelow(id: string): [string, string] {
  return [id + separator, id + separator + '\uffff'];
}

export function isBelow(id: string, parent: string): boolean {
  return id === parent || id.startsWith(parent + separator);
}

export function memberId(name: string): string {
  return dataSetKey + separator + name;
}

/** The list of members, and the login record: its stored text never holds the password. */
function headOf(set: Record<string, unknown>): Piece[] {
  const members = Object.keys(set).filter((name) => isStorable(set, name));
  const login = set['data_login'] as LoginRecord | undefined;
  const head: Piece = { id: dataSetKey, members };
  return login
    ? [head, { id: memberId('data_login'), text: JSON.stringify({ ...login, password: '' }) }]
    : [head];
}

/** A member that is still unread has a value; asking for it would parse it. */
function isStorable(set: Record<string, unknown>, name: string): boolean {
  const property = Object.getOwnPropertyDescriptor(set, name);
  return property?.get !== undefined || property?.value !== undefined;
}

/** The login record goes with the head. */
function member(set: Record<string, unknown>, name: string): Piece[] {
  if (name === 'data_login' || set[name] === undefined) return [];
  return split(memberId(name), set[name]);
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
  return [{ id, entries: Object.keys(value) }, ...texts];
}

function changedEntry(id: string, value: unknown, changedKey: string): PieceWrite {
  if (!isSpread(id, value)) return { clear: [id], put: split(id, value) };
  const number = bucketOf(changedKey);
  const keys = Object.keys(value);
  const entries: Keyed<unknown> = {};
  for (const key of keys) if (bucketOf(key) === number) entries[key] = value[key];
  return { clear: [], put: [{ id, entries: keys }, bucketPiece(id, number, entries)] };
}

function bucketPiece(id: string, number: number, entries: Keyed<unknown>): Piece {
  return { id: id + separator + number, text: JSON.stringify(entries) };
}

function join(piece: Piece, pieces: ReadonlyMap<string, Piece>): unknown {
  if (!piece.entries) return JSON.parse(piece.text ?? 'null');
  const all: Keyed<unknown> = {};
  for (let number = 0; number < bucketCount; number++) {
    const bucket = pieces.get(piece.id + separator + number);
    if (bucket) Object.assign(all, JSON.parse(bucket.text ?? '{}'));
  }
  return Object.fromEntries(
    piece.entries.filter((key) => key in all).map((key) => [key, all[key]]),
  );
}

function readLater(set: Record<string, unknown>, name: string, read: () => unknown): void {
  const shape = { enumerable: true, configurable: true };
  const settle = (value: unknown) => {
    Object.defineProperty(set, name, { ...shape, value, writable: true });
    return value;
  };
  Object.defineProperty(set, name, { ...shape, get: () => settle(read()), set: settle });
}

function isSpread(id: string, value: unknown): value is Keyed<unknown> {
  return inBuckets.has(id) && typeof value === 'object' && value !== null && !Array.isArray(value);
}

function bucketOf(key: string): number {
  let hash = 0;
  for (let i = 0; i < key.length; i++) hash = (hash * 31 + key.charCodeAt(i)) | 0;
  return Math.abs(hash) % bucketCount;
}
