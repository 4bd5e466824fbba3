import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnDestroy,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { twoLines } from '../../core/labels/titles';
import { photoOf } from '../../core/media/file-names';
import { MediaFiles } from '../../core/media/media-files';
import { PhotoCapture } from '../../core/media/photo-capture';
import { Navigation } from '../../core/navigation/navigation';
import type { Screens } from '../../core/navigation/screens';
import { oneAtATime } from '../../core/one-at-a-time';
import { CodeReader } from '../../core/overlays/code-reader';
import { Dialogs } from '../../core/overlays/dialogs';
import { markup } from '../../core/overlays/markup';
import { viewOf } from '../../core/screen/view-of';
import { AppState } from '../../core/state/app-state';
import { dayOfDateTime } from '../../core/text/dates';
import { AmountRows } from '../../core/ui/amount-rows';
import { FooterButton } from '../../core/ui/footer-button';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import { SuccessPanel } from '../../core/ui/success-panel';
import { TextField } from '../../core/ui/text-field';
import { PaymentPanel } from '../../payments/payment-panel';
import type { StoredFile } from '../../platform/files';
import { balanceOf } from '../../records/deposit';
import { isNumberOne, isWholeOne } from '../../records/flags';
import { hasMembers } from '../../records/keyed';
import { moneyTextOf } from '../../records/money-text';
import type { VisitRecord, VisitSaveResult } from '../../records/visit';
import { load_outlet_discount_scheme } from '../../schemes/engine/outlet-discount-tiers';
import { outletTerms } from '../../schemes/engine/outlet-terms';
import { pricingTerms } from '../../schemes/engine/pricing-terms';
import { OutletDiscountPanel } from '../../schemes/outlet-discount-panel';
import type { FreeItemPlace } from '../../sales/record-section';
import { recordSections } from '../../sales/record-sections';
import { RecordSectionBox } from '../../sales/record-section-box';
import { freeItemAt, joinedFreeItems } from './free-goods-swap';
import { invoiceRows, paymentRows } from './invoice-rows';
import { VisitInProgress } from '../visit-in-progress';
import { PaymentAtSale, type PaymentSoFar } from './payment-at-sale';
import { PhotoPanel } from '../../core/media/photo-panel';
import { ReviewedVisit } from './reviewed-visit';
import { SaveVisit } from './save-visit';

