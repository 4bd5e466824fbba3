/*
 * Turns a payment into one or two captioned rows: the total, and the balance where the payment has
 * an amount due. The rows are computed from the payment's signals, so they follow when an amount
 * is received or taken out.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { AmountRows } from '../core/ui/amount-rows';
import type { PaymentInProgress } from './payment-in-progress';

/** What a payment comes to, and what it leaves where something is due. It stands above the footer. */
@Component({
  selector: 'app-payment-sums',
  imports: [AmountRows],
  template: `<app-amount-rows [rows]="sums()" />`,
  styles: `
    :host {
      display: block;
      padding: var(--app-gap-xs) var(--app-gap);
      background: var(--app-surface);
      box-shadow: 0 -1px 0 var(--app-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentSums {
  readonly payment = input.required<PaymentInProgress>();

  private readonly value_label = inject(LanguageService).current();
  protected readonly sums = computed(() => {
    const { total, balance } = this.value_label;
    const payment = this.payment();
    const left = payment.balance();
    // Compared with undefined, as a balance of 0 is still shown when all is paid.
    const hasBalance = left !== undefined;
    const received = {
      caption: `${total}:`,
      value: payment.price(payment.total()),
      isMain: !hasBalance,
    };
    // Without a balance the total is the main row; otherwise the balance is.
    if (!hasBalance) return [received];
    return [received, { caption: `${balance}:`, value: payment.price(left), isMain: true }];
  });
}
