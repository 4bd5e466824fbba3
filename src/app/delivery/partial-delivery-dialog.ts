import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  signal,
  type OnInit,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { UnfinishedWork } from '../core/unfinished-work';
import { checkedOrder } from '../records/checked-order';
import { hasEntries } from '../records/delivered-goods';
import type { DeliveryInvoice, DeliveryOutletSnapshot } from '../records/delivery';
import { goodsOfOutlet } from '../records/goods-of-order';
import type { Empty } from '../records/keyed';
import { moneyTextOf } from '../records/money-text';
import type { PhotoRef } from '../records/visit';
import { OrderHead } from '../sales/order-head';
import type { RecordSectionName } from '../sales/record-section';
import { RecordSectionBox } from '../sales/record-section-box';
import { checkedSections, tappedGoods } from './checked-sections';
import { DeliveryInProgress, type DeliverySoFar } from './delivery-in-progress';
import { outletOrderHead } from './outlet-order-head';

/** What is handed over of an order that is delivered in part, row by row. It outlives the app until it is saved. */
@Component({
  selector: 'page-modaldeliver',
  imports: [FooterButton, OrderHead, RecordSectionBox, ReturnButton, ScreenFrame],
  templateUrl: './partial-delivery-dialog.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PartialDeliveryDialog implements OnInit {
  readonly data = input.required<DeliveryInvoice>();
  readonly outlet_info = input.required<DeliveryOutletSnapshot>();
  readonly objectImageShopSign = input<PhotoRef | Empty>({});
  readonly unfinished = input<DeliverySoFar>();

  private readonly delivery = inject(DeliveryInProgress);
  private readonly work = inject(UnfinishedWork);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();

  protected readonly head = viewOf(() =>
    outletOrderHead(
      this.value_label.delivery_note,
      this.data(),
      this.outlet_info(),
      this.value_label,
      AppState,
    ),
  );
  private readonly money = moneyTextOf(AppState.dataInfo ?? {});
  private readonly check = viewOf(() =>
    checkedOrder(goodsOfOutlet(this.data()), this.delivery.goods, this.money),
  );
  protected readonly sections = computed(() => {
    const { sku, qty, delivered, balance } = this.value_label;
    const { offer_scheme, offer_scheme_cross_sku, r_o } = this.value_label;
    return checkedSections(this.check(), {
      heads: [sku, qty, delivered, balance],
      ...{ sku, offer_scheme, offer_scheme_cross_sku, r_o },
      returned: ({ qty_in }) => this.money(qty_in),
    });
  });
  protected readonly canProceed = signal(false);

  ngOnInit(): void {
    const unfinished = this.unfinished();
    if (unfinished) {
      this.delivery.reopen(unfinished);
      this.checkProceed();
    }
    this.work.begin('PartialDeliveryDialog', () => ({
      data: this.data(),
      outlet_info: this.outlet_info(),
      objectImageShopSign: this.objectImageShopSign(),
      unfinished: this.delivery.soFar(),
    }));
  }

  protected async enter(
    section: RecordSectionName,
    tapped: { line: string; item?: string },
  ): Promise<void> {
    const place = tappedGoods(this.check(), section, tapped);
    if (!place) return;
    await this.once(async () => {
      await this.navigation.modal('DeliveredQuantityDialog', place);
      this.check.refresh();
      this.checkProceed();
      // At once: a battery may go empty between two goods.
      this.work.keep();
    });
  }

  protected async proceed(): Promise<void> {
    await this.once(async () => {
      const result = await this.navigation.modal('OutletDeliverySummaryDialog', {
        data: this.data(),
        outlet: this.outlet_info(),
        is_detail: 0,
        saved_info: {},
        status: 2,
        objectImageShopSign: this.objectImageShopSign(),
      });
      if (result?.saved === 1) await this.navigation.close('PartialDeliveryDialog', { saved: 1 });
    });
  }

  protected async close(): Promise<void> {
    await this.once(async () => {
      if (!(await this.dialogs.ask(this.value_label.msg_29))) return;
      this.work.discard();
      this.delivery.end();
      await this.navigation.close('PartialDeliveryDialog', { saved: 2 });
    });
  }

  private checkProceed(): void {
    this.canProceed.set(hasEntries(this.delivery.goods));
  }
}
