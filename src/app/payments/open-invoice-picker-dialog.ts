/*
 * Lists a customer's open invoices and closes with the one that the user picks. The list comes
 * from openInvoices, which gets the customer in outlet_info and the payments in
 * AppState.dataReceivedPayment. A tap on a row and the return button both end in navigation.close,
 * and is_seleted tells the two apart. With no invoice left, a count of 0 is shown and the return
 * button becomes the main one.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { EmptyState } from '../core/ui/empty-state';
import { EndlessList } from '../core/ui/endless-list';
import { ListRow } from '../core/ui/list-row';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import type { OpenInvoice } from '../records/open-invoice';
import type { Customer } from './customer';
import { CustomerCard } from './customer-card';
import { InvoiceCaptions } from './invoice-captions';
import { InvoiceRow } from './invoice-row';
import { openInvoices } from './open-invoices';

/** The open invoices of a customer, of which one is paid. */
@Component({
  selector: 'page-list-invoice',
  imports: [
    CustomerCard,
    EmptyState,
    EndlessList,
    InvoiceCaptions,
    InvoiceRow,
    ListRow,
    ReturnButton,
    ScreenFrame,
  ],
  template: `
    <app-screen-frame [heading]="[value_label.list, value_label.invoice]" [goToTop]="true">
      <app-customer-card [outlet_info]="outlet_info()" />
      <app-invoice-captions [captions]="captions" />
      <app-endless-list>
        <app-invoice-row
          *appRow="let invoice of list_invoice(); key: 'id'"
          canBeChosen
          whole
          [invoice]="invoice"
          (chosen)="select_invoice(invoice)"
        />
      </app-endless-list>
      @if (!list_invoice().length) {
        <app-empty-state picture="invoice">{{ value_label.invoice }}: 0</app-empty-state>
      }
      <app-return-button [main]="!list_invoice().length" (back)="click_return()" />
    </app-screen-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OpenInvoicePickerDialog {
  readonly outlet_info = input.required<Customer>();

  private readonly navigation = inject(Navigation);
  protected readonly value_label = inject(LanguageService).current();
  /**
   * Reads value_label, so it has to stay below it: fields are initialized in the order in which
   * they are written.
   */
  protected readonly captions = [
    this.value_label.date,
    'INV#/INV REF#',
    `${this.value_label.balance}/${this.value_label.amount}`,
  ];
  /**
   * A required input throws when it is read before it is bound, so outlet_info is read inside the
   * function and not in the initializer itself.
   */
  protected readonly list_invoice = viewOf(() =>
    openInvoices(this.outlet_info(), AppState.dataReceivedPayment),
  );

  protected select_invoice(data: OpenInvoice): Promise<void> {
    // The picked invoice itself goes back as data, not just its id.
    return this.navigation.close('OpenInvoicePickerDialog', { is_seleted: 1, data });
  }

  protected click_return(): Promise<void> {
    // No data goes with it, so is_seleted has to be looked at before data.
    return this.navigation.close('OpenInvoicePickerDialog', { is_seleted: 0 });
  }
}
