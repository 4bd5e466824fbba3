import { inject, Injectable, type OnDestroy } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { MediaFiles } from '../core/media/media-files';
import { RequiredPhoto } from '../core/media/required-photo';
import { Navigation } from '../core/navigation/navigation';
import { CodeReader } from '../core/overlays/code-reader';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { AppState } from '../core/state/app-state';
import type { StoredFile } from '../platform/files';
import { fullDelivery } from '../records/delivered-goods';
import type { DeliveryInvoice, DeliveryOutletSnapshot } from '../records/delivery';
import { isWholeOne } from '../records/flags';
import { goodsOfOutlet } from '../records/goods-of-order';
import { hasMembers, type Empty } from '../records/keyed';
import type { PhotoRef } from '../records/visit';
import { DeliveryInProgress } from './delivery-in-progress';

/**
 * Delivers the orders of one outlet, from the check of an order's code until its delivery is saved. The screen of the
 * orders provides it together with its `RequiredPhoto`, and one photo of the shop's sign serves all its deliveries.
 */
@Injectable()
export class OutletDelivery implements OnDestroy {
  private readonly required = inject(RequiredPhoto);
  private readonly delivery = inject(DeliveryInProgress);
  private readonly media = inject(MediaFiles);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly reader = inject(CodeReader);
  private readonly value_label = inject(LanguageService).current();
  private photo: PhotoRef | Empty = {};

  async deliver(order: DeliveryInvoice, outlet: DeliveryOutletSnapshot): Promise<void> {
    if (!(await this.verify_qr_code(order)) || !(await this.hasPhoto())) return;
    const amount = await this.dialogs.choose(`Do you deliver to ${outlet.name}?`, '', [
      { text: 'Parital', value: 'partly' },
      { text: 'Fully', value: 'fully' },
    ]);
    if (!amount) return;
    const objectImageShopSign = this.photo;
    if (amount === 'fully') {
      this.delivery.begin(fullDelivery(goodsOfOutlet(order)));
      await this.navigation.modal('OutletDeliverySummaryDialog', {
        ...{ data: order, outlet, is_detail: 0, saved_info: {}, status: 1, objectImageShopSign },
      });
    } else {
      this.delivery.begin();
      await this.navigation.modal('PartialDeliveryDialog', {
        ...{ data: order, outlet_info: outlet, objectImageShopSign },
      });
    }
    this.delivery.end();
  }

  /** The panel is closed; a photo that it gives is kept. */
  keepPhoto(photo: StoredFile | undefined): Promise<void> {
    return this.required.close(photo, this.value_label.msg_75);
  }

  /** The code on the order's paper. An order that was scanned and not delivered yet needs no second scan. */
  private async verify_qr_code({ order_code }: DeliveryInvoice): Promise<boolean> {
    if (!order_code || String(order_code) === AppState.last_qr_code) return true;
    const scans = await this.dialogs.ask('You need to verify QR code', {
      yes: 'SCAN QR CODE',
      no: 'NO',
    });
    const code = scans && (await this.reader.read(() => markup`Unable to scan QR code`, ''));
    if (!code) return false;
    if (code !== String(order_code)) {
      await this.dialogs.alert('Invalid QR code');
      return false;
    }
    AppState.last_qr_code = code;
    return true;
  }

  private async hasPhoto(): Promise<boolean> {
    const { isRequiredImageCheckIn } = AppState.dataInfo?.merchant_info ?? {};
    if (!isWholeOne(isRequiredImageCheckIn) || hasMembers(this.photo)) return true;
    this.photo = (await this.required.ask()) ?? {};
    return hasMembers(this.photo);
  }

  ngOnDestroy(): void {
    AppState.last_qr_code = '';
    const { fileName: name, path: folder } = this.photo;
    // A saved delivery that names it keeps it.
    if (name && folder) void this.media.discard({ folder, name });
  }
}
