import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';
import type { OpenInvoice } from '../../records/open-invoice';
import type { DepotRouteStop } from '../../records/places';
import type { PaymentKind } from '../../records/received-payment';

/** Takes the payment of one invoice of a depot. */
@Component({
  selector: 'page-receive-payment-depo',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Collect payment" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepotInvoicePaymentDialog {
  readonly depo_info = input.required<DepotRouteStop>();
  readonly data_inv = input.required<OpenInvoice>();
  readonly receive_payment_by = input.required<PaymentKind>();
}
