import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Dialogs } from '../core/overlays/dialogs';
import { AppState } from '../core/state/app-state';
import { amountOf, withoutResidue } from '../core/text/numbers';
import { isCovered } from '../records/deposit';
import { isLooselyOne } from '../records/flags';
import type { Value } from '../records/keyed';
import type { OpenInvoice } from '../records/open-invoice';
import { PaymentInProgress } from './payment-in-progress';

/** Begins payments of what a customer owes, with or without an open invoice. */
@Injectable({ providedIn: 'root' })
export class InvoicePayments {
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);

  /** The method, or else the first one, takes over the balance of the invoice. No more than that can be received. */
  begin(invoice?: OpenInvoice, method?: Value): PaymentInProgress {
    const { require_method: title, please_select_method: message } = this.language.current();
    const payment: PaymentInProgress = new PaymentInProgress({
      amount_to_pay: invoice?.balance.value,
      method,
      choosesNext: true,
      noMethod: { title, message },
      refusesAmount: (total) =>
        invoice ? this.isTooMuch(invoice, payment.total(), total) : this.needsInvoice(),
    });
    return payment;
  }

  private async needsInvoice(): Promise<boolean> {
    const { instant_receive_payment_by_invoice } = AppState.dataInfo?.merchant_info ?? {};
    if (!isLooselyOne(instant_receive_payment_by_invoice)) return false;
    const { require_invoice, please_select_invoice } = this.language.current();
    await this.dialogs.alert(`${please_select_invoice}#.`, { title: `${require_invoice}#` });
    return true;
  }

  /** Whether the invoice is paid already, or a new total is above what it leaves to be paid. */
  private async isTooMuch({ balance }: OpenInvoice, received: number, total?: number) {
    const data = AppState.dataInfo ?? {};
    const due = amountOf(balance.value);
    const isRefused =
      total === undefined
        ? received > 0 && isCovered(due, received, data)
        : !isCovered(total, due, data);
    if (!isRefused) return false;
    const label = this.language.current();
    const tooMuch = [
      `${label.because_the_amount} (${withoutResidue(total ?? received)})`,
      `${label.you_are_receiving_is_greater_than_amount} (${balance.value})`,
      label.of_invoice_selected,
    ].join(' ');
    const message = total === undefined ? label.msg_61 : tooMuch;
    await this.dialogs.alert(message, { title: label.unable_to_receiving });
    return true;
  }
}
