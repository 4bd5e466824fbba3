import { inject, Injectable, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { PhotoCapture } from '../core/media/photo-capture';
import { Busy } from '../core/overlays/busy';
import type { StoredFile } from '../platform/files';
import type { PhotoRef } from '../records/visit';
import { CheckInTexts } from './check-in-texts';

/**
 * The photo of a shop's sign that a check-in waits for. A screen provides it and shows, while it `isOpen`, an
 * `app-photo-panel` beside its frame.
 */
@Injectable()
export class ShopSignPhoto {
  private readonly texts = inject(CheckInTexts);
  private readonly language = inject(LanguageService);
  private readonly capture = inject(PhotoCapture);
  private readonly busy = inject(Busy);

  readonly isOpen = signal(false);
  /** What the camera has given first; the panel takes it again. */
  readonly photo = signal<StoredFile | undefined>(undefined);
  readonly noPhoto = () => this.texts.noPhoto ?? this.language.current().unable_open_camera;
  private answer?: (photo: PhotoRef | undefined) => void;

  /** Opens the camera and waits until a photo is kept; undefined when the user has given up. */
  async take(): Promise<PhotoRef | undefined> {
    this.photo.set(await this.capture.takePhoto(this.noPhoto));
    this.isOpen.set(true);
    return new Promise((resolve) => (this.answer = resolve));
  }

  /** The check-in goes on only with a photo that is safe. */
  async close(photo: StoredFile | undefined): Promise<void> {
    const kept = photo && (await this.busy.run(() => this.capture.keepPhoto(photo)));
    if (photo && !kept) return;
    this.isOpen.set(false);
    this.answer?.(kept && { fileName: kept.name, path: kept.folder });
  }
}
