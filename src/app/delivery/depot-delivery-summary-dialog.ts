import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { checkedOrder } from '../records/checked-order';
import type {
  DepotDeliveryInvoice,
  DepotDeliveryRecord,
  DepotInfo,
} from '../records/depot-delivery';
import { depotDeliveryRecord } from '../records/depot-delivery-record';
import { goodsOfDepot } from '../records/goods-of-order';
import { hasMembers, type Empty } from '../records/keyed';
import { moneyTextOf } from '../records/money-text';
import { fact } from '../sales/document-head';
import { checkedSections } from './checked-sections';
import { DeliveryInProgress } from './delivery-in-progress';
import { DeliverySummary } from './delivery-summary';

/** What a depot gets of an order: to be saved, or as it was saved. */
@Component({
  selector: 'page-modal-save-deliver-depo',
  imports: [DeliverySummary],
  template: `
    <app-delivery-summary
      [name]="depo().name"
      [head]="shown().head"
      [status]="shown().check.status"
      [sections]="shown().sections"
      [is_detail]="is_detail()"
      [asks]="status() === 1"
      (save)="save_task()"
      (closed)="close()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepotDeliverySummaryDialog {
  readonly data = input.required<DepotDeliveryInvoice>();
  readonly depo = input.required<DepotInfo>();
  readonly is_detail = input.required<0 | 1>();
  readonly saved_info = input.required<DepotDeliveryRecord | Empty>();
  readonly status = input<1 | 2 | 3>(3);

  private readonly delivery = inject(DeliveryInProgress);
  private readonly navigation = inject(Navigation);
  private readonly once = oneAtATime();
  private readonly value_label = inject(LanguageService).current();

  protected readonly shown = viewOf(() => {
    const { delivery_note, date, description, sku, qty } = this.value_label;
    const order = this.data();
    const saved = this.saved_info();
    const delivered = hasMembers<DepotDeliveryRecord>(saved) ? saved : this.delivery.goods;
    const money = moneyTextOf(AppState.dataInfo ?? {});
    const check = checkedOrder(goodsOfDepot(order), delivered, money);
    return {
      check,
      head: {
        title: delivery_note,
        number: order.code,
        dates: [fact(date, order.date)],
        parties: [],
      },
      sections: checkedSections(check, {
        heads: [description, qty],
        sku,
        offer_scheme: 'OFFER SCHEME',
        offer_scheme_cross_sku: 'OFFER SCHEME CROSS',
        quantity: ({ qty_check, qty_f }) => (qty_check === '' ? '' : qty_f),
      }),
    };
  });

  protected async save_task(): Promise<void> {
    const checked = { order: this.data(), check: this.shown().check, depot: this.depo() };
    await this.once(async () => {
      const isStored = await this.delivery.save((taken) => depotDeliveryRecord(checked, taken));
      if (isStored) await this.navigation.close('DepotDeliverySummaryDialog', { saved: 1 });
    });
  }

  protected async close(): Promise<void> {
    const saved = this.status() === 1 ? 1 : 2;
    await this.once(() => this.navigation.close('DepotDeliverySummaryDialog', { saved }));
  }
}
