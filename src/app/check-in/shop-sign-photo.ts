import { inject, Injectable, signal } from '@angular/core';

import { MediaFiles } from '../core/media/media-files';
import { PhotoCapture } from '../core/media/photo-capture';
import { Busy } from '../core/overlays/busy';
import { Files, type StoredFile } from '../platform/files';
import type { PhotoRef } from '../records/visit';
import { CheckInTexts } from './check-in-texts';

/**
 * The photo of a shop's sign: taken, looked at, taken again if need be, and kept. A screen provides it and
 * shows an `app-shop-sign-photo-dialog`.
 */
@Injectable()
export class ShopSignPhoto {
  private readonly texts = inject(CheckInTexts);
  private readonly capture = inject(PhotoCapture);
  private readonly media = inject(MediaFiles);
  private readonly files = inject(Files);
  private readonly busy = inject(Busy);

  readonly isOpen = signal(false);
  /** The address of the photo on show; empty while none is held. */
  readonly picture = signal('');
  private held?: StoredFile;
  private answer?: (photo: PhotoRef | undefined) => void;

  /** Opens the camera and waits until a photo is kept; undefined when the user has given up. */
  take(): Promise<PhotoRef | undefined> {
    return new Promise((resolve) => {
      this.answer = resolve;
      void this.takeAnother();
    });
  }

  /** A photo that is held stays when the camera gives no new one. */
  async takeAnother(): Promise<void> {
    const { noPhoto } = this.texts;
    const file = await this.capture.takePhoto(noPhoto ? () => noPhoto : undefined);
    if (file) {
      const before = this.held;
      this.picture.set(await this.files.address(file.folder, file.name).catch(() => ''));
      this.held = file;
      if (before) void this.media.discard(before);
    }
    this.isOpen.set(true);
  }

  /** The check-in goes on only with a photo that is safe. */
  async done(): Promise<void> {
    const { held } = this;
    const kept = held && (await this.busy.run(() => this.capture.keepPhoto(held)));
    if (kept) this.close({ fileName: kept.name, path: kept.folder });
  }

  close(photo?: PhotoRef): void {
    if (this.held && !photo) void this.media.discard(this.held);
    this.held = undefined;
    this.picture.set('');
    this.isOpen.set(false);
    this.answer?.(photo);
  }
}
