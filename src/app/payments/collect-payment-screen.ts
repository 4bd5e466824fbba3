import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';
import type { PaymentKind } from '../records/received-payment';

/** Collects a payment from an outlet. */
@Component({
  selector: 'page-receive-payment',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Collect payment" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CollectPaymentScreen {
  readonly receive_payment_by = input.required<PaymentKind>();
}
