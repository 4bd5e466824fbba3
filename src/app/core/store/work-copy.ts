import { inject, Injectable } from '@angular/core';
import type { IDBPDatabase } from 'idb';

import { Files, fileMissing } from '../../platform/files';
import { failureOf } from '../failure';
import type { PieceSchema } from './piece-database';
import { bucketsOf, isBelow, type Piece } from './pieces';
import { allKeys, dataSetKey, type StoreKey } from './store-keys';

/** What a download brings back, and the user's work does not lie in. */
const downloaded: readonly StoreKey[] = [
  dataSetKey,
  'dataDelivery',
  'OutletListToCheckWorkReview',
  'data_previous_stock_sale',
];

const markPrefix = 'uncopied\u0000';

/**
 * A phone that runs out of space may empty the web view's database without asking. What no download brings
 * back therefore lies in the app's own files as well, a file for each piece.
 *
 * The transaction that changes a piece also marks it, and the mark stays until the file is as the database
 * is. So the copy catches up after a restart and after a file that could not be written.
 */
@Injectable({ providedIn: 'root' })
export class WorkCopy {
  private readonly files = inject(Files);
  private lastStep: Promise<unknown> = Promise.resolve();

  /** Brings the files of all marked pieces up to date. Nobody waits for it: the work is stored already. */
  follow(database: IDBPDatabase<PieceSchema>): void {
    this.lastStep = this.lastStep.then(() => this.catchUp(database)).catch(() => undefined);
  }

  /** Resolves when all has been tried that was marked before. */
  async caughtUp(): Promise<void> {
    await this.lastStep;
  }

  /** All that a new database should begin with. A file that cannot be read is an error, never "no work". */
  async read(): Promise<Piece[]> {
    await this.caughtUp();
    const heads = await this.readPieces(allKeys.filter(isCopied));
    return [...heads, ...(await this.readPieces(heads.flatMap(bucketsOf)))];
  }

  private async catchUp(database: IDBPDatabase<PieceSchema>): Promise<void> {
    const marks = await database.getAll(
      'others',
      IDBKeyRange.bound(markPrefix, markPrefix + '\uffff'),
    );
    const done: Piece[] = [];
    // Entries come before the list of their keys, which must never name an entry of an earlier user.
    for (const mark of marks.reverse()) {
      const id = mark.id.slice(markPrefix.length);
      try {
        const piece = (await database.get('others', id)) ?? (await database.get('first', id));
        await (piece ? this.write(piece) : this.remove(id));
        done.push(mark);
      } catch {
        // It stays marked, and the others go on.
      }
    }
    if (!done.length) return;
    const others = database.transaction('others', 'readwrite').store;
    await Promise.all(
      done.map(async ({ id, text }) => {
        // The piece may have changed again meanwhile.
        if ((await others.get(id))?.text === text) await others.delete(id);
      }),
    );
  }

  private async readPieces(ids: readonly string[]): Promise<Piece[]> {
    const pieces = await Promise.all(ids.map((id) => this.readPiece(id)));
    return pieces.flatMap((piece) => piece ?? []);
  }

  /** Undefined: it has no copy, or only a cut one. */
  async readPiece(id: string): Promise<Piece | undefined> {
    for (const name of namesOf(id)) {
      try {
        const file = await this.files.read(this.files.workFolder, name);
        return JSON.parse(await file.text()) as Piece;
      } catch (error) {
        const isCut = error instanceof SyntaxError;
        if (!isCut && failureOf(error).name !== fileMissing.name) throw error;
      }
    }
    return undefined;
  }

  private async write(piece: Piece): Promise<void> {
    const content = new Blob([JSON.stringify(piece)], { type: 'application/json' });
    for (const name of namesOf(piece.id)) {
      await this.files.write(this.files.workFolder, name, content);
    }
  }

  private async remove(id: string): Promise<void> {
    for (const name of namesOf(id)) await this.files.remove(this.files.workFolder, name);
  }
}

export function isCopied(id: string): boolean {
  return !downloaded.some((key) => isBelow(id, key));
}

/** Marks a piece for the copy; each mark differs from every earlier one. */
export function markOf(id: string): Piece {
  return { id: markPrefix + id, text: String(Math.random()) };
}

/** Each piece has two files, written one after the other: a full phone or an empty battery cuts only one. */
function namesOf(id: string): string[] {
  const name = id.replace('\u0000', '.');
  return [`${name}.json`, `${name}.again.json`];
}
