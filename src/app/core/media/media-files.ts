import { inject, Injectable } from '@angular/core';

import { Files, type StoredFile } from '../../platform/files';
import { AppState } from '../state/app-state';
import { Store } from '../store/store';
import { filesNamedIn, strikeNamed } from './named-files';

/** What was downloaded names no file of a record: what was changed in it is in a queue as well. */
const fieldsWithoutFiles = ['dataInfo', 'dataDelivery', 'OutletListToCheckWorkReview'];

/**
 * Lets go of photos and voice notes. Every deletion goes through here: a file stays as long as the state
 * names it, in a stored record or in a visit in progress, or as it still has to be sent.
 *
 * First change the entry, then pass what it held to `discardFilesOf`: those of its files go that nobody names
 * any more. One that is passed too early stays until the next start of the app.
 */
@Injectable({ providedIn: 'root' })
export class MediaFiles {
  private readonly files = inject(Files);
  private readonly store = inject(Store);

  /** Deletes a camera picture, a photo or a voice note that no record has taken. */
  discard(file: StoredFile): Promise<void> {
    return this.discardAll([file]);
  }

  /** The same for all files that a record, a list of records or a form's unsaved work names. */
  discardFilesOf(record: unknown): Promise<void> {
    return this.discardAll(filesNamedIn(record));
  }

  /**
   * The same for files of what the server has taken, or another has replaced. They stay while a full phone cannot
   * write that: a restart brings the record back, and they belong to it.
   */
  async discardWhenWritten(files: readonly StoredFile[]): Promise<void> {
    if (await this.store.isWorkWritten()) await this.discardAll(files);
  }

  private async discardAll(files: readonly StoredFile[]): Promise<void> {
    const unnamed = new Set(files.map(({ name }) => name));
    try {
      strikeNamedInState(unnamed);
      if (!unnamed.size) return;
      strikeNamed(unnamed, await this.store.read('dataUnsentFiles'));
      // Meanwhile a record may have come back into the state because its removal could not be stored.
      strikeNamedInState(unnamed);
    } catch {
      // Nobody knows what is still needed: a file too many is better than one too few.
      return;
    }
    await this.remove(files.filter(({ name }) => unnamed.has(name)));
  }

  /** Leaves no file of a user who has signed out. What cannot be removed now goes after the next start. */
  async forgetUser(): Promise<void> {
    await this.remove(await this.files.all().catch(() => []));
  }

  private async remove(files: readonly StoredFile[]): Promise<void> {
    await Promise.allSettled(files.map(({ folder, name }) => this.files.remove(folder, name)));
  }
}

/** Fails while a part of the state is still unread. */
export function strikeNamedInState(names: Set<string>): void {
  for (const [field, value] of Object.entries(AppState)) {
    if (!names.size) return;
    if (!fieldsWithoutFiles.includes(field)) strikeNamed(names, value);
  }
}
