import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { checkedOrder } from '../records/checked-order';
import type { DeliveryInvoice, DeliveryOutletSnapshot, DeliveryRecord } from '../records/delivery';
import { deliveryRecord, type TakenOver } from '../records/delivery-record';
import { goodsOfOutlet } from '../records/goods-of-order';
import { hasMembers, type Empty } from '../records/keyed';
import { moneyTextOf } from '../records/money-text';
import type { PhotoRef } from '../records/visit';
import { checkedSections } from './checked-sections';
import { DeliveryInProgress } from './delivery-in-progress';
import { DeliverySummary } from './delivery-summary';
import { outletOrderHead } from './outlet-order-head';

/** What is handed over of an outlet's order, beside what was ordered: to be saved, or as it was saved. */
@Component({
  selector: 'page-modalsavedeliver',
  imports: [DeliverySummary],
  template: `
    <app-delivery-summary
      dialog="OutletDeliverySummaryDialog"
      [name]="outlet().name"
      [head]="shown().head"
      [status]="shown().check.status"
      [sections]="shown().sections"
      [is_detail]="is_detail()"
      [isWhole]="status() === 1"
      [recordOf]="recordOf"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletDeliverySummaryDialog {
  readonly data = input.required<DeliveryInvoice>();
  readonly outlet = input.required<DeliveryOutletSnapshot>();
  /** 0: the delivery in progress; 1: a saved one, which is only shown. */
  readonly is_detail = input.required<0 | 1>();
  readonly saved_info = input.required<DeliveryRecord | Empty>();
  /** 1: a delivery in full, which nobody has typed, ends with this dialog. */
  readonly status = input<1 | 2 | 3>(3);
  readonly objectImageShopSign = input<PhotoRef | Empty>({});

  private readonly delivery = inject(DeliveryInProgress);
  protected readonly value_label = inject(LanguageService).current();

  protected readonly shown = viewOf(() => {
    const { value_label } = this;
    const order = this.data();
    const saved = this.saved_info();
    const isSaved = hasMembers<DeliveryRecord>(saved);
    const money = moneyTextOf(AppState.dataInfo ?? {});
    const delivered = isSaved ? saved : this.delivery.goods;
    const check = checkedOrder(goodsOfOutlet(order), delivered, money);
    return {
      head: outletOrderHead(value_label.delivery_note, order, this.outlet(), value_label, AppState),
      sections: checkedSections(check, {
        heads: [value_label.sku, value_label.qty, value_label.delivered, value_label.balance],
        sku: value_label.sku,
        offer_scheme: 'OFFER SCHEME',
        offer_scheme_cross_sku: 'OFFER SCHEME CROSS SKU',
        r_o: 'R&O',
      }),
      // The saved order lacks free goods that were delivered before: only its record knows the status.
      check: isSaved ? { ...check, status: saved.delivery_status } : check,
    };
  });

  protected readonly recordOf = (taken: TakenOver) => {
    const [order, outlet, photo] = [this.data(), this.outlet(), this.objectImageShopSign()];
    return deliveryRecord({ order, check: this.shown().check, outlet, photo }, taken);
  };
}
