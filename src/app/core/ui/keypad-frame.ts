import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';

import { LanguageService } from '../labels/language-service';
import { FooterButton } from './footer-button';
import { NumberKeypad } from './number-keypad';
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
      <div class="from-below">
        <div class="form">
          <ng-content />
          <div class="typed"><ng-content select="[typed]" /></div>
          <app-number-keypad [more]="more()" (tapped)="tapped.emit($event)" />
        </div>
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

    /* The keys lie at the thumb, however high the screen is: what has no room above them can be scrolled to. */
    .from-below {
      display: flex;
      flex-direction: column-reverse;
      height: 100%;
      overflow-y: auto;
    }

    .form {
      flex: none;
      justify-content: flex-end;
      box-sizing: border-box;
      width: 100%;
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
  /** See `NumberKeypad`. */
  readonly more = input<readonly string[]>([]);
  readonly returnCaption = input(this.value_label.discard);
  readonly tapped = output<string>();
  readonly done = output();
  readonly left = output();
}
