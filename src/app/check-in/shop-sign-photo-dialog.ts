import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { Panel } from '../core/ui/panel';
import { Picture } from '../core/ui/pictures';
import { ShopSignPhoto } from './shop-sign-photo';

/**
 * Shows the shop-sign photo that was taken, or asks for one; a tap on the photo takes it again. A screen that
 * provides `ShopSignPhoto` has it beside its frame, inside an `@if` of `isOpen`.
 */
@Component({
  selector: 'app-shop-sign-photo-dialog',
  imports: [FooterButton, Panel, Picture, ReturnButton],
  templateUrl: './shop-sign-photo-dialog.html',
  styleUrl: './shop-sign-photo-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopSignPhotoDialog {
  readonly message = input.required<string>();
  protected readonly photo = inject(ShopSignPhoto);
  protected readonly value_label = inject(LanguageService).current();
}
