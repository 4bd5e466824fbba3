/*
 * Shows one sold record as a document and takes the payment for it when the employee may do so.
 * The record and the payments in AppState go through salesDocument into one view, from which the
 * lines and the amount to pay are taken. Paying opens a PaymentInProgress, saving writes it to the
 * store, and then the view is refreshed, so that the received amount is looked up again.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Busy } from '../core/overlays/busy';
import { markup } from '../core/overlays/markup';
import { inParts } from '../core/screen/in-parts';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import { amountOf } from '../core/text/numbers';
import { AmountRows } from '../core/ui/amount-rows';
import { FooterButton } from '../core/ui/footer-button';
import { SuccessPanel, type SuccessMessage } from '../core/ui/success-panel';
import { PaymentInProgress } from '../payments/payment-in-progress';
import { PaymentPanel } from '../payments/payment-panel';
import { putPayment } from '../payments/put-payment';
import type { PosSaleRecord } from '../records/pos-sale';
import type { VisitRecord } from '../records/visit';
import { DocumentFrame } from './document-frame';
import type { PrintTexts } from './document-image-printer';
import { salesDocument } from './sales-document';

/** Fill a screen. */
const linesAtOnce = 12;

/** The order, invoice or receipt of a visit or a van sale. An unpaid invoice can be paid here. */
@Component({
  selector: 'page-modalpurchaseorder',
  imports: [AmountRows, DocumentFrame, FooterButton, PaymentPanel, SuccessPanel],
  templateUrl: './sales-document-dialog.html',
  styleUrl: './document.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalesDocumentDialog {
  readonly task_info = input.required<VisitRecord | PosSaleRecord>();

  private readonly busy = inject(Busy);
  private readonly store = inject(Store);
  protected readonly value_label = inject(LanguageService).current();
  protected readonly shown = viewOf(() => {
    const { dataInfo = {}, dataReceivedPayment, emp_permission } = AppState;
    const task = this.task_info();
    // Payments are kept under the task's id after an underscore, such as _1 for task 1; a task
    // without an entry hands undefined to amountOf.
    const received = amountOf(dataReceivedPayment[`_${task.taskCheckID}`]?.['amount_receive']);
    const document = salesDocument(task, dataInfo, this.value_label, received);
    // unpaid is 0 for an order, a receipt and an invoice with a received amount, so the permission
    // matters only for an open invoice: 100.732 due with nothing received allows a payment, 40
    // received does not.
    const canTakePayment = emp_permission.payment_receive === 1 && document.unpaid > 0;
    return { ...document, canTakePayment };
  });
  /** They come a few at a time: all at once would hold up a cheap phone. */
  protected readonly lines = inParts(
    computed(() => this.shown().order_list),
    signal(linesAtOnce),
    (count) => count + linesAtOnce,
  );
  protected readonly payment = signal<PaymentInProgress | undefined>(undefined);
  protected readonly success = signal<SuccessMessage | undefined>(undefined);
  protected readonly texts: PrintTexts = {
    title: 'Bluetooth Status',
    isOff: 'Invalid bluetooth or switched off on device.',
    cancel: 'Cancel',
    turnOn: 'Turn On',
    staysOff: 'Turn ON Bluetooth is error.',
    unknown: (reason) => markup`Error Bluetooth(${reason})`,
    noConfig: this.value_label.cancel,
    config: this.value_label.config,
  };

  protected receive_payment(): void {
    // The exact amount goes in, such as 100.732, not the rounded text of the document.
    this.payment.set(new PaymentInProgress({ amount_due: this.shown().unpaid }));
  }

  protected async save_receive_payment(payment: PaymentInProgress): Promise<void> {
    const { taskCheckID, id_outlet, outlet_info, inv_code } = this.task_info();
    const id = Number(taskCheckID);
    const isStored = await this.busy.run(() =>
      this.store.saveWork((change) => {
        const invoice = {
          id,
          received_on: 'sale' as const,
          outlet_info: { ...outlet_info, pk_i_id: id_outlet },
          invoice_code: inv_code,
        };
        putPayment(change, invoice, payment.amounts());
      }),
    );
    // When the work is not stored, the payment stays set, and neither the refresh nor the success
    // message follows.
    if (!isStored) return;
    this.payment.set(undefined);
    // The view takes the received amount from AppState. Once it finds one there, unpaid becomes 0
    // and canTakePayment false.
    this.shown.refresh();
    this.success.set({ title: 'Receive Payment', message: 'Successfully', button: 'OK' });
  }
}
