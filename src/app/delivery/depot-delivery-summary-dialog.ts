/*
 * Prepares what the shared delivery summary shows for a depot's order. It compares the ordered
 * goods with the delivered ones, taken from a saved record or from the delivery in progress, and
 * turns that check into a head, a status and sections. The same check goes into the record when
 * the user saves, so what is stored rests on what was shown.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { checkedOrder } from '../records/checked-order';
import type { TakenOver } from '../records/delivery-record';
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
      dialog="DepotDeliverySummaryDialog"
      [name]="depo().name"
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
export class DepotDeliverySummaryDialog {
  readonly data = input.required<DepotDeliveryInvoice>();
  readonly depo = input.required<DepotInfo>();
  readonly is_detail = input.required<0 | 1>();
  readonly saved_info = input.required<DepotDeliveryRecord | Empty>();
  /**
   * Only 1 makes a difference here: it marks a delivery of the whole order. Without a value the
   * dialog counts as an ordinary one.
   */
  readonly status = input<1 | 2 | 3>(3);

  private readonly delivery = inject(DeliveryInProgress);
  private readonly value_label = inject(LanguageService).current();

  protected readonly shown = viewOf(() => {
    const { delivery_note, date, description, sku, qty } = this.value_label;
    const order = this.data();
    const saved = this.saved_info();
    // An empty `saved_info` means that nothing was saved yet; the goods must then have been begun
    // before the dialog opens.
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
        // An empty `qty_check` leaves the cell blank instead of showing a formatted quantity.
        quantity: ({ qty_check, qty_f }) => (qty_check === '' ? '' : qty_f),
      }),
    };
  });

  /**
   * An arrow function kept in a field, as it is passed on as an input and called far from here:
   * `this` has to stay the dialog.
   */
  protected readonly recordOf = (taken: TakenOver) => {
    const [order, depot] = [this.data(), this.depo()];
    // `taken` brings the goods, the id and the time from `DeliveryInProgress.save`; order, check
    // and depot are added from the inputs.
    return depotDeliveryRecord({ order, check: this.shown().check, depot }, taken);
  };
}
