import { computed, DestroyRef, inject, signal } from '@angular/core';

import type { Failure } from '../failure';
import { MediaFiles } from './media-files';
import { PhotoCapture } from './photo-capture';
import { Busy } from '../overlays/busy';
import { ignoreSecondTap } from '../second-tap';
import type { Keyed } from '../../records/keyed';
import type { PhotoSlot } from '../../records/visit';

const slotKeys = ['index_0', 'index_1', 'index_2', 'index_3', 'index_4'];

/**
 * The up to five photos of a record whose dialog is open: those that it has, and those that the camera has given
 * since. A new one takes the first free slot. `PhotoRow` shows them.
 */
export class FivePhotos {
  private readonly capture = inject(PhotoCapture);
  private readonly media = inject(MediaFiles);
  private readonly busy = inject(Busy);
  private readonly destroyed = inject(DestroyRef);

  private readonly saved = signal<Keyed<PhotoSlot>>({});
  /** Still the camera's own files. */
  readonly taken = signal<Keyed<PhotoSlot>>({});

  readonly shown = computed(() => {
    const photos = { ...this.saved(), ...this.taken() };
    return slotKeys.flatMap((slot) => (photos[slot] ? [{ slot, ...photos[slot] }] : []));
  });
  readonly isFull = computed(() => this.shown().length === slotKeys.length);

  /**
   * `forget` takes a saved photo out of its record: it goes at once, whatever the dialog ends with. A record that is
   * always new has none.
   */
  constructor(private readonly forget?: (slot: string, photo: PhotoSlot) => void) {}

  show(saved: Keyed<PhotoSlot> | undefined): void {
    this.saved.set(saved ?? {});
  }

  async take(alertText?: (failure: Failure) => string): Promise<void> {
    const file = await this.capture.takePhoto(alertText);
    if (!file) return;
    const slot = slotKeys.find((slot) => !this.shown().some((photo) => photo.slot === slot));
    if (!slot || this.destroyed.destroyed) return this.media.discard(file);
    // A tap removes a photo, and this one may come to where the camera's button was.
    ignoreSecondTap();
    this.taken.update((taken) => ({ ...taken, [slot]: { name: file.name, path: file.folder } }));
  }

  remove(slot: string): void {
    const isNew = slot in this.taken();
    const photos = isNew ? this.taken : this.saved;
    const { [slot]: photo, ...others } = photos();
    if (!photo) return;
    photos.set(others);
    if (!isNew) this.forget?.(slot, photo);
    void this.media.discardFilesOf(photo);
  }

  /** Keeps the new photos and gives all of them as the record names them. */
  async keep(): Promise<Keyed<PhotoSlot>> {
    const taken = Object.entries(this.taken());
    if (!taken.length) return this.saved();
    const kept = await this.busy.run(() =>
      Promise.all(
        taken.map(async ([slot, { name, path }]) => {
          const file = await this.capture.keepPhoto({ folder: path, name });
          return [slot, { name: file.name, path: file.folder }];
        }),
      ),
    );
    return { ...this.saved(), ...Object.fromEntries(kept ?? taken) };
  }
}
