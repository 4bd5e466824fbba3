import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';
import type { Customer } from './customer';

/** The open invoices of a customer, of which one is paid. */
@Component({
  selector: 'page-list-invoice',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Invoices" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OpenInvoicePickerDialog {
  readonly outlet_info = input.required<Customer>();
}
