import { inject, Injectable } from '@angular/core';

import { Files } from '../../platform/files';
import { bucketsOf, isBelow, type Piece, type PieceWrite } from './pieces';
import { allKeys, dataSetKey } from './store-keys';

/**
 * A phone that runs out of space may empty the web view's database without asking. What no download brings
 * back therefore lies in the app's own files as well, a file for each piece.
 */
@Injectable({ providedIn: 'root' })
export class WorkCopy {
  private readonly files = inject(Files);
  private lastStep: Promise<unknown> = Promise.resolve();

  /** Repeats what the database has written. Nobody waits for it: the work is stored already. */
  follow(writes: readonly PieceWrite[]): void {
    this.lastStep = this.lastStep.then(async () => {
      for (const { clear, put } of writes) {
        for (const id of clear.filter(isCopied)) await this.remove(id);
        await Promise.all(put.filter(({ id }) => isCopied(id)).map((piece) => this.write(piece)));
      }
    });
  }

  /** All that a new database should begin with. */
  async read(): Promise<Piece[]> {
    await this.lastStep;
    const heads = await this.readPieces(allKeys.filter(isCopied));
    return [...heads, ...(await this.readPieces(heads.flatMap(bucketsOf)))];
  }

  private async readPieces(ids: readonly string[]): Promise<Piece[]> {
    const pieces = await Promise.all(
      ids.map(async (id) => {
        try {
          const file = await this.files.read(this.files.workFolder, fileOf(id));
          return [JSON.parse(await file.text()) as Piece];
        } catch {
          // It was never written, or only in part when the phone went off.
          return [];
        }
      }),
    );
    return pieces.flat();
  }

  private async write(piece: Piece): Promise<void> {
    const content = new Blob([JSON.stringify(piece)], { type: 'application/json' });
    await this.files.write(this.files.workFolder, fileOf(piece.id), content).catch(() => undefined);
  }

  private async remove(id: string): Promise<void> {
    const heads = await this.readPieces([id]);
    const ids = heads.flatMap((head) => [head.id, ...bucketsOf(head)]);
    await Promise.allSettled(ids.map((id) => this.files.remove(this.files.workFolder, fileOf(id))));
  }
}

function isCopied(id: string): boolean {
  return !isBelow(id, dataSetKey);
}

function fileOf(id: string): string {
  return `${id.replace('\u0000', '.')}.json`;
}
