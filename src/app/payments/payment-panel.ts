import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { oneAtATime } from '../core/one-at-a-time';
import { AmountRows } from '../core/ui/amount-rows';
import { FooterButton } from '../core/ui/footer-button';
import { Panel } from '../core/ui/panel';
import { ReturnButton } from '../core/ui/return-button';
import { PaymentAmounts } from './payment-amounts';
import { PaymentForm } from './payment-form';
import type { PaymentInProgress } from './payment-in-progress';

/**
 * Takes a payment over the screen that asks for it, and has the user look at it once more:
 *
 *     @if (payment(); as taken) {
 *       <app-payment-panel [payment]="taken" (received)="save()" (closed)="payment.set(undefined)">
 *         <app-amount-rows [rows]="…what is due…" />
 *       </app-payment-panel>
 *     }
 *
 * Only the screen closes it: a payment that could not be saved stays, and can be confirmed again.
 */
@Component({
  selector: 'app-payment-panel',
  imports: [AmountRows, FooterButton, Panel, PaymentAmounts, PaymentForm, ReturnButton],
  templateUrl: './payment-panel.html',
  styleUrl: './payment-panel.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentPanel {
  readonly payment = input.required<PaymentInProgress>();
  /** The number of the invoice that is paid, where the question names it. */
  readonly invoice_code = input('');
  /** The user has the money. */
  readonly received = output<void>();
  readonly closed = output<void>();

  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();
  protected readonly isAsking = signal(false);
  protected readonly question = computed(() => {
    const { are_you_sure_received, on_invoice } = this.value_label;
    const code = this.invoice_code();
    return [are_you_sure_received, ...(code ? [on_invoice, code] : [])].join(' ') + '?';
  });
  protected readonly sums = computed(() => {
    const { total, balance } = this.value_label;
    const payment = this.payment();
    const left = payment.balance();
    const received = {
      caption: `${total}:`,
      value: payment.price(payment.total()),
    };
    if (left === undefined) return [received];
    return [received, { caption: `${balance}:`, value: payment.price(left), isMain: true }];
  });

  protected async done(): Promise<void> {
    await this.once(async () => {
      const isRefused = await this.payment().terms.refusesPayment?.();
      this.isAsking.set(!isRefused);
    });
  }
}
