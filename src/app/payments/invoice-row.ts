/*
 * Draws one invoice as a row, either as a button or as a plain block around the same inner
 * template, so both look alike inside. The main figure is `amount` if the parent gives one, and
 * otherwise the balance with its currency. The reference with the full amount, and the mark for
 * what was received, appear only when asked for through `whole` and `paid`. A tap is passed on
 * through `chosen`; the row itself changes nothing.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { DateBlock } from '../core/ui/date-block';
import { StateMark, type WorkState } from '../core/ui/state-mark';
import type { OpenInvoice } from '../records/open-invoice';

/** An open invoice with its balance, or with what was received for it. */
@Component({
  selector: 'app-invoice-row',
  imports: [DateBlock, NgTemplateOutlet, StateMark],
  template: `
    @if (canBeChosen()) {
      <button class="row" type="button" (click)="chosen.emit()">
        <ng-container [ngTemplateOutlet]="row" />
      </button>
    } @else {
      <div class="row"><ng-container [ngTemplateOutlet]="row" /></div>
    }
    <ng-template #row>
      <app-date-block [date]="date()" />
      <span class="lines">
        <span class="code">{{ invoice().inv_code }}</span>
        <b>{{ amount() ?? price(invoice().balance) }}</b>
        @if (whole()) {
          <span class="more">{{ invoice().inv_ref }}</span>
          <span class="more end">{{ price(invoice().amount) }}</span>
        }
        @if (paid(); as state) {
          <span class="state">
            <app-state-mark [state]="state" [label]="value_label.received" />
          </span>
        }
      </span>
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
      border-bottom: 1px solid var(--app-line);
      background: var(--app-surface);
    }

    .row {
      display: flex;
      gap: var(--app-gap-m);
      box-sizing: border-box;
      width: 100%;
      min-height: var(--app-tap);
      padding: var(--app-gap-m);
      background: none;
      color: inherit;
      text-align: start;
    }

    button:active {
      background: var(--app-primary-pale);
    }

    /* A large amount goes below the number. */
    .lines {
      display: flex;
      flex: 1;
      flex-wrap: wrap;
      align-content: flex-start;
      gap: 0 var(--app-gap-m);
      min-width: 0;
    }

    .code,
    .more {
      flex: 1 1 40%;
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .code,
    b {
      font-weight: 600;
    }

    b,
    .end {
      flex: none;
      margin-inline-start: auto;
      white-space: nowrap;
    }

    /* Below the amount, where the date leaves room. */
    .state {
      flex: 1 0 100%;
      display: flex;
      justify-content: flex-end;
    }

    .more {
      color: var(--app-ink-soft);
      font-size: var(--app-text-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoiceRow {
  /**
   * `amount` replaces the balance of this invoice through `??`, so an empty string would still
   * replace it; only undefined falls back to the balance.
   */
  readonly invoice = input.required<OpenInvoice>();
  /** With its currency, in place of the balance. */
  readonly amount = input<string>();
  /** Also its reference and all that it was for. */
  readonly whole = input(false, { transform: booleanAttribute });
  /** How far it was paid. */
  readonly paid = input<Exclude<WorkState, 'refused'>>();
  /**
   * The bare attribute in a template is enough: booleanAttribute turns '' into true, and the text
   * 'false' into false.
   */
  readonly canBeChosen = input(false, { transform: booleanAttribute });
  /**
   * Sent only by the button, so a row that cannot be chosen stays silent. It carries no value, as
   * the parent knows which invoice it bound to the row.
   */
  readonly chosen = output<void>();

  protected readonly value_label = inject(LanguageService).current();
  protected readonly date = computed(() => {
    const { date_process } = this.invoice();
    // An invoice without a date gives undefined, not an empty object. An empty date_process does
    // pass, and becomes an object whose status_hour is undefined.
    if (!date_process) return undefined;
    // Moves the time from status_time to status_hour, the name handed to the date block. The other
    // parts go through unchanged, and the record of the invoice is not altered.
    const { status_time: status_hour, ...date } = date_process;
    return { ...date, status_hour };
  });

  /**
   * The symbol comes from the invoice, as the amount holds only the formatted number: '$' and
   * '15.53' give '$15.53'. Without an amount the text is empty, so no symbol stands alone.
   */
  protected price(amount: OpenInvoice['amount']): string {
    return amount ? this.invoice().currency_symbol + amount.value_formate : '';
  }
}
