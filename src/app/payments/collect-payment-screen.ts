/*
 * Holds the customer, the invoice and the payment being entered, each in its own signal. Every
 * change of invoice goes through take, which begins a new payment with it, so amounts never stay
 * behind from another invoice. Saving hands these parts to SavePayment, empties the form and then
 * shows the success panel. Closing that panel opens the receipt of the payment kept in saved.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { markup, type Markup } from '../core/overlays/markup';
import { afterFrame } from '../core/screen/after-frame';
import { OptionField } from '../core/ui/option-field';
import { ReturnButton } from '../core/ui/return-button';
import { SuccessPanel, type SuccessMessage } from '../core/ui/success-panel';
import type { OpenInvoice } from '../records/open-invoice';
import type { PaymentKind, ReceivedPayment } from '../records/received-payment';
import type { Customer } from './customer';
import { CustomerField } from './customer-field';
import { InvoicePayments } from './invoice-payments';
import { PaymentForm } from './payment-form';
import { PaymentFrame } from './payment-frame';
import { SavePayment } from './save-payment';

/** Takes payments of what customers owe, with or without an invoice, one after another. */
@Component({
  selector: 'page-receive-payment',
  imports: [CustomerField, OptionField, PaymentForm, PaymentFrame, ReturnButton, SuccessPanel],
  templateUrl: './collect-payment-screen.html',
  styles: `
    .balance {
      display: block;
      color: var(--app-ink-soft);
      font-size: var(--app-text-s);
    }

    .balance::first-letter {
      text-transform: uppercase;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CollectPaymentScreen {
  readonly receive_payment_by = input.required<PaymentKind>();

  private readonly payments = inject(InvoicePayments);
  private readonly saver = inject(SavePayment);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();

  protected readonly outlet_info = signal<Customer | undefined>(undefined);
  protected readonly invoice_selected = signal<OpenInvoice | undefined>(undefined);
  protected readonly payment = signal(this.payments.begin());
  protected readonly success = signal<SuccessMessage | undefined>(undefined);
  /** Its receipt is offered. */
  private saved?: ReceivedPayment;

  /** The invoice is one of the customer before. Amounts without an invoice are the money that is there. */
  protected takeCustomer(outlet_info: Customer | undefined): void {
    this.outlet_info.set(outlet_info);
    // The customer field alone decides that the customer is another one. Here any customer that
    // comes in drops the invoice.
    if (this.invoice_selected()) this.take(undefined);
  }

  protected select_invoice(): Promise<void> {
    return this.once(async () => {
      const { msg_63, msg_64, msg_65 } = this.value_label;
      // With an invoice chosen, a tap only offers to drop it. Another one takes a further tap.
      if (this.invoice_selected()) {
        if (await this.isSure(markup`<b>${msg_65}</b>`)) this.take(undefined);
        return;
      }
      // The invoice begins its own payment, so amounts already entered would vanish without a
      // question. They are dropped before the picker opens: leaving it without a choice does not
      // bring them back.
      if (this.payment().total() > 0) {
        if (!(await this.isSure(markup`<b>${msg_63}</b><br/><br/>${msg_64}`))) return;
        this.take(undefined);
      }
      // Kept to compare by identity after the wait, since the customer can change while the picker
      // is open. The call relies on a customer being chosen.
      const outlet_info = this.outlet_info()!;
      const result = await this.navigation.modal('OpenInvoicePickerDialog', { outlet_info });
      // A hasty tap may have opened the customers, too.
      const isTheirs = outlet_info === this.outlet_info();
      if (result?.is_seleted === 1 && isTheirs) this.take(result.data);
    });
  }

  protected async save_payment(): Promise<void> {
    // Without an invoice the code is an empty text and the id is undefined.
    const { inv_code: invoice_code = '', id: invoice_id } = this.invoice_selected() ?? {};
    const received_on = this.receive_payment_by();
    const paid = { received_on, outlet_info: this.outlet_info()!, invoice_code, invoice_id };
    this.saved = await this.saver.save(paid, this.payment().amounts());
    // Nothing was saved, so customer, invoice and amounts stay for another try.
    if (!this.saved) return;
    // At once: what is left here could be confirmed again.
    this.clear_receive_payment();
    await afterFrame();
    const { receive_payment: title, successfully: message, receipt: button } = this.value_label;
    this.success.set({ title, message, button });
  }

  /**
   * The panel appears only after saved has been filled, so there is a payment to show.
   */
  protected async close_modal_mc(): Promise<void> {
    this.success.set(undefined);
    await this.navigation.modal('PaymentReceiptDialog', { data: this.saved! });
  }

  private clear_receive_payment(): void {
    // Not through takeCustomer, which keeps the amounts when there is no invoice. After saving
    // they must go in either case.
    this.outlet_info.set(undefined);
    this.take(undefined);
  }

  /** Begins a payment of the invoice, or of none. */
  private take(invoice: OpenInvoice | undefined): void {
    // Read before the payment is replaced, or the choice would be lost. With the bank chosen, an
    // invoice of 80 begins as 80 by bank. Without an invoice no method is handed on, and the new
    // payment starts from its default.
    const method = invoice && this.payment().method();
    this.invoice_selected.set(invoice);
    this.payment.set(this.payments.begin(invoice, method));
  }

  private isSure(question: Markup): Promise<boolean> {
    return this.dialogs.ask(question, { title: this.value_label.confirmation });
  }
}
