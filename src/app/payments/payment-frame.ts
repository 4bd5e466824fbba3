import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { FooterButton } from '../core/ui/footer-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import type { PaymentInProgress } from './payment-in-progress';
import { PaymentQuestion } from './payment-question';
import { PaymentSums } from './payment-sums';

/**
 * The frame of a screen that takes one payment, and has the user look at it once more. Its content is the fields and
 * the screen's return button. The question stays until another payment begins: one that could not be saved can be
 * confirmed again.
 */
@Component({
  selector: 'app-payment-frame',
  imports: [FooterButton, PaymentQuestion, PaymentSums, ScreenFrame],
  template: `
    <app-screen-frame [heading]="heading()">
      <ng-content select="app-customer-card" />
      <div class="form"><ng-content /></div>
      @if (payment().entries().length) {
        <app-payment-sums aboveFooter [payment]="payment()" />
      }
      <ng-content select="app-return-button" ngProjectAs="app-return-button" />
      <button
        app-footer-button
        main
        picture="confirm"
        [hidden]="!payment().canBeConfirmed()"
        (click)="isAsking.set(true)"
      >
        {{ caption() }}
      </button>
    </app-screen-frame>

    @if (isAsking()) {
      <app-payment-question
        [payment]="payment()"
        [invoice_code]="invoice_code()"
        (received)="received.emit()"
        (closed)="isAsking.set(false)"
      />
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .form {
      display: flex;
      flex-direction: column;
      gap: var(--app-gap-m);
      padding: var(--app-gap);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentFrame {
  readonly heading = input.required<readonly string[]>();
  readonly payment = input.required<PaymentInProgress>();
  /** The number of the invoice that is paid, where one is known. */
  readonly invoice_code = input('');
  /** Of the button that confirms the payment. */
  readonly caption = input(inject(LanguageService).current().confirm);
  /** The user has the money. */
  readonly received = output<void>();

  protected readonly isAsking = linkedSignal(() => {
    this.payment();
    return false;
  });
}
