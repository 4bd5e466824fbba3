import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';

import type { Failure } from '../failure';
import { LanguageService } from '../labels/language-service';
import { PhotoBox } from './photo-box';
import { markup } from '../overlays/markup';
import { FooterButton } from '../ui/footer-button';
import { Panel } from '../ui/panel';
import type { StoredFile } from '../../platform/files';

/** Where the signed order or sale is photographed. It gives back the photo that it shows. */
@Component({
  selector: 'app-order-photo-panel',
  imports: [FooterButton, Panel, PhotoBox],
  template: `
    <app-panel [heading]="[value_label.take_photo, title_order()]">
      <app-photo-box #box [saved]="photo()" [noPhoto]="noPhoto" />
      <button app-footer-button main picture="confirm" (click)="closed.emit(box.photo())">
        {{ box.photo() ? value_label.done : value_label.close }}
      </button>
    </app-panel>
  `,
  styles: `
    app-photo-box {
      --photo: 200px;

      display: grid;
      place-items: center;
      min-height: 200px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderPhotoPanel {
  /** "ORDER" or "SALE". */
  readonly title_order = input.required<string>();
  readonly photo = input<StoredFile>();
  readonly closed = output<StoredFile | undefined>();

  private readonly box = viewChild.required(PhotoBox);
  protected readonly value_label = inject(LanguageService).current();

  /** With a photo at hand it does not matter that no other was taken. */
  protected readonly noPhoto = (failure: Failure) =>
    this.box().photo()
      ? ''
      : markup`${this.value_label.unable_open_camera}<br/>(${failure.message || failure.name})`;
}