/** The finished visit, its invoice and the payment, before it is saved. */
@Component({
  selector: 'page-previewperformtask',
  imports: [
    AmountRows,
    FooterButton,
    PhotoPanel,
    OutletDiscountPanel,
    PaymentPanel,
    RecordSectionBox,
    ReturnButton,
    ScreenFrame,
    SuccessPanel,
    TextField,
  ],
  providers: [PaymentAtSale, ReviewedVisit],
  templateUrl: './visit-review-dialog.html',
  styleUrl: './visit-review-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VisitReviewDialog implements OnInit, OnDestroy {
  readonly id = input.required<string>();
  readonly task = input.required<VisitRecord>();
  /** Taken before the phone ended the app. */
  readonly payment = input<PaymentSoFar>();

  protected readonly visit = inject(ReviewedVisit);
  protected readonly pay = inject(PaymentAtSale);
  private readonly saver = inject(SaveVisit);
  private readonly inProgress = inject(VisitInProgress);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly reader = inject(CodeReader);
  private readonly capture = inject(PhotoCapture);
  private readonly media = inject(MediaFiles);
  protected readonly value_label = inject(LanguageService).current();
  /** Nothing else is begun while a visit is being saved. */
  private readonly once = oneAtATime();

  protected readonly heading = twoLines(this.value_label, 'detail', 'task').join(' ');
  protected readonly id_txt_invoice_ref = signal('');
  private readonly invoiceRef = viewChild(TextField);
  /** The code of a signed order, as scanned. */
  protected readonly result_qr_code_order = signal('');
  protected readonly photo = signal<StoredFile | undefined>(undefined);
  protected readonly isPhotoPanelOpen = signal(false);

  private readonly terms = {
    value_label: this.value_label,
    data: this.visit.data,
    money: this.visit.money,
  };
  protected readonly canTakePayment = viewOf(() => this.pay.canTakePayment);
  protected readonly title_order = computed(() => (this.visit.isOrder() ? 'ORDER' : 'SALE'));
  protected readonly sections = computed(() => {
    const { lines, amounts } = this.visit.invoice();
    const { orders, sale, offer_scheme, offer_scheme_cross_sku } = this.value_label;
    const received = this.pay.isAcknowledged() ? this.pay.received() : undefined;
    const record = {
      ...this.visit.record(),
      order: Object.fromEntries(lines.map((line) => [`pro_${line.id}`, line])),
    };
    return recordSections(record, {
      ...this.terms,
      quantity: this.visit.money,
      title_order: this.visit.isOrder() ? orders : sale,
      offer_scheme,
      offer_scheme_cross_sku,
      totals: invoiceRows(amounts, this.terms, received),
      exchange_rate: amounts.exchange_rate,
    });
  });
  /** What the customer has still to pay; it stays in sight beside hundreds of lines. */
  protected readonly due = computed(() => {
    const { amount_due, balance } = this.value_label;
    const { currency_symbol = '' } = this.visit.data.merchant_info ?? {};
    const received = this.pay.received();
    const left = balanceOf(this.visit.invoice().amounts.amount_due, received, this.visit.data);
    const value = currency_symbol + moneyTextOf(this.visit.data, 1)(left);
    return { caption: received ? balance : amount_due, value };
  });
  protected readonly invoiceToPay = computed(() =>
    paymentRows(this.visit.invoice().amounts, this.terms, this.visit.receivedForGood()),
  );
  /** The outlet's invoice discounts, which belong to an order. */
  protected readonly discounts = computed(() => {
    const { outlet_info, dateTime_finish_task } = this.visit.record();
    const outlet = outletTerms(outlet_info, 'Outlet');
    const today = dayOfDateTime(dateTime_finish_task);
    const terms = { data: this.visit.data, outlet, domestic_trade_id: 0, today };
    return load_outlet_discount_scheme(pricingTerms(terms));
  });

  ngOnInit(): void {
    const task = this.task();
    this.visit.begin(task);
    this.id_txt_invoice_ref.set(task.invoice_ref ?? '');
    this.result_qr_code_order.set(task.order_code ?? '');
    const { path, fileName } = task.objectImageSaleOrder ?? {};
    this.photo.set(photoOf(path, fileName));
    const payment = this.payment();
    if (payment) this.pay.goOn(payment);
    this.inProgress.reviewSoFar = () => this.soFar();
  }

  /** A photo that no saved visit names goes. */
  ngOnDestroy(): void {
    const photo = this.photo();
    if (photo) void this.media.discard(photo);
  }

  protected async scan_qr_code_order(): Promise<void> {
    await this.once(async () => {
      const text = await this.reader.read((unable_to_scan) => markup`${unable_to_scan}`);
      if (text === undefined) return;
      this.result_qr_code_order.set(text);
      if (!text) await this.dialogs.alert(this.value_label.invalid_qr_code);
    });
  }

  protected async click_change_Offer_item(place: FreeItemPlace): Promise<void> {
    await this.once(async () => {
      const record = this.visit.record();
      const data_gt = freeItemAt(record, place);
      if (!data_gt) return;
      if (!hasMembers(data_gt.list_attach_item_change)) {
        return this.dialogs.alert(this.value_label.msg_72);
      }
      const data = record.order[place.line] ?? record.gratis_item_cross_sku[place.line] ?? {};
      const swap = await this.navigation.modal('OfferItemSwapDialog', { data, data_gt });
      if (hasMembers(swap?.data_item)) this.visit.swap(place, swap.data_item);
    });
  }

  protected async receive_payment(): Promise<void> {
    await this.once(() => this.pay.begin());
  }

  protected async leave(): Promise<void> {
    await this.once(() => this.navigation.close('VisitReviewDialog'));
  }

  protected async done(): Promise<void> {
    await this.once(async () => {
      const { merchant_info = {} } = AppState.dataInfo ?? {};
      const isReferred = isNumberOne(merchant_info.require_invoice_ref_during_sale);
      if (isReferred && this.visit.hasOrder() && !this.id_txt_invoice_ref()) {
        await this.dialogs.alert(`${this.value_label.require_invoice}#`);
        // It may be below hundreds of lines.
        return this.invoiceRef()?.focus();
      }
      if (await this.pay.lacksDeposit()) return;
      if (this.needsPhoto() && !this.photo()) return this.isPhotoPanelOpen.set(true);
      const result = await this.save();
      if (result) await this.navigation.close('VisitReviewDialog', result);
    });
  }

  protected takePhoto(photo: StoredFile | undefined): void {
    this.photo.set(photo);
    this.isPhotoPanelOpen.set(false);
  }

  private soFar(): Screens['VisitReviewDialog']['params'] {
    const photo = this.photo();
    const task: VisitRecord = {
      ...this.visit.record(),
      invoice_ref: this.id_txt_invoice_ref(),
      order_code: this.result_qr_code_order(),
      objectImageSaleOrder: photo && { fileName: photo.name, path: photo.folder },
    };
    return { id: this.id(), task, payment: this.pay.soFar() };
  }

  private needsPhoto(): boolean {
    const { take_photo_required_order, take_photo_required_sale } =
      this.visit.data.merchant_info ?? {};
    const isRequired = this.visit.isOrder() ? take_photo_required_order : take_photo_required_sale;
    return isWholeOne(isRequired) && this.visit.record().is_edit_po !== 1;
  }

  private async save(): Promise<VisitSaveResult | undefined> {
    const taken = this.photo();
    const photo = taken && (await this.capture.keepPhoto(taken));
    this.photo.set(photo);
    const record = this.visit.record();
    const task: VisitRecord = {
      ...record,
      gratis_item_cross_sku: joinedFreeItems(record.gratis_item_cross_sku, this.visit.money),
      invoice_ref: this.id_txt_invoice_ref(),
      po_amount_info: this.visit.invoice().amounts,
    };
    return this.saver.save({
      task,
      order_code: this.result_qr_code_order(),
      photo: photo && { fileName: photo.name, path: photo.folder },
      payment: this.pay.payment()?.amounts() ?? {},
    });
  }
}
