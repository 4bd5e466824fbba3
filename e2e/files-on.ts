import type { Page } from '@playwright/test';

/** Puts files on the phone and gives the paths of all that it has, but for the copy of the stored work. */
export function filesOn(page: Page, added: string[] = []): Promise<string[]> {
  return page.evaluate(
    (added) =>
      new Promise<string[]>((resolve) => {
        const opening = indexedDB.open('velmora-files', 1);
        opening.onupgradeneeded = () => opening.result.createObjectStore('files');
        opening.onsuccess = () => {
          const files = opening.result.transaction('files', 'readwrite').objectStore('files');
          for (const path of added) files.put({ type: '', bytes: new ArrayBuffer(1) }, path);
          const keys = files.getAllKeys();
          keys.onsuccess = () =>
            resolve((keys.result as string[]).filter((path) => !path.startsWith('work/')));
          opening.result.close();
        };
      }),
    added,
  );
}
