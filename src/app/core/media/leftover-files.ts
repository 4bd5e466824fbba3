import { inject, Injectable } from '@angular/core';

import { Files } from '../../platform/files';
import { AppState } from '../state/app-state';
import { Store } from '../store/store';
import { allKeys } from '../store/store-keys';
import { isCopied } from '../store/work-copy';
import { logoName } from './file-names';
import { MediaFiles, strikeNamedInState } from './media-files';
import { strikeNamed } from './named-files';

/** The stored work of the user. Downloads name only the files of `filesOfDataSet`. */
const keysOfWork = allKeys.filter(isCopied);

/**
 * Files that belong to nothing: the app was closed between the camera and the saving of a form, or before a
 * removal or a log-out was done.
 */
@Injectable({ providedIn: 'root' })
export class LeftoverFiles {
  private readonly files = inject(Files);
  private readonly store = inject(Store);
  private readonly media = inject(MediaFiles);

  /** One pass after a start of the app, when the whole state is read. Never fails. */
  async remove(): Promise<void> {
    try {
      const old = await this.files.untouched();
      const unnamed = new Set(old.map(({ name }) => name));
      strikeNamed(unnamed, filesOfDataSet());
      strikeNamedInState(unnamed);
      // Mostly nothing is left by now, and the store need not be read again.
      if (!unnamed.size) return;
      // Before a sign-in, saved work lies in the store only.
      strikeNamed(unnamed, Object.values(await this.store.readAll(keysOfWork)));
      // Since the start the server may have taken a record that the phone cannot remove.
      await this.media.discardWhenWritten(old.filter(({ name }) => unnamed.has(name)));
    } catch {
      // Nobody knows what is still needed. The next start tries it again.
    }
  }
}

/** The merchant's logo, and the training videos with their pictures. */
function filesOfDataSet(): unknown[] {
  const { merchant_info = {}, videos_list } = AppState.dataInfo ?? {};
  return [logoName(merchant_info), videos_list];
}
