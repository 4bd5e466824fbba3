/*
 * Lets the user key an amount and closes with it. Two values run side by side: the raw amount that
 * is handed back, and the text with the currency symbol that is shown. A key changes both, and
 * what is left of total_pay is computed from the raw one. Closing with data 1 hands over the
 * amount, while data 0 carries none.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { AppState } from '../core/state/app-state';
import { format_number_money } from '../core/state/format-number-money';
import { amountOf } from '../core/text/numbers';
import { setNumber } from '../core/text/set-number';
import { KeypadFrame } from '../core/ui/keypad-frame';
import { NumberCell } from '../core/ui/number-cell';
import { balanceOf } from '../records/deposit';
import type { Value } from '../records/keyed';

/** Where the amount of one payment method is keyed. */
@Component({
  selector: 'page-modal-input-received-payment',
  imports: [KeypadFrame, NumberCell],
  templateUrl: './payment-amount-dialog.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentAmountDialog {
  /** What it starts with, and how that is shown. */
  readonly balance = input<Value>();
  readonly balance_f = input('');
  /** What is due by this method; what the amount leaves of it is shown. */
  readonly total_pay = input<number>();

  private readonly navigation = inject(Navigation);
  protected readonly value_label = inject(LanguageService).current();
  private readonly data = AppState.dataInfo ?? {};
  private readonly currency_symbol = this.data.merchant_info?.currency_symbol ?? '';

  /**
   * An opening balance of 0 becomes an empty amount, though its balance_f of 0.00 is still shown.
   */
  private readonly amount = linkedSignal<Value>(() => this.balance() || '');
  protected readonly shown = linkedSignal(() => this.money(this.balance_f()));
  protected readonly left = computed(() => {
    const due = this.total_pay();
    // Only a missing total_pay hides the balance; 0 counts as something due and is shown.
    if (due === undefined) return '';
    const left = balanceOf(due, amountOf(this.amount()), this.data);
    return `${this.value_label.balance}: ${this.money(format_number_money(left, 1))}`;
  });

  protected ClickNumber(key: string): void {
    const amount = setNumber(key, this.amount());
    this.amount.set(amount);
    // A keyed amount gets a space after the symbol: 150 and the key 5 make 1505, shown as "$
    // 1,505.00", where the opening text was "$150.00". An emptied amount stays empty, without a
    // symbol.
    this.shown.set(this.money(amount && ` ${format_number_money(amount)}`));
  }

  protected done(): Promise<void> {
    // An empty amount can be handed over too; PaymentForm passes it to receive, which takes the
    // method out of the payment.
    const result = { data: 1, amount_receiving: this.amount() } as const;
    return this.navigation.close('PaymentAmountDialog', result);
  }

  protected discard(): Promise<void> {
    return this.navigation.close('PaymentAmountDialog', { data: 0 });
  }

  private money(text: string): string {
    return text && this.currency_symbol + text;
  }
}
