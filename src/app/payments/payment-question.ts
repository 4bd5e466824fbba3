/*
 * Shows the amounts and sums of a payment with a yes and a no, and passes the answer on. It
 * changes nothing itself: yes emits received, no emits closed, and the component around it decides
 * when the question goes away.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { FooterButton } from '../core/ui/footer-button';
import { Panel } from '../core/ui/panel';
import { ReturnButton } from '../core/ui/return-button';
import { PaymentAmounts } from './payment-amounts';
import type { PaymentInProgress } from './payment-in-progress';
import { PaymentSums } from './payment-sums';

/** Has the user look at a payment once more: it counts when the money is there. */
@Component({
  selector: 'app-payment-question',
  imports: [FooterButton, Panel, PaymentAmounts, PaymentSums, ReturnButton],
  template: `
    <app-panel [heading]="question()">
      <app-payment-amounts [payment]="payment()" />
      <app-payment-sums aboveFooter [payment]="payment()" />
      <app-return-button [caption]="value_label.no" (back)="closed.emit()" />
      <button app-footer-button main picture="confirm" (click)="received.emit()">
        {{ value_label.yes }}
      </button>
    </app-panel>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentQuestion {
  readonly payment = input.required<PaymentInProgress>();
  /** The number of the invoice that is paid, where one is known. */
  readonly invoice_code = input('');
  /**
   * Can be emitted more than once, as a yes does not close the question by itself.
   */
  readonly received = output<void>();
  readonly closed = output<void>();

  protected readonly value_label = inject(LanguageService).current();
  protected readonly question = computed(() => {
    const { are_you_sure_received, on_invoice } = this.value_label;
    const code = this.invoice_code();
    // Without a code the invoice part falls away whole, which gives "Are You Sure Received?". The
    // question mark is added after the join, so no space stands before it.
    return [are_you_sure_received, ...(code ? [on_invoice, code] : [])].join(' ') + '?';
  });
}
