import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';
import type { DepotRouteStop } from '../../records/places';
import type { PaymentKind } from '../../records/received-payment';

/** The unpaid invoices of a depot. Their payments are taken one by one, and saved together. */
@Component({
  selector: 'page-list-invoice-depo',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Invoices" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepotUnpaidInvoicesDialog {
  readonly depo_info = input.required<DepotRouteStop & { depo_phone_f?: string }>();
  readonly receive_payment_by = input.required<PaymentKind>();
}
