import { inject, Injectable, signal } from '@angular/core';

import type { StoredFile } from '../../platform/files';
import type { PhotoRef } from '../../records/visit';
import { Busy } from '../overlays/busy';
import { PhotoCapture } from './photo-capture';

/**
 * A photo without which something does not go on. A screen provides it and shows, while it `isOpen`, an
 * `app-photo-panel` beside its frame.
 */
@Injectable()
export class RequiredPhoto {
  protected readonly capture = inject(PhotoCapture);
  private readonly busy = inject(Busy);

  readonly isOpen = signal(false);
  private answer?: (photo: PhotoRef | undefined) => void;

  /** Opens the panel and waits until a photo is kept; undefined when the user has given up. */
  ask(): Promise<PhotoRef | undefined> {
    this.isOpen.set(true);
    return new Promise((resolve) => (this.answer = resolve));
  }

  /** What waits goes on only with a photo that is safe. `notCopied` is as in `keepPhoto`. */
  async close(photo: StoredFile | undefined, notCopied?: string): Promise<void> {
    const kept = photo && (await this.busy.run(() => this.capture.keepPhoto(photo, notCopied)));
    if (photo && !kept) return;
    this.isOpen.set(false);
    this.answer?.(kept && { fileName: kept.name, path: kept.folder });
  }
}
