import { inject, Injectable, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { RequiredPhoto } from '../core/media/required-photo';
import type { StoredFile } from '../platform/files';
import type { PhotoRef } from '../records/visit';
import { CheckInTexts } from './check-in-texts';

/** The photo of a shop's sign that a check-in waits for: the camera opens before its panel. */
@Injectable()
export class ShopSignPhoto extends RequiredPhoto {
  private readonly texts = inject(CheckInTexts, { optional: true });
  private readonly language = inject(LanguageService);

  /** What the camera has given first; the panel takes it again. */
  readonly photo = signal<StoredFile | undefined>(undefined);
  readonly noPhoto = () => this.texts?.noPhoto ?? this.language.current().unable_open_camera;

  async take(): Promise<PhotoRef | undefined> {
    this.photo.set(await this.capture.takePhoto(this.noPhoto));
    return this.ask();
  }
}
