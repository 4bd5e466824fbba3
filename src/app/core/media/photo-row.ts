import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
} from '@angular/core';

import { LanguageService } from '../labels/language-service';
import { Icon } from '../ui/icon';
import { StoredPhoto } from './stored-photo';
import { ignoreSecondTap } from '../second-tap';
import type { FivePhotos } from './five-photos';

/** Five photos beside each other; a tap removes one. What stands within the element comes after them. */
@Component({
  selector: 'app-photo-row',
  imports: [Icon, StoredPhoto],
  template: `
    @for (photo of photos().shown(); track photo.slot) {
      <button
        type="button"
        [attr.aria-label]="value_label.delete + ' ' + ($index + 1)"
        (click)="remove(photo.slot)"
      >
        <img appStoredPhoto [folder]="photo.path" [name]="photo.name" alt="" />
        <app-icon name="cross" />
      </button>
    }
    <ng-content />
  `,
  styleUrl: './photo-row.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhotoRow {
  readonly photos = input.required<FivePhotos>();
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
