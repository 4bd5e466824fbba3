import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';
import type { ReceivedPayment } from '../records/received-payment';

/** The receipt of a payment. */
@Component({
  selector: 'page-receipt-received-payment',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Receipt" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentReceiptDialog {
  readonly data = input.required<ReceivedPayment>();
}
