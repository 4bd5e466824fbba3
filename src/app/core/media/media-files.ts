import { inject, Injectable } from '@angular/core';

import { Files, type StoredFile } from '../../platform/files';
import { AppState } from '../state/app-state';
import { Store } from '../store/store';
import { keyOfField, type StoredField } from '../store/store-keys';
import { filesNamedIn, strikeNamed } from './named-files';

/** The downloaded data set names no file that it owns: what was changed in it is in a queue as well. */
const fieldsWithFiles = (Object.keys(keyOfField) as StoredField[]).filter(
  (field) => field !== 'dataInfo',
);

/**
 * Lets go of photos and voice notes. A file stays as long as a stored record names it or it still has to
 * be sent, so a form may call this at any time. A screen that has stored an edited record or removed one
 * passes the record as it was before: then its files go that nobody names any more.
 */
@Injectable({ providedIn: 'root' })
export class MediaFiles {
  private readonly files = inject(Files);
  private readonly store = inject(Store);

  /** Deletes a camera picture, a photo or a voice note that no record has taken. */
  discard(file: StoredFile): Promise<void> {
    return this.discardUnnamed([file]);
  }

  /** The same for all files that a record, a list of records or a form's unsaved work names. */
  discardFilesOf(record: unknown): Promise<void> {
    return this.discardUnnamed(filesNamedIn(record));
  }

  private async discardUnnamed(files: StoredFile[]): Promise<void> {
    if (!files.length) return;
    const unnamed = new Set(files.map(({ name }) => name));
    try {
      strikeNamed(unnamed, await this.store.read('dataUnsentFiles'));
    } catch {
      // Nobody knows what is still to be sent: a file too many is better than one too few.
      return;
    }
    for (const field of fieldsWithFiles) strikeNamed(unnamed, AppState[field]);
    const gone = files.filter(({ name }) => unnamed.has(name));
    await Promise.allSettled(gone.map(({ folder, name }) => this.files.remove(folder, name)));
  }
}
