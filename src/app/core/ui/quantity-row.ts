import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';

import { LanguageService } from '../labels/language-service';
import { SlideButton } from './slide-button';
import { SlideRow } from './slide-row';

export type QuantityChange = 'add' | 'subtract' | 'delete';

/** A row with a quantity, which the buttons beneath it change by one or take away. */
@Component({
  selector: 'app-quantity-row',
  imports: [SlideButton, SlideRow],
  template: `
    <app-slide-row>
      <ng-content />
      @if (!isFixed()) {
        <ng-template #start>
          <button app-slide-button picture="delete" red (click)="changed.emit('delete')">
            {{ value_label.delete }}
          </button>
        </ng-template>
        <ng-template #end>
          <button app-slide-button stays (click)="changed.emit('subtract')"><b>-</b></button>
          <button app-slide-button stays (click)="changed.emit('add')"><b>+</b></button>
        </ng-template>
      }
    </app-slide-row>
  `,
  styles: `
    :host {
      display: block;
    }

    /* What is changed stays in sight beside the buttons. */
    app-slide-row {
      --button: 60px;
    }

    b {
      font-size: var(--app-text-figure);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuantityRow {
  /** Without buttons. */
  readonly isFixed = input(false);
  readonly changed = output<QuantityChange>();

  protected readonly value_label = inject(LanguageService).current();
}
