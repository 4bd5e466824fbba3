import { Directive, effect, inject, input, signal } from '@angular/core';

import { Files } from '../../platform/files';

/**
 * Shows a photo of a record, or one that the camera has just given:
 * <img appStoredPhoto [folder]="photo.path" [name]="photo.name" alt="" />.
 * The picture stays empty when its file is gone.
 */
@Directive({ selector: 'img[appStoredPhoto]', host: { '[attr.src]': 'address()' } })
export class StoredPhoto {
  readonly folder = input.required<string>();
  readonly name = input.required<string>();

  protected readonly address = signal<string | null>(null);
  private readonly files = inject(Files);

  constructor() {
    effect((onCleanup) => {
      let isShown = true;
      onCleanup(() => (isShown = false));
      this.files.address(this.folder(), this.name()).then(
        (address) => isShown && this.address.set(address),
        () => isShown && this.address.set(null),
      );
    });
  }
}
