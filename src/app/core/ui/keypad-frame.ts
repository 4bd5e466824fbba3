import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';

import { LanguageService } from '../labels/language-service';
import { FooterButton } from './footer-button';
import { NumberKeypad, standardKeys } from './number-keypad';
import { ReturnButton } from './return-button';
import { ScreenFrame } from './screen-frame';

/**
 * All of a dialog for one number. What the keys write into is put into it with the attribute `typed`, and what the
 * number is about without. The opener keeps the number.
 */
@Component({
  selector: 'app-keypad-frame',
  imports: [FooterButton, NumberKeypad, ReturnButton, ScreenFrame],
  template: `
    <app-screen-frame [heading]="heading()">
      <div class="form">
        <ng-content />
        <div class="typed"><ng-content select="[typed]" /></div>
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

    /* The keys lie at the thumb, however high the screen is. */
    .form {
      justify-content: flex-end;
      min-height: 100%;
    }

    .typed {
      position: sticky;
      top: 0;
      z-index: 1;
    }

    @media (max-height: 500px) {
      .form {
        gap: var(--app-gap-xs);
        padding-block: var(--app-gap-xs);
      }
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
