/*
 * Shows the purchase orders of one depot as cards and delivers them as a whole. The cards are
 * worked out from the depot's `list_po` and from `AppState`, and the id in `opened` decides which
 * one shows its goods and totals. A tap on the open card asks the user, fills the shared
 * `DeliveryInProgress` with all that is open and hands over to the summary dialog, which does the
 * saving. Afterwards the delivery is emptied and the cards are worked out again.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { oneAtATime } from '../core/one-at-a-time';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { viewOf } from '../core/screen/view-of';
import { ignoreSecondTap } from '../core/second-tap';
import { AppState } from '../core/state/app-state';
import { EmptyState } from '../core/ui/empty-state';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { fullDelivery } from '../records/delivered-goods';
import type { DeliveryDepot, DepotDeliveryInvoice } from '../records/depot-delivery';
import { depotInfo, depotInvoice } from '../records/depot-invoice';
import { goodsOfDepot } from '../records/goods-of-order';
import { valuesOf, type Value } from '../records/keyed';
import { moneyTextOf } from '../records/money-text';
import { DeliveryInProgress } from './delivery-in-progress';
import { depotOrderHead } from './depot-order-head';
import { depotOrderSections, depotOrderTotals } from './depot-order-sections';
import { OrderCard } from './order-card';

/** The purchase orders of one depot. A first tap opens an order, a second one delivers all of it. */
@Component({
  selector: 'page-modal-invoice-depo',
  imports: [EmptyState, OrderCard, ReturnButton, ScreenFrame],
  template: `
    <app-screen-frame [heading]="heading()" [goToTop]="true">
      @for (shown of orders(); track shown.order.id) {
        <app-order-card
          #card
          whole
          [head]="shown.head"
          [state]="shown.state"
          [sections]="shown.sections"
          [totals]="shown.totals"
          (tapped)="click_perform(shown.order, card)"
        />
      } @empty {
        <app-empty-state picture="purchaseOrder">{{ value_label.p_o }}: 0</app-empty-state>
      }
      <app-return-button />
    </app-screen-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepotDeliveryOrdersDialog {
  readonly data = input.required<DeliveryDepot>();

  private readonly delivery = inject(DeliveryInProgress);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();

  /** The order that is open: only that one shows more than its head. */
  private readonly opened = signal<Value | undefined>(undefined);
  protected readonly heading = computed(() => {
    const { list, p_o, of } = this.value_label;
    return [list, [p_o, of, this.data().name].join(' ')];
  });
  /**
   * Saved deliveries come from `AppState`, which is why `deliver` calls `refresh` at its end.
   */
  protected readonly orders = viewOf(() => {
    const { value_label } = this;
    const { dataInfo: data = {} } = AppState;
    const terms = { value_label, data, money: moneyTextOf(data) };
    const { complete, pending } = value_label;
    // Worked out once for all cards, though only the open one passes it on to its head.
    const depot = depotInfo(this.data());
    return valuesOf(this.data().list_po).map((entry) => {
      // Looks up in the saved deliveries whether this order has one; `delivery` is 0 while it has
      // none, which makes the card 'open'.
      const order = depotInvoice(entry, AppState);
      // One id is kept, so opening a second order closes the first, whose sections and totals
      // become empty again.
      const isOpen = order.id === this.opened();
      return {
        order,
        state: order.delivery
          ? { state: 'done' as const, text: complete, isDelivered: true }
          : { state: 'open' as const, text: pending, isDelivered: false },
        head: depotOrderHead(order, isOpen ? depot : undefined, value_label, data),
        sections: isOpen ? depotOrderSections(order, terms) : [],
        totals: isOpen ? depotOrderTotals(order, terms) : [],
      };
    });
  });

  protected async click_perform(order: DepotDeliveryInvoice, card: OrderCard): Promise<void> {
    // Opening a card needs no guard, but delivering waits for the user several times and must not
    // be started twice.
    if (order.id === this.opened()) return this.once(() => this.deliver(order));
    // Nor does the second of two quick taps deliver what the first has opened.
    ignoreSecondTap();
    this.opened.set(order.id);
    // Comes after the order was set as open, as that is what gives the card its further content.
    card.reveal();
  }

  private async deliver(order: DepotDeliveryInvoice): Promise<void> {
    // A delivered order can still be opened and read, but a further tap ends here, before anything
    // is begun.
    if (order.delivery) return this.dialogs.alert('This P.O is delivered.');
    const depo = depotInfo(this.data());
    const question = markup`<br/>Do you deliver P.O ${order.code} to <b>${depo.name}</b>?`;
    if (!(await this.dialogs.ask(question))) return;
    // Has to come before the dialog, which reads the goods from `DeliveryInProgress`. Of 10
    // ordered with none handed out, 10 are taken; goods with nothing left are not in it. `begin`
    // also clears the id of a saved delivery, so this one is stored under a new id.
    this.delivery.begin(fullDelivery(goodsOfDepot(order)));
    // `status` 1 marks a whole delivery, which the dialog asks about before it is given up. The
    // empty `saved_info` makes it show the goods in progress.
    const result = await this.navigation.modal('DepotDeliverySummaryDialog', {
      ...{ data: order, depo, is_detail: 0, saved_info: {}, status: 1 },
    });
    // Needed when the user gave up, or the goods would stay in `AppState`. After a save they are
    // already gone, and this resets the same fields once more.
    this.delivery.end();
    // Both a stored and a given-up delivery answer 1 here, so the card closes in either case.
    if (result?.saved === 1) this.opened.set(undefined);
    // Lets the card of an order that was just stored change from pending to complete.
    this.orders.refresh();
  }
}
