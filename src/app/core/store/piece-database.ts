import { inject, Injectable } from '@angular/core';
import { type DBSchema, type IDBPDatabase, openDB } from 'idb';

import { debugWorld } from '../../platform/debug-world';
import type { StoredDataSet } from '../../records/stored-data-set';
import { failureOf } from '../failure';
import { startOnce } from '../start-once';
import {
  apply,
  collectionOf,
  comesFirst,
  isBelow,
  memberId,
  rangeBelow,
  wholeValue,
  type Piece,
  type PieceWrite,
} from './pieces';
import type { StoreKey } from './store-keys';
import { isCopied, markOf, WorkCopy } from './work-copy';

interface Table {
  key: string;
  value: Piece;
}

/** What the first screen needs lies in a table of its own, which is read in one go. */
export interface PieceSchema extends DBSchema {
  first: Table;
  others: Table;
}

const databaseName = 'velmora';
const tables = ['first', 'others'] as const;

declare global {
  /** The page reads the first table while the app's script still loads: see index.html. */
  var velmoraFirstPieces: Promise<Piece[] | undefined> | undefined;
}

/** The phone's database under the key-value store. */
@Injectable({ providedIn: 'root' })
export class PieceDatabase {
  /** Is called when the phone has emptied the database under the running app. */
  emptied?: () => void;

  private readonly copy = inject(WorkCopy);
  private readonly open = startOnce((forget) => this.openNow(forget));
  private wasOpen = false;

  /** The pieces of some keys, or of pieces with others below, in one transaction. */
  async read(ids: readonly string[]): Promise<Map<string, Piece>> {
    refuseIf(debugWorld().storeFails?.read);
    const database = await this.open();
    const transaction = database.transaction(tables);
    const found = await Promise.all(
      tables.flatMap((name) => {
        const table = transaction.objectStore(name);
        return ids.flatMap((id) => [
          table.get(id).then((piece) => (piece ? [piece] : [])),
          table.getAll(IDBKeyRange.bound(...rangeBelow(id))),
        ]);
      }),
    );
    return byId(found.flat());
  }

  /** All that the first screen needs. */
  async readFirst(): Promise<Map<string, Piece>> {
    refuseIf(debugWorld().storeFails?.read);
    const early = await globalThis.velmoraFirstPieces;
    // Only a start may use it: the app changes the table from then on.
    globalThis.velmoraFirstPieces = undefined;
    return byId(early ?? (await (await this.open()).getAll('first')));
  }

  /**
   * Does the work of `read` and `readFirst` piece by piece, for a phone that cannot read one of them any more:
   * a cleaning app may delete the files in which the web view keeps long values. Work then comes from its
   * copy, and what a download brings back counts as absent.
   */
  async readEach(ids?: readonly string[]): Promise<Map<string, Piece>> {
    refuseIf(debugWorld().storeFails?.read);
    const database = await this.open();
    const pieces = new Map<string, Piece>();
    const lost: string[] = [];
    for (const table of tables) {
      for (const id of await database.getAllKeys(table)) {
        if (ids ? !ids.some((top) => isBelow(id, top)) : !comesFirst(id)) continue;
        const piece = await database.get(table, id).catch(unlessLost);
        if (piece && isReadable(piece)) pieces.set(id, piece);
        else lost.push(id);
      }
    }
    if (!lost.length) return pieces;
    const mends = await Promise.all(lost.map((id) => this.mend(id)));
    for (const mend of mends) apply(mend, pieces);
    // Without space the next start does all this again.
    await this.write(mends).catch(() => undefined);
    return pieces;
  }

  /** Does all of the writes or none. */
  async write(writes: readonly PieceWrite[]): Promise<void> {
    refuseIf(debugWorld().storeFails?.write);
    const database = await this.open();
    // "strict" waits until the data has left the operating system's buffers: phones lose power.
    const transaction = database.transaction(tables, 'readwrite', { durability: 'strict' });
    const first = transaction.objectStore('first');
    const others = transaction.objectStore('others');
    const requests: Promise<unknown>[] = [transaction.done];
    const mark = (ids: string[]) =>
      Promise.all(ids.filter(isCopied).map((id) => others.put(markOf(id))));
    try {
      for (const { clear, put } of writes) {
        for (const id of clear) {
          const below = IDBKeyRange.bound(...rangeBelow(id));
          for (const table of [first, others]) {
            if (isCopied(id)) {
              requests.push(table.getAllKeys(id).then(mark), table.getAllKeys(below).then(mark));
            }
            requests.push(table.delete(id), table.delete(below));
          }
        }
        for (const piece of put) {
          requests.push((comesFirst(piece.id) ? first : others).put(piece));
        }
        requests.push(mark(put.map(({ id }) => id)));
      }
    } catch (error) {
      // A piece that the database refuses at once does not end the transaction by itself.
      transaction.abort();
      await Promise.allSettled(requests);
      throw error;
    }
    await Promise.all(requests);
    this.copy.follow(database);
  }

  private async mend(id: string): Promise<PieceWrite> {
    if (isCopied(id)) return { clear: [], put: [(await this.copy.readPiece(id)) ?? { id }] };
    // A list of outlets that lacks some would pass for all of them.
    const whole = collectionOf(id);
    return { clear: [whole], put: [{ id: whole }] };
  }

  private async openNow(terminated: () => void): Promise<IDBPDatabase<PieceSchema>> {
    const databases = await indexedDB.databases();
    const isThere = databases.some(({ name }) => name === databaseName);
    // On a phone that has been worked with, the database was emptied: the new one begins with the copy.
    const kept = isThere ? [] : await this.copy.read();
    keepForGood();
    const database = await openDB<PieceSchema>(databaseName, 1, {
      upgrade: (database) => {
        const first = database.createObjectStore('first', { keyPath: 'id' });
        const others = database.createObjectStore('others', { keyPath: 'id' });
        for (const piece of [...pretendedPieces(), ...kept]) {
          void (comesFirst(piece.id) ? first : others).put(piece);
        }
      },
      terminated,
    });
    this.copy.follow(database);
    if (this.wasOpen && !isThere) this.emptied?.();
    this.wasOpen = true;
    return database;
  }
}

/** Browsers empty a database that is not marked so when space runs out. */
function keepForGood(): void {
  const storage = navigator.storage as StorageManager | undefined;
  storage?.persist().catch(() => undefined);
}

/** What a pretended phone has in its store from the start, with the password that it would keep apart. */
function pretendedPieces(): Piece[] {
  return Object.entries(debugWorld().stored ?? {}).flatMap(([key, value]) => {
    const { data_login } = value as StoredDataSet;
    const login = { id: memberId('data_login'), text: JSON.stringify(data_login) };
    return [...wholeValue(key as StoreKey, value).put, ...(data_login ? [login] : [])];
  });
}

/** All other errors may pass. */
function unlessLost(error: unknown): undefined {
  const { name } = failureOf(error);
  if (!['NotReadableError', 'NotFoundError', 'DataError'].includes(name)) throw error;
}

function isReadable({ text = 'null', entries = 'null' }: Piece): boolean {
  try {
    JSON.parse(text);
    JSON.parse(entries);
    return true;
  } catch {
    return false;
  }
}

function byId(pieces: Piece[]): Map<string, Piece> {
  return new Map(pieces.map((piece) => [piece.id, piece]));
}

function refuseIf(fails: boolean | undefined): void {
  if (fails) throw new Error('The store does not answer');
}
