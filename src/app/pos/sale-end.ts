import { inject, Injectable, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { photoOf } from '../core/media/file-names';
import { MediaFiles } from '../core/media/media-files';
import { PhotoCapture } from '../core/media/photo-capture';
import { Dialogs } from '../core/overlays/dialogs';
import { afterFrame } from '../core/screen/after-frame';
import { AppState } from '../core/state/app-state';
import { PaymentInProgress } from '../payments/payment-in-progress';
import type { StoredFile } from '../platform/files';
import { isWholeOne } from '../records/flags';
import { moneyTextOf } from '../records/money-text';
import type { PosSaleRecord } from '../records/pos-sale';
import type { PhotoRef } from '../records/visit';
import { missingDeposit } from '../sales/missing-deposit';
import { SaleInProgress } from './sale-in-progress';
import { SaveSale } from './save-sale';
import type { UnfinishedSale } from './unfinished-sale';

/** With what a van sale ends: its payment and, where the merchant requires one, its photo. */
@Injectable()
export class SaleEnd {
  private readonly sale = inject(SaleInProgress);
  private readonly saver = inject(SaveSale);
  private readonly capture = inject(PhotoCapture);
  private readonly media = inject(MediaFiles);
  private readonly dialogs = inject(Dialogs);
  private readonly value_label = inject(LanguageService).current();

  /** While the payment is taken. */
  readonly payment = signal<PaymentInProgress | undefined>(undefined);
  readonly photo = signal<StoredFile | undefined>(undefined);
  readonly isPhotoPanelOpen = signal(false);

  constructor() {
    this.sale.paymentSoFar = () => ({
      payment: this.payment()?.amounts(),
      photo: photoRef(this.photo()),
    });
  }

  /** After the phone has ended the app. */
  goOn({ payment, photo }: UnfinishedSale): void {
    this.photo.set(photoOf(photo?.path, photo?.fileName));
    if (!payment) return;
    this.proceed();
    this.payment()?.amounts.set(payment);
  }

  /** Each time it begins anew, with all that is due. */
  proceed(): void {
    const amounts = this.sale.amounts();
    if (!amounts) return;
    const { amount_due } = amounts;
    const refusesPayment = () => this.isIncomplete();
    this.payment.set(new PaymentInProgress({ amount_due, canBeNothing: true, refusesPayment }));
  }

  takePhoto(photo: StoredFile | undefined): void {
    this.photo.set(photo);
    this.isPhotoPanelOpen.set(false);
  }

  /** Nothing when the sale could not be stored: all is as before, and it can be confirmed again. */
  async save(): Promise<PosSaleRecord | undefined> {
    const taken = this.photo();
    const photo = taken && (await this.capture.keepPhoto(taken));
    this.photo.set(photo);
    const payment = this.payment()?.amounts() ?? {};
    const record = await this.saver.save({ payment, photo: photoRef(photo) });
    if (!record) return undefined;
    // The emptied sale is drawn below the payment, before that closes.
    await afterFrame();
    this.forget();
    return record;
  }

  /** The next sale has its own payment and photo. A photo that no record names goes. */
  forget(): void {
    const photo = this.photo();
    this.payment.set(undefined);
    this.photo.set(undefined);
    if (photo) void this.media.discardWhenWritten([photo]);
  }

  /** Whether the deposit or the photo is still missing. The user was told, and goes on with the payment. */
  private async isIncomplete(): Promise<boolean> {
    const amounts = this.sale.amounts();
    const received = this.payment()?.total() ?? 0;
    const { dataInfo: data = {} } = AppState;
    const terms = { value_label: this.value_label, data, money: moneyTextOf(data) };
    const deposit = amounts && missingDeposit(amounts, received, terms);
    if (deposit) await this.dialogs.alert(deposit.message);
    if (deposit) return true;
    const needsPhoto = isWholeOne(data.merchant_info?.take_photo_required_pos) && !this.photo();
    this.isPhotoPanelOpen.set(needsPhoto);
    return needsPhoto;
  }
}

function photoRef(photo: StoredFile | undefined): PhotoRef | undefined {
  return photo && { path: photo.folder, fileName: photo.name };
}
