/*
 * Joins a customer field and an invoice number, typed or scanned, to the shared payment panel. The
 * signals here hold the customer and the number, while the amounts live in the payment object that
 * the panel is given. The panel's received event starts the save, and a stored record goes out
 * through saved. Closing is only passed on to the parent.
 */
import { ChangeDetectionStrategy, Component, inject, output, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { oneAtATime } from '../core/one-at-a-time';
import { CodeReader } from '../core/overlays/code-reader';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { TextField } from '../core/ui/text-field';
import { ToolButton } from '../core/ui/tool-button';
import type { Customer } from '../payments/customer';
import { CustomerField } from '../payments/customer-field';
import { PaymentInProgress } from '../payments/payment-in-progress';
import { PaymentPanel } from '../payments/payment-panel';
import { SavePayment } from '../payments/save-payment';
import type { ReceivedPayment } from '../records/received-payment';

/** Takes a payment from a customer to whom nothing is sold now. It may name the invoice that is paid. */
@Component({
  selector: 'app-quick-payment-panel',
  imports: [CustomerField, PaymentPanel, TextField, ToolButton],
  template: `
    <app-payment-panel
      [payment]="payment"
      [invoice_code]="invoice_code()"
      (received)="save_payment()"
      (closed)="closed.emit()"
    >
      <div class="fields">
        <app-customer-field [(outlet_info)]="outlet_info" />
        <app-text-field [label]="value_label.invoice + '#'" numeric [(value)]="invoice_code">
          <button
            app-tool-button
            picture="scanBarcode"
            [caption]="value_label.scan_code"
            (click)="scanBarcode()"
          ></button>
        </app-text-field>
      </div>
    </app-payment-panel>
  `,
  styles: `
    .fields {
      display: flex;
      flex-direction: column;
      gap: var(--app-gap-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuickPaymentPanel {
  readonly saved = output<ReceivedPayment>();
  readonly closed = output<void>();

  private readonly saver = inject(SavePayment);
  private readonly dialogs = inject(Dialogs);
  private readonly reader = inject(CodeReader);
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();

  protected readonly outlet_info = signal<Customer | undefined>(undefined);
  protected readonly invoice_code = signal('');
  /**
   * The check is wrapped in an arrow function, so it reads the customer at the moment it is asked
   * and not when the panel is built.
   */
  protected readonly payment = new PaymentInProgress({
    refusesPayment: () => this.lacksCustomer(),
  });

  protected async scanBarcode(): Promise<void> {
    // The scan runs through the shared guard, so that a second tap does not open another reader
    // over the first.
    await this.once(async () => {
      const code = await this.reader.read((_, reason) => markup`Unable to scan barcode.${reason}`);
      // A read without a code leaves a number that was already typed as it is.
      if (code !== undefined) this.invoice_code.set(code);
    });
  }

  protected async save_payment(): Promise<void> {
    // The customer is asserted, not checked: this relies on lacksCustomer having been asked before
    // the panel reports the payment.
    const record = await this.saver.save(
      {
        received_on: 'received_payment',
        outlet_info: this.outlet_info()!,
        invoice_code: this.invoice_code(),
      },
      this.payment.amounts(),
    );
    // Without a record nothing is emitted, and the fields and amounts here stay as they were.
    if (record) this.saved.emit(record);
  }

  /**
   * True means refuse. The alert is awaited first, so the answer comes only after the user has
   * closed it.
   */
  private async lacksCustomer(): Promise<boolean> {
    if (this.outlet_info()) return false;
    await this.dialogs.alert('Invalid outlet,please select outlet.', { button: 'CLOSE' });
    return true;
  }
}
