/*
 * Turns taps on the rows of a visit into changes of its work. A method opens the dialog of its
 * row, waits for it, and stores the answer where the dialog has not done so itself. Order lines go
 * through `OrderInProgress`, while the other sections lie directly in `AppState`. Afterwards the
 * visit is told of the change, and where a single product or brand was touched the filter is
 * cleared around it first.
 */
import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { AppState } from '../core/state/app-state';
import { amountOf } from '../core/text/numbers';
import { type Collection, hasMembers, type Keyed, type Value } from '../records/keyed';
import type { CodedChoice } from '../records/lookups';
import type { ConsignmentLine, ProductTask } from '../records/visit';
import type { ConsignedStock, ReturnableProduct } from '../records/visit-lookups';
import type { PurchaseOrderLine } from '../schemes/engine/order-changes';
import { OrderInProgress } from '../schemes/order-in-progress';
import { ListFilter } from '../products/list-filter';
import type { ProductAction } from './lists/product-row';
import { OutletVisit } from './outlet-visit';
import type { PickedSkuLine } from './product-check/sku-check';

/** A purchase order as its delivery hands it over. */
interface PurchaseOrder {
  list_items?: Collection<PurchaseOrderLine>;
  /**
   * Only whether it has members is looked at; the free goods themselves are worked out again by
   * `applySets`.
   */
  list_gratis_cross_sku?: object;
}

/** What a tap on a row of the visit does: its dialog opens, and the answer joins the visit. */
@Injectable()
export class VisitEntries {
  private readonly visit = inject(OutletVisit);
  private readonly filter = inject(ListFilter);
  private readonly order = inject(OrderInProgress);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly value_label = inject(LanguageService).current();

  async product(st: ProductTask, action: ProductAction, id: Value): Promise<void> {
    // Subtracting and deleting need no choice between sale and order, as they bring no new line.
    const takesLine = action === 'open' || action === 'add';
    if (st === 'ORDER' && takesLine && this.visit.isChoiceOpen) {
      // The tap is used up by the question. The product is not added, and has to be tapped again
      // once the choice is made.
      await this.visit.choose('sales');
      return;
    }
    // Deleting is exempt, so that a saved order can still lose a product that the product data no
    // longer has.
    if (action !== 'delete' && !AppState.dataInfo?.data_product?.[`pro_${id}`]) {
      return this.dialogs.alert(this.value_label.invalid_sku);
    }
    // Kept to be compared by identity below. This relies on the order putting a new object in
    // place when a line changes; a list altered in place would go unnoticed.
    const { order_list } = AppState;
    switch (action) {
      case 'open':
        // Returns at once, because `ModalQty` reports its own changes after its dialog has closed.
        return this.ModalQty(st, id);
      case 'add':
        this.order.add_sku_sale(id);
        break;
      case 'subtract':
        this.order.sub_sku_sale(id);
        break;
      case 'delete':
        this.order.delete_sku_sale(id);
    }
    // A product that was not ordered has nothing to take away.
    if (AppState.order_list !== order_list) this.orderChanged(id);
  }

  async brand(id: string): Promise<void> {
    await this.navigation.modal('BrandAuditDialog', { id, st: 'POSM' });
    this.filter.clearAround(id);
    this.visit.changed();
  }

  async feedback(feedback_info: CodedChoice): Promise<void> {
    await this.navigation.modal('FeedbackRatingDialog', { feedback_info });
    this.visit.changed();
  }

  async returned(data: ReturnableProduct): Promise<void> {
    await this.navigation.modal('RandOReasonPickerDialog', { data });
    // A product from which every reason was taken is not returned.
    const kept = Object.entries(AppState.r_and_o_list).filter(([, { list_item }]) =>
      hasMembers(list_item),
    );
    // The dialog has already written its reasons into this list. With an empty `list_item` under
    // `pro_1` and one reason under `pro_2`, only `pro_2` is left.
    AppState.r_and_o_list = Object.fromEntries(kept);
    this.filter.clearAround(data.pro_id);
    this.visit.changed();
  }

  async settle_consignment(data: ConsignedStock): Promise<void> {
    const { outlet_id: id_outlet, task: task_info } = this.visit.entry;
    const dialog = { data, id_outlet, task_info };
    const result = await this.navigation.modal('ConsignmentSettlementDialog', dialog);
    // One settlement yields both lists, so they are replaced together or, when the dialog was left
    // early, not at all.
    if (result?.isDone === 1) {
      AppState.consignment_list_sale = result.sale_consignment;
      AppState.consignment_list_return = result.return_consignment;
    }
    this.visit.changed();
  }

  /** Takes a purchase order in, and names what of it is no longer sold before anybody edits it. */
  async check_data_to_edit_po({ list_items, list_gratis_cross_sku }: PurchaseOrder): Promise<void> {
    const leftOut = this.order.loadPurchaseOrder(list_items ?? {});
    // Told before the alert is awaited, so the loaded lines count while the user is still reading.
    this.visit.changed();
    if (leftOut.length) {
      const names = leftOut.map(({ name }) => name).join(', ');
      // The `markup` tag escapes the names, so a product called "Old <b>beer</b>" is shown with
      // its brackets as text.
      await this.dialogs.alert(markup`${this.value_label.invalid_sku}<br/>${names}`);
    }
    if (!hasMembers(list_gratis_cross_sku)) return;
    await this.order.applySets('offer');
    // Told a second time, because the first came before the sets had changed the order.
    this.visit.changed();
  }

  private async ModalQty(st: ProductTask, id: Value): Promise<void> {
    const { entry, mode } = this.visit;
    const result = await this.navigation.modal('SkuCheckDialog', {
      id,
      st,
      id_outlet: entry.outlet_id,
      order_or_sale: mode().lbl_order,
    });
    // A dialog closed without any result lands here too, since undefined is not 0.
    if (result?.is_exit !== 0) {
      // An order whose product was only looked at has lost what sets of products gave it.
      this.visit.sections.refresh();
      return;
    }
    const { itemBuying } = result;
    if (st === 'ORDER') {
      this.order.calculate_sale(id, itemBuying.qty, itemBuying.is_EA ?? 0);
      this.orderChanged(id);
      return;
    }
    // The count itself was put into `stock_list` by the dialog; here only the known stock is
    // brought in line with it.
    if (st === 'STOCK') countStock(id);
    if (st === 'CONSIGNMENT') setConsignment(id, itemBuying as PickedSkuLine);
    this.visit.changed();
  }

  private orderChanged(id: Value): void {
    this.filter.clearAround(id);
    this.visit.changed();
  }
}

/** Goods that stay at the outlet; none without a quantity. */
function setConsignment(id: Value, { code, name, price, qty, unit }: PickedSkuLine): void {
  const line: ConsignmentLine = { id, code, name, price, qty, unit };
  // A quantity of 0 does not remove the key: product 12 then stands as an empty object under
  // `_12`.
  AppState.consignment_list = {
    ...AppState.consignment_list,
    [`_${id}`]: amountOf(qty) > 0 ? line : {},
  };
}

/** What is known of the product's stock follows the new count. */
function countStock(id: Value): void {
  // The two lists have different keys: product 12 is `_12` in the current stock and `pro_12` in
  // the count.
  const known = (AppState.current_stock as Keyed<{ current_stock_qty?: unknown }>)[`_${id}`];
  const { qty } = AppState.stock_list[`pro_${id}`] ?? {};
  // Changed in place, and only where an entry exists; a product without known stock gets none.
  if (known && qty) known.current_stock_qty = qty;
}
