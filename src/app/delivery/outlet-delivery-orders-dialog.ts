import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { PhotoPanel } from '../core/media/photo-panel';
import { RequiredPhoto } from '../core/media/required-photo';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { inParts } from '../core/screen/in-parts';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { AmountRows } from '../core/ui/amount-rows';
import { EmptyState } from '../core/ui/empty-state';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { SuccessPanel } from '../core/ui/success-panel';
import { PaymentPanel } from '../payments/payment-panel';
import type { DeliveryInvoice, DeliveryOutlet } from '../records/delivery';
import { deliveryInvoice } from '../records/delivery-invoice';
import { outletSnapshotOf } from '../records/delivery-record';
import { isNumberOne } from '../records/flags';
import { valuesOf } from '../records/keyed';
import { moneyTextOf } from '../records/money-text';
import { OrderCard } from './order-card';
import { orderState } from './order-state';
import { OutletDelivery } from './outlet-delivery';
import { outletOrderHead } from './outlet-order-head';
import { outletOrderSections, outletOrderTotals } from './outlet-order-sections';
import { PaymentAtDelivery } from './payment-at-delivery';

/** The purchase orders of one outlet. A tap on one edits it, delivers it or takes its payment. */
@Component({
  selector: 'page-modalinvoiceoutlet',
  imports: [
    AmountRows,
    EmptyState,
    OrderCard,
    PaymentPanel,
    PhotoPanel,
    ReturnButton,
    ScreenFrame,
    SuccessPanel,
  ],
  providers: [OutletDelivery, PaymentAtDelivery, RequiredPhoto],
  templateUrl: './outlet-delivery-orders-dialog.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletDeliveryOrdersDialog {
  readonly data = input.required<DeliveryOutlet>();

  protected readonly delivery = inject(OutletDelivery);
  protected readonly pay = inject(PaymentAtDelivery);
  protected readonly photo = inject(RequiredPhoto);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();

  private readonly orders = viewOf(() => {
    const { value_label } = this;
    const { dataInfo: data = {} } = AppState;
    const terms = { value_label, data, money: moneyTextOf(data, 1) };
    const outlet = outletSnapshotOf(this.data());
    return valuesOf(this.data().list_invoices).map((invoice) => {
      const order = deliveryInvoice(invoice, AppState);
      return {
        order,
        state: orderState(order, value_label),
        head: outletOrderHead('P.O', order, outlet, value_label, AppState),
        sections: outletOrderSections(order, terms),
        totals: outletOrderTotals(order, terms),
      };
    });
  });

  /** They come after the frame, one by one, so that no tap has to wait for all. */
  protected readonly parts = inParts(this.orders, signal(0), (count) => count + 1);

  /** Works with the order as it is now: it may have been delivered since it was drawn. */
  protected async click_perform({ id }: DeliveryInvoice, card: OrderCard): Promise<void> {
    const orderNow = () => this.orders().find(({ order }) => order.id === id)?.order;
    const order = orderNow();
    if (!order) return;
    await this.once(() => (order.delivery ? this.afterDelivery(order) : this.perform(order)));
    this.orders.refresh();
    // What has become of the order stands at its top, and the tap may have been far below.
    if (orderNow()?.delivery !== order.delivery) card.reveal();
  }

  protected async save_receive_payment(): Promise<void> {
    await this.pay.save();
    this.orders.refresh();
  }

  private async perform(order: DeliveryInvoice): Promise<void> {
    const edit = { text: 'Edit P.O', value: 'edit' };
    const deliver = { text: this.value_label.deliver, value: 'deliver' };
    const choices = order.status_num === '6' ? [deliver] : [edit, deliver];
    const choice = await this.dialogs.choose('Option', '', choices);
    if (choice === 'edit') await this.edit_po(order);
    if (choice === 'deliver') await this.delivery.deliver(order, outletSnapshotOf(this.data()));
  }

  private async afterDelivery(order: DeliveryInvoice): Promise<void> {
    if (this.pay.isPaid(order)) {
      return this.dialogs.alert('This P.O is delivered and Received Payment already.');
    }
    if (!isNumberOne(AppState.emp_permission.payment_receive)) {
      return this.dialogs.alert('This P.O is delivered.');
    }
    const payment = { text: this.value_label.payment, value: true };
    if (await this.dialogs.choose('Option', '', [payment])) {
      this.pay.begin(order, this.data().outlet_info);
    }
  }

  /** The visit screen prices the order again and keeps that as its edit, which this screen then shows. */
  private async edit_po(order: DeliveryInvoice): Promise<void> {
    const { name, outlet_info } = this.data();
    const question = markup`Are you sure,you want to Edit P.O on <b>${name}</b>?`;
    if (!(await this.dialogs.ask(question))) return;
    await this.navigation.push('VisitScreen', {
      outlet_id: String(order.outlet_id),
      task_id: String(order.task_id),
      lat: '',
      long: '',
      info: order,
      is_edit_po: 1,
      outlet_info,
      objectImageShopSign: {},
    });
  }
}
