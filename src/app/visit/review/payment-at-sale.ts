import { computed, inject, Injectable, signal } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { Dialogs } from '../../core/overlays/dialogs';
import { AppState } from '../../core/state/app-state';
import { withoutResidue } from '../../core/text/numbers';
import { UnfinishedWork } from '../../core/unfinished-work';
import { hasMembers, type Keyed } from '../../records/keyed';
import type { PaymentMethodAmount } from '../../records/received-payment';
import { isNumberOne } from '../../records/flags';
import type { SuccessMessage } from '../../core/ui/success-panel';
import { PaymentInProgress } from '../../payments/payment-in-progress';
import { missingDeposit } from '../../sales/missing-deposit';
import { ReviewedVisit } from './reviewed-visit';

/** A payment that is taken, or was taken, before its visit is saved. */
export interface PaymentSoFar {
  /** By method. */
  received: Keyed<PaymentMethodAmount>;
  isInFull: boolean;
  isFixed?: boolean;
  isPanelOpen: boolean;
}

/**
 * The payment that is taken before a visit is saved. It is kept here until then; a panel that is closed again
 * leaves none.
 */
@Injectable()
export class PaymentAtSale {
  private readonly visit = inject(ReviewedVisit);
  private readonly unfinished = inject(UnfinishedWork);
  private readonly dialogs = inject(Dialogs);
  private readonly value_label = inject(LanguageService).current();

  readonly payment = signal<PaymentInProgress | undefined>(undefined);
  readonly isPanelOpen = signal(false);
  readonly success = signal<SuccessMessage | undefined>(undefined);
  /** The user has seen that the payment counts; the invoice then shows it. */
  readonly isAcknowledged = signal(false);
  /** The deposit for want of which the last payment, or none, was refused: it is what the next one begins with. */
  private missingDeposit?: number;

  /** What the customer has paid so far, now and before. */
  readonly received = computed(() => {
    const payment = this.payment();
    if (!payment) return this.visit.receivedBefore();
    return this.visit.receivedForGood() + payment.total();
  });

  /** Read anew each time. */
  get canTakePayment(): boolean {
    return isNumberOne(AppState.emp_permission.payment_receive);
  }

  async begin(): Promise<void> {
    if (!this.visit.forms().inFull) return this.open(this.missingDeposit);
    const { receive_with, normal_payment, fully_payment, receive } = this.value_label;
    const choices = [
      { text: normal_payment, value: '0' },
      { text: fully_payment, value: '1' },
    ] as const;
    const choice = await this.dialogs.pick(receive_with, choices, {
      confirm: receive,
      ticked: '0',
    });
    if (!choice) return;
    const isInFull = choice === '1';
    this.visit.isInFull.set(isInFull);
    this.open(undefined, isInFull);
  }

  confirm(): void {
    const { receive_payment: title, successfully: message, ok: button } = this.value_label;
    this.isPanelOpen.set(false);
    // The user has the money, and sees a success: it must not depend on a battery any more.
    this.unfinished.keepSoon();
    this.success.set({ title, message, button });
  }

  acknowledge(): void {
    this.success.set(undefined);
    this.isAcknowledged.set(true);
  }

  callOff(): void {
    this.isPanelOpen.set(false);
    this.payment.set(undefined);
    this.isAcknowledged.set(false);
    this.visit.resetInvoice();
    this.unfinished.keepSoon();
  }

  soFar(): PaymentSoFar | undefined {
    const payment = this.payment();
    return (
      payment && {
        received: payment.amounts(),
        isInFull: this.visit.isInFull(),
        isFixed: payment.terms.isFixed,
        isPanelOpen: this.isPanelOpen(),
      }
    );
  }

  goOn({ received, isInFull, isFixed, isPanelOpen }: PaymentSoFar): void {
    this.visit.isInFull.set(isInFull);
    this.open(undefined, isFixed);
    this.payment()!.amounts.set(received);
    this.isPanelOpen.set(isPanelOpen);
    this.isAcknowledged.set(!isPanelOpen);
  }

  /** Whether a credit term asks for more than was received. The user was told, and may go on with the payment. */
  async lacksDeposit(): Promise<boolean> {
    this.isAcknowledged.set(false);
    this.missingDeposit = undefined;
    const { data, invoice, money } = this.visit;
    const isAsked = this.canTakePayment && !this.visit.isOrder() && this.visit.hasOrder();
    if (!isAsked || !hasMembers(data.payment_method)) return false;
    const terms = { value_label: this.value_label, data, money };
    const missing = missingDeposit(invoice().amounts, this.received(), terms);
    if (!missing) return false;
    this.missingDeposit = missing.amount;
    const yes = this.value_label.receive;
    if (await this.dialogs.ask(missing.message, { yes })) this.open(missing.amount);
    return true;
  }

  /**
   * Each opening begins a new payment, of all that is still due unless an amount is given. Who pays everything at
   * once, for a discount, cannot change it.
   */
  private open(amount_to_pay?: number, isFixed = false): void {
    const { amount_due } = this.visit.invoice().amounts;
    const received = this.visit.receivedForGood();
    const payment = new PaymentInProgress({
      amount_due: received ? withoutResidue(amount_due - received) : amount_due,
      amount_to_pay,
      isFixed,
      noMethod: { message: this.value_label.msg_71 },
      refusesPayment: () => this.lacksDeposit(),
    });
    this.payment.set(payment);
    this.isPanelOpen.set(true);
  }
}
