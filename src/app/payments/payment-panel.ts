import { ChangeDetectionStrategy, Component, inject, input, output, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { oneAtATime } from '../core/one-at-a-time';
import { FooterButton } from '../core/ui/footer-button';
import { Panel } from '../core/ui/panel';
import { ReturnButton } from '../core/ui/return-button';
import { PaymentForm } from './payment-form';
import type { PaymentInProgress } from './payment-in-progress';
import { PaymentQuestion } from './payment-question';
import { PaymentSums } from './payment-sums';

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
  imports: [FooterButton, Panel, PaymentForm, PaymentQuestion, PaymentSums, ReturnButton],
  templateUrl: './payment-panel.html',
  styles: `
    app-payment-form {
      margin-top: var(--app-gap-m);
    }
  `,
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

  protected async done(): Promise<void> {
    await this.once(async () => {
      const isRefused = await this.payment().terms.refusesPayment?.();
      this.isAsking.set(!isRefused);
    });
  }
}
