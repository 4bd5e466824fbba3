/*
 * Takes the user through one method's amount at a time and writes it into the PaymentInProgress
 * that it is given. The chosen method and the amounts live there, so the field, the button and the
 * rows work on the same signals. Keying asks the terms for a refusal, opens the amount dialog,
 * asks again with the new total, and only then calls receive. With isFixed set, only the rows are
 * left, and they cannot be changed.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { amountOf } from '../core/text/numbers';
import { ChoiceField } from '../core/ui/choice-field';
import { MainButton } from '../core/ui/main-button';
import type { Value } from '../records/keyed';
import type { PaymentMethodAmount } from '../records/received-payment';
import { PaymentAmounts } from './payment-amounts';
import type { PaymentInProgress } from './payment-in-progress';

/** Where a payment is split over the methods: one is chosen and gets its amount, then the next. */
@Component({
  selector: 'app-payment-form',
  imports: [ChoiceField, MainButton, PaymentAmounts],
  template: `
    @if (!payment().terms.isFixed) {
      <app-choice-field
        [label]="value_label.method"
        [options]="methods()"
        [(value)]="payment().method"
      />
      <button app-main-button second type="button" (click)="keyAmount(payment().method())">
        {{ value_label.receiving }}
      </button>
    }
    @if (payment().entries().length) {
      <div>
        <h3>{{ received }}</h3>
        <app-payment-amounts
          [payment]="payment()"
          [canChange]="!payment().terms.isFixed"
          (changed)="keyAmount($event.id)"
          (deleted)="askToDelete($event)"
        />
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-gap-m);
    }

    h3 {
      color: var(--app-ink-soft);
      font-size: var(--app-text-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentForm {
  readonly payment = input.required<PaymentInProgress>();

  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();
  /** The Thai text has a colon of its own. */
  protected readonly received = `${this.value_label.received.replace(/\s*:$/, '')}:`;
  protected readonly methods = computed(() =>
    this.payment()
      .freeMethods()
      .map(({ id, name }) => ({ value: id, text: name })),
  );

  /** Asks for the amount of a method, or for another one in place of that which it has. */
  protected async keyAmount(id: Value): Promise<void> {
    await this.once(async () => {
      // Read once, before the first wait, so that the amount goes to the payment it was asked for
      // even if the input changes meanwhile.
      const payment = this.payment();
      // Taken off terms, refusesAmount is called without its object, so it must not rely on
      // "this".
      const { refusesAmount, noMethod } = payment.terms;
      // A method that has an amount skips the first refusal: with Cash 60 and Bank 40 under a
      // limit of 100, Cash can still be lowered to 30. An empty id counts as new, so a full
      // payment is refused before the user is told to choose a method.
      const isNew = !(`_${id}` in payment.amounts());
      if (isNew && (await refusesAmount?.())) return;
      if (!id) {
        const { title, message = 'Invalid Method, please select method.' } = noMethod ?? {};
        return this.dialogs.alert(message, { title });
      }
      const balance = payment.amountToKey(id);
      const result = await this.navigation.modal('PaymentAmountDialog', {
        balance,
        balance_f: payment.money(balance ?? ''),
        total_pay: payment.balanceWithout(id),
      });
      // A dialog that closes without a result counts as discarded too.
      if (result?.data !== 1) return;
      const { amount_receiving } = result;
      const isMore = amountOf(amount_receiving) > 0;
      // The total has the new amount in place of the old one. An amount that is not above 0 is not
      // asked about, as it takes the method out.
      if (isMore && (await refusesAmount?.(payment.totalWith(id, amount_receiving)))) return;
      payment.receive(id, amount_receiving);
    });
  }

  protected async askToDelete({ id, name, amount }: PaymentMethodAmount) {
    const { delete: yes, method } = this.value_label;
    const payment = this.payment();
    const question = markup`<b>${payment.price(amount)}</b><br/>${method}: ${name}`;
    // The empty amount is what removes the method; it is then free to be chosen again.
    if (await this.dialogs.ask(question, { title: `${yes}?`, yes })) payment.receive(id, '');
  }
}
