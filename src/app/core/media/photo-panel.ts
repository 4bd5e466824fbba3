import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';

import type { StoredFile } from '../../platform/files';
import type { Failure } from '../failure';
import { LanguageService } from '../labels/language-service';
import { markup, type Markup } from '../overlays/markup';
import { FooterButton } from '../ui/footer-button';
import { Panel } from '../ui/panel';
import { Picture } from '../ui/pictures';
import { ReturnButton } from '../ui/return-button';
import { PhotoBox } from './photo-box';

/**
 * Where a photo is taken that the merchant requires, of a shop's sign or a signed order. A tap on the photo takes
 * it again; at its end the panel gives back the photo that it shows. It is the camera's own file until the opener
 * keeps it.
 */
@Component({
  selector: 'app-photo-panel',
  imports: [FooterButton, Panel, PhotoBox, Picture, ReturnButton],
  template: `
    <app-panel [heading]="heading()">
      @if (!box.photo()) {
        <p>{{ message() }}</p>
      }
      <div class="shown" [class.cls_none]="!box.photo()">
        <app-photo-box #box [saved]="photo()" [noPhoto]="noPhoto() ?? failed" />
        <span class="again"><img appPicture="camera" alt="" width="24" height="24" /></span>
      </div>
      <ng-container ngProjectAs="[footer]">
        @if (box.photo(); as photo) {
          <button app-footer-button main picture="confirm" (click)="closed.emit(photo)">
            {{ value_label.done }}
          </button>
        } @else {
          <app-return-button [caption]="value_label.close" (back)="closed.emit(undefined)" />
          <button app-footer-button main picture="camera" (click)="box.takePhoto()">
            {{ value_label.take_photo }}
          </button>
        }
      </ng-container>
    </app-panel>
  `,
  styleUrl: './photo-panel.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PhotoPanel {
  readonly heading = input.required<string | readonly string[]>();
  /** Is shown as long as there is no photo. */
  readonly message = input('');
  readonly photo = input<StoredFile>();
  /** What the user is told when the camera gives none, if not the reason. */
  readonly noPhoto = input<(failure: Failure) => string | Markup>();
  readonly closed = output<StoredFile | undefined>();

  protected readonly value_label = inject(LanguageService).current();
  private readonly box = viewChild.required(PhotoBox);

  /** With a photo at hand it does not matter that no other was taken. */
  protected readonly failed = (failure: Failure) =>
    this.box().photo()
      ? ''
      : markup`${this.value_label.unable_open_camera}<br/>(${failure.message || failure.name})`;
}
