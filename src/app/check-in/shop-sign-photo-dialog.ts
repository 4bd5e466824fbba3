import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { AppState } from '../core/state/app-state';
import { FooterButton } from '../core/ui/footer-button';
import { Panel } from '../core/ui/panel';
import { ShopSignPhoto } from './shop-sign-photo';

/**
 * Shows the shop-sign photo that was taken, or asks for one; a tap on the photo takes it again. A screen that
 * provides `ShopSignPhoto` has it beside its frame, inside an `@if` of `isOpen`.
 */
@Component({
  selector: 'app-shop-sign-photo-dialog',
  imports: [FooterButton, Panel],
  templateUrl: './shop-sign-photo-dialog.html',
  styleUrl: './shop-sign-photo-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopSignPhotoDialog {
  readonly message = input.required<string>();
  protected readonly photo = inject(ShopSignPhoto);
  protected readonly value_label = inject(LanguageService).current();
  protected readonly camera = `${AppState.basePathIconBtnEvent}icons8-compact-camera.png`;
}
