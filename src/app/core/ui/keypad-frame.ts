import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';

import { LanguageService } from '../labels/language-service';
import { FooterButton } from './footer-button';
import { NumberKeypad, standardKeys } from './number-keypad';
import { ReturnButton } from './return-button';
import { ScreenFrame } from './screen-frame';

/**
 * All of a dialog for one number, with its keys at the thumb. What the keys write into is the content, marked as
 * `typed`: it stays in sight. The opener keeps the number.
 */
@Component({
  selector: 'app-keypad-frame',
  imports: [FooterButton, NumberKeypad, ReturnButton, ScreenFrame],
  template: `
    <app-screen-frame [heading]="heading()">
      <div class="form keyed">
        <ng-content />
        <app-number-keypad [keys]="keys()" (tapped)="tapped.emit($event)" />
      </div>
      <app-return-button [caption]="returnCaption()" (back)="left.emit()" />
      <button app-footer-button main picture="confirm" (click)="done.emit()">
        {{ value_label.done }}
      </button>
    </app-screen-frame>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KeypadFrame {
  protected readonly value_label = inject(LanguageService).current();
  readonly heading = input.required<readonly string[]>();
  readonly keys = input(standardKeys);
  readonly returnCaption = input(this.value_label.discard);
  readonly tapped = output<string>();
  readonly done = output();
  readonly left = output();
}
