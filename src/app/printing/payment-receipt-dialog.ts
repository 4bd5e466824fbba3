/*
 * Prepares what the receipt of one payment shows, be it a payment received for an invoice or a
 * collection at a depot. The payment comes in as an input, and paymentReceipt joins it with the
 * app's data set and labels. The texts serve the questions that come before printing.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { markup } from '../core/overlays/markup';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import type { DepotCollection } from '../records/depot-collection';
import type { ReceivedPayment } from '../records/received-payment';
import { DocumentFrame } from './document-frame';
import type { PrintTexts } from './document-image-printer';
import { paymentReceipt } from './payment-receipt';

/** The receipt of a payment, for the signatures of both sides. */
@Component({
  selector: 'page-receipt-received-payment',
  imports: [DocumentFrame],
  templateUrl: './payment-receipt-dialog.html',
  styleUrl: './document.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentReceiptDialog {
  readonly data = input.required<ReceivedPayment | DepotCollection>();

  protected readonly value_label = inject(LanguageService).current();
  /**
   * The function delays the reading of the required input until it has been set; read directly in
   * this field it would throw.
   */
  protected readonly shown = viewOf(() =>
    paymentReceipt(this.data(), AppState.dataInfo ?? {}, this.value_label),
  );
  /**
   * The title and the Bluetooth question are fixed English, while the buttons follow the user's
   * language. No ok is given, so alerts close with the app's usual button.
   */
  protected readonly texts: PrintTexts = {
    title: 'Bluetooth Status',
    isOff: 'Invalid bluetooth or switched off on device.',
    cancel: this.value_label.cancel,
    turnOn: this.value_label.turn_on,
    staysOff: this.value_label.msg_46,
    unknown: (reason) => markup`Error Bluetooth(${reason})`,
    lacksPrinter: this.value_label.msg_73,
    noConfig: this.value_label.cancel,
    config: this.value_label.config,
  };
}
