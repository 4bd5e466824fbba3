import type { Page } from '@playwright/test';

interface Piece {
  id: string;
  text?: string;
}

interface JoinsPieces {
  joinPieces(key: string, pieces: ReadonlyMap<string, Piece>): unknown;
}

/** Reads a key of the app's store and joins its pieces as the app itself does. */
export async function storedValue(page: Page, key: string): Promise<unknown> {
  // The app's imports have no file ending. Playwright resolves them, Node's type check does not.
  const source = '../src/app/core/store/pieces.ts';
  const { joinPieces } = (await import(source)) as JoinsPieces;
  const pieces = await storedPieces(page);
  return joinPieces(key, new Map(pieces.map((piece) => [piece.id, piece])));
}

/** All that the app's key-value store holds. */
export function storedPieces(page: Page): Promise<Piece[]> {
  return page.evaluate(
    () =>
      new Promise<Piece[]>((resolve, reject) => {
        const opening = indexedDB.open('velmora');
        opening.onerror = () => reject(opening.error);
        // The app has not made its store yet, and shall do so itself.
        opening.onupgradeneeded = () => {
          opening.transaction?.abort();
          resolve([]);
        };
        opening.onsuccess = () => {
          const transaction = opening.result.transaction(['first', 'others']);
          const tables = [...transaction.objectStoreNames].map((name) =>
            transaction.objectStore(name).getAll(),
          );
          transaction.oncomplete = () => resolve(tables.flatMap(({ result }) => result as Piece[]));
          transaction.onerror = () => reject(transaction.error);
          opening.result.close();
        };
      }),
  );
}
