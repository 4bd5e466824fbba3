/*
 * Shows a row for each method that has an amount, and reports taps without changing the payment
 * itself. While canChange is set, a row has a delete button and its amount can be tapped;
 * otherwise the amounts are only there to be read. PaymentForm answers the taps by changing the
 * payment, and as the rows are read from the payment's signals, they follow.
 */
import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { ToolButton } from '../core/ui/tool-button';
import type { PaymentMethodAmount } from '../records/received-payment';
import type { PaymentInProgress } from './payment-in-progress';

/** What was received by each method. A tap on an amount asks to change it, where the amounts can change. */
@Component({
  selector: 'app-payment-amounts',
  imports: [ToolButton],
  template: `
    @for (entry of payment().entries(); track entry.id) {
      <div class="row">
        @if (canChange()) {
          <button
            app-tool-button
            picture="delete"
            [caption]="value_label.delete"
            (click)="deleted.emit(entry)"
          ></button>
        }
        <button type="button" class="entry" [disabled]="!canChange()" (click)="changed.emit(entry)">
          <span class="clamped">{{ entry.name }}</span>
          <b>{{ payment().price(entry.amount) }}</b>
        </button>
      </div>
    }
  `,
  styles: `
    .row {
      display: flex;
      align-items: center;
      border-bottom: 1px solid var(--app-line);
    }

    /* A long amount goes below the name. */
    .entry {
      display: flex;
      flex: 1;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 var(--app-gap-m);
      min-width: 0;
      min-height: var(--app-tap);
      padding: var(--app-gap-xs) 0;
      background: none;
      color: var(--app-ink);
      text-align: start;
    }

    span {
      flex: 1 1 40%;
      min-width: 0;
    }

    b {
      margin-inline-start: auto;
      font-size: var(--app-text-m);
      font-weight: 600;
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentAmounts {
  readonly payment = input.required<PaymentInProgress>();
  /**
   * Off unless it is set, so PaymentQuestion, which leaves it out, gets rows that cannot be
   * changed.
   */
  readonly canChange = input(false);
  /**
   * Carries the whole entry, as deleted does: PaymentForm takes the id to key another amount, and
   * also the name and amount for its question before deleting.
   */
  readonly changed = output<PaymentMethodAmount>();
  readonly deleted = output<PaymentMethodAmount>();

  protected readonly value_label = inject(LanguageService).current();
}
