import { Injectable } from '@angular/core';
import { openDB, type DBSchema, type IDBPDatabase } from 'idb';

import { debugWorld } from '../../platform/debug-world';
import type { StoredDataSet } from '../state/stored-data-set';
import { memberId, rangeBelow, wholeValue, type Piece, type PieceWrite } from './pieces';
import type { StoreKey } from './store-keys';

interface PieceSchema extends DBSchema {
  pieces: { key: string; value: Piece };
}

/** The phone's database under the key-value store: one table of pieces. */
@Injectable({ providedIn: 'root' })
export class PieceDatabase {
  private opened?: Promise<IDBPDatabase<PieceSchema>>;

  /** All pieces of some keys, in one transaction. */
  async read(keys: readonly StoreKey[]): Promise<Map<string, Piece>> {
    if (debugWorld().storeFails?.read) throw new Error('The store cannot be read');
    const database = await this.open();
    const { store } = database.transaction('pieces');
    const found = await Promise.all(
      keys.flatMap((key) => [
        store.get(key).then((piece) => (piece ? [piece] : [])),
        store.getAll(IDBKeyRange.bound(...rangeBelow(key))),
      ]),
    );
    return new Map(found.flat().map((piece) => [piece.id, piece]));
  }

  /** Does all of the writes or none. */
  async write(writes: readonly PieceWrite[]): Promise<void> {
    if (debugWorld().storeFails?.write) throw new Error('The store is full');
    const database = await this.open();
    // "strict" waits until the data has left the operating system's buffers: phones lose power.
    const transaction = database.transaction('pieces', 'readwrite', { durability: 'strict' });
    const requests = writes.flatMap(({ clear, put }) => [
      ...clear.flatMap((id) => [
        transaction.store.delete(id),
        transaction.store.delete(IDBKeyRange.bound(...rangeBelow(id))),
      ]),
      ...put.map((piece) => transaction.store.put(piece)),
    ]);
    await Promise.all([...requests, transaction.done]);
  }

  private open(): Promise<IDBPDatabase<PieceSchema>> {
    const forget = () => (this.opened = undefined);
    this.opened ??= openDB<PieceSchema>('velmora', 1, {
      upgrade: (database) => {
        const table = database.createObjectStore('pieces', { keyPath: 'id' });
        for (const [key, value] of Object.entries(debugWorld().stored ?? {})) {
          for (const piece of wholeValue(key as StoreKey, value).put) void table.put(piece);
          const { data_login } = value as StoredDataSet;
          if (data_login) {
            void table.put({ id: memberId('data_login'), text: JSON.stringify(data_login) });
          }
        }
      },
      terminated: forget,
    }).catch((error: unknown) => {
      forget();
      throw error;
    });
    return this.opened;
  }
}
