/*
 * Takes one payment for one invoice and hands it to the opener as the result of the modal; nothing
 * here stores the payment. The payment begins in ngOnInit from the invoice, the form and the photo
 * row then fill it, and save_payment joins amounts, depot and kept photos into one record. Saving
 * and returning go through the same `once`, so that one does not start while the other is at work.
 * The opener tells them apart by `data`, which only saving gives.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
} from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { FivePhotos } from '../../core/media/five-photos';
import { MediaFiles } from '../../core/media/media-files';
import { PhotoRow } from '../../core/media/photo-row';
import { Navigation } from '../../core/navigation/navigation';
import { oneAtATime } from '../../core/one-at-a-time';
import { AppState } from '../../core/state/app-state';
import { funGenerateId } from '../../core/text/ids';
import { funFormatPhone } from '../../core/text/phone-number';
import { AmountRows } from '../../core/ui/amount-rows';
import { ReturnButton } from '../../core/ui/return-button';
import type { OpenInvoice } from '../../records/open-invoice';
import type { DepotRouteStop } from '../../records/places';
import { receivedPayment, type PaymentKind } from '../../records/received-payment';
import { CustomerCard } from '../customer-card';
import { InvoicePayments } from '../invoice-payments';
import { PaymentForm } from '../payment-form';
import { PaymentFrame } from '../payment-frame';
import type { PaymentInProgress } from '../payment-in-progress';

/** Takes the payment of one invoice of a depot, with photos. Its opener keeps it. */
@Component({
  selector: 'page-receive-payment-depo',
  imports: [AmountRows, CustomerCard, PaymentForm, PaymentFrame, PhotoRow, ReturnButton],
  templateUrl: './depot-invoice-payment-dialog.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepotInvoicePaymentDialog implements OnInit {
  readonly depo_info = input.required<DepotRouteStop>();
  readonly data_inv = input.required<OpenInvoice>();
  readonly receive_payment_by = input.required<PaymentKind>();

  private readonly payments = inject(InvoicePayments);
  private readonly media = inject(MediaFiles);
  private readonly navigation = inject(Navigation);
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();

  protected readonly heading = [this.value_label.receiving, `Depo's ${this.value_label.payment}`];
  /** The depot, also in the names of an outlet. */
  protected readonly outlet_info = computed(() => {
    const { depo_name, depo_address, depo_contact_name, depo_phone } = this.depo_info();
    // The depot's own fields stay beside the outlet names, so the saved payment still carries its
    // task_id and depo_id. An empty phone spreads to nothing, and contact_phone_formate is then
    // absent rather than blank.
    return {
      ...this.depo_info(),
      s_name: depo_name,
      s_address: depo_address,
      contact_name: depo_contact_name,
      ...(depo_phone && { contact_phone_formate: funFormatPhone(depo_phone) }),
    };
  });
  /**
   * The currency symbol is put directly before the formatted balance: '$' and '100.00' give
   * '$100.00'.
   */
  protected readonly invoice = computed(() => {
    const { inv_code, balance, currency_symbol } = this.data_inv();
    return [
      { caption: `${this.value_label.invoice}#`, value: inv_code },
      { caption: this.value_label.balance, value: currency_symbol + balance.value_formate },
    ];
  });
  /**
   * Set in ngOnInit and not here, because Angular throws when a required input is read before it
   * has been bound.
   */
  protected payment!: PaymentInProgress;
  protected readonly photos = new FivePhotos();

  ngOnInit(): void {
    // The first payment method starts with the whole balance, and a total above that balance is
    // refused with a message.
    this.payment = this.payments.begin(this.data_inv());
  }

  protected takePhoto(): Promise<void> {
    return this.photos.take(() => 'Unable open camera');
  }

  protected async save_payment(): Promise<void> {
    await this.once(async () => {
      const { id: invoice_id, inv_code: invoice_code } = this.data_inv();
      // Read before the wait below, so the order is the one on the screen at the moment of saving.
      const shown = this.photos.shown();
      const kept = await this.photos.keep();
      const paid = {
        id: funGenerateId(),
        received_on: this.receive_payment_by(),
        outlet_info: this.outlet_info(),
        invoice_code,
        invoice_id,
      };
      // The kept files are looked up by slot and put in the order shown, which can differ from the
      // order in which they were taken. A slot without a kept file gives an empty list, which
      // flatMap drops, so list_photo has no gaps.
      const data = {
        ...receivedPayment(paid, this.payment.amounts(), AppState.dataInfo ?? {}),
        list_photo: shown.flatMap(({ slot }) => kept[slot] ?? []),
      };
      await this.navigation.close('DepotInvoicePaymentDialog', { data });
    });
  }

  protected async return(): Promise<void> {
    await this.once(async () => {
      // Not awaited: the dialog closes at once and the files go in the background. The empty
      // result makes the opener add no payment.
      void this.media.discardFilesOf(this.photos.taken());
      await this.navigation.close('DepotInvoicePaymentDialog', {});
    });
  }
}
