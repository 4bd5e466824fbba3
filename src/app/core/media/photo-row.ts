import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
} from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';

import { LanguageService } from '../labels/language-service';
import { Icon } from '../ui/icon';
import { ToolButton } from '../ui/tool-button';
import { StoredPhoto } from './stored-photo';
import { ignoreSecondTap } from '../second-tap';
import type { FivePhotos } from './five-photos';

/**
 * Five photos beside each other; a tap removes one. A dialog that listens to `camera` gets its button here, as long as
 * there is room for a photo.
 */
@Component({
  selector: 'app-photo-row',
  imports: [Icon, StoredPhoto, ToolButton],
  template: `
    @for (photo of photos().shown(); track photo.slot) {
      <button
        type="button"
        class="photo"
        [attr.aria-label]="value_label.delete + ' ' + ($index + 1)"
        (click)="remove(photo.slot)"
      >
        <img appStoredPhoto [folder]="photo.path" [name]="photo.name" alt="" />
        <app-icon name="cross" />
      </button>
    }
    @if (taps.observed && !photos().isFull()) {
      <button
        app-tool-button
        floating
        class="camera"
        picture="camera"
        [caption]="value_label.take_photo"
        (click)="taps.next()"
      ></button>
    }
  `,
  styleUrl: './photo-row.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhotoRow {
  readonly photos = input.required<FivePhotos>();
  protected readonly taps = new Subject<void>();
  readonly camera = outputFromObservable(this.taps);

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly value_label = inject(LanguageService).current();

  constructor() {
    // A new photo comes into sight: it is at the end of a form that may be long.
    let before: number | undefined;
    afterRenderEffect(() => {
      const count = Object.keys(this.photos().taken()).length;
      if (count > (before ?? count)) this.host.scrollIntoView({ block: 'nearest' });
      before = count;
    });
  }

  /** The next photo moves to where this one was. */
  protected remove(slot: string): void {
    ignoreSecondTap();
    this.photos().remove(slot);
  }
}
