import { inject, Injectable } from '@angular/core';

import { Navigation } from '../core/navigation/navigation';
import type { ScreenName } from '../core/navigation/screens';
import { oneAtATime } from '../core/one-at-a-time';
import { AppState, resetAppState } from '../core/state/app-state';
import { dayOfDateTime } from '../core/text/dates';
import { amountOf, withoutResidue } from '../core/text/numbers';
import type { Collection, Value } from '../records/keyed';
import { lineOf, lineWith, type VisitOrder } from '../records/visit-order';
import type { CrossSkuChoice } from './engine/cross-sku-choice';
import { applyChoice, applySets } from './engine/cross-sku-passes';
import {
  crossSkuButtons,
  load_check_discount_scheme_cross_sku,
  load_check_offer_scheme_cross_sku,
  load_check_price_scheme_cross_sku_by_dt,
  type CrossSkuButton,
  type CrossSkuKind,
  type CrossSkuSchemes,
} from './engine/cross-sku-schemes';
import {
  calculate_sale,
  delete_sku_sale,
  domestic_trade_change,
  withPurchaseOrder,
  type PurchaseOrderLine,
} from './engine/order-changes';
import { outletTerms, type OutletTerms } from './engine/outlet-terms';
import { pricingTerms, type PricingTerms } from './engine/pricing-terms';
import { reopenedOrder, type RecordedOrder } from './engine/recorded-order';
import { takeBack } from './engine/take-back';

const choiceDialogs = {
  offer: 'CrossSkuOfferChoiceDialog',
  price: 'CrossSkuPriceChoiceDialog',
  discount: 'CrossSkuDiscountChoiceDialog',
} as const satisfies Record<CrossSkuKind, ScreenName>;

/**
 * The one owner of the order that a visit is taking: `order_list` and the three collections of free goods
 * in the state. Screens read them, and refresh after each change that they ask for here.
 */
@Injectable({ providedIn: 'root' })
export class OrderInProgress {
  private readonly navigation = inject(Navigation);

  private outlet: OutletTerms = outletTerms({}, 'Outlet');
  private trade = 0;
  private isPurchaseOrder = false;
  /** That of the saved visit; none in a new one, which may pass midnight. */
  private day?: Date;
  /** Found when the visit starts, and kept for all of it. */
  private schemes: Pick<CrossSkuSchemes, 'offer' | 'discount'> = {};
  private readonly once = oneAtATime();

  /**
   * Begins the order of a visit: an empty one in the outlet's own domestic trade, or that of a saved
   * visit, priced for the day of that visit. With `is_edit_po` 1 a purchase order is edited, and each of
   * its lines stays an order.
   */
  start(outlet: OutletTerms, recorded: RecordedOrder = {}): void {
    this.outlet = outlet;
    this.trade = recorded.domestic_trade_id ?? outlet.domestic_trade_id;
    this.isPurchaseOrder = recorded.is_edit_po === 1;
    const { dateTime_finish_task: finished } = recorded;
    this.day = finished ? dayOfDateTime(finished) : undefined;
    const terms = this.terms();
    this.schemes = {
      ...load_check_offer_scheme_cross_sku(terms),
      ...load_check_discount_scheme_cross_sku(terms),
    };
    this.replace(reopenedOrder(recorded, terms));
  }

  /** Empties the order. A next one at the same outlet goes on in the chosen domestic trade. */
  end(): void {
    resetAppState(
      'order_list',
      'gratis_item_list',
      'gratis_item_list_before_cross_sku',
      'gratis_item_list_cross_sku',
    );
  }

  /** The domestic trade in which the order is priced; 0 is none. The visit's record keeps it. */
  get domestic_trade_id(): number {
    return this.trade;
  }

  /** To be read only. */
  get order(): VisitOrder {
    const { order_list, gratis_item_list } = AppState;
    const { gratis_item_list_before_cross_sku, gratis_item_list_cross_sku } = AppState;
    return {
      order_list,
      gratis_item_list,
      gratis_item_list_before_cross_sku,
      gratis_item_list_cross_sku,
    };
  }

  /** What the prices of this moment depend on. */
  terms(): PricingTerms {
    const { status_sale_order, is_order_choose } = AppState;
    const choice = status_sale_order === '2' ? is_order_choose : undefined;
    return pricingTerms({
      data: AppState.dataInfo ?? {},
      outlet: this.outlet,
      domestic_trade_id: this.trade,
      today: this.day ?? new Date(),
      is_order: this.isPurchaseOrder ? '1' : choice,
    });
  }

  /** What sets of products can give the order now, and have given it. */
  buttons(): CrossSkuButton[] {
    return crossSkuButtons(this.order, this.crossSkuSchemes(this.terms()));
  }

  /**
   * Gives a product's line a new quantity, in single items when `is_EA` is 1; 0 takes the line out. A line that has
   * this quantity already stays as it was agreed.
   */
  calculate_sale(id: Value, quantity: Value, is_EA: number): void {
    const terms = this.terms();
    const count = amountOf(quantity);
    if (lineWith(this.order, id, count, is_EA)) return;
    const product = terms.data.data_product?.[`pro_${id}`];
    if (!(count > 0)) this.replace(delete_sku_sale(this.order, terms, id));
    else if (product) {
      this.replace(calculate_sale(this.order, terms, count, { ...product, is_EA }));
    }
  }

  add_sku_sale(id: Value): void {
    const { qty = 0, is_EA = 0 } = lineOf(this.order, id) ?? {};
    this.calculate_sale(id, withoutResidue(qty + 1), is_EA);
  }

  sub_sku_sale(id: Value): void {
    const line = lineOf(this.order, id);
    if (line?.qty) this.calculate_sale(id, withoutResidue(line.qty - 1), line.is_EA);
  }

  delete_sku_sale(id: Value): void {
    if (this.order.order_list[`pro_${id}`]) this.calculate_sale(id, 0, 0);
  }

  /** Returns every line to its own price, discount and free goods. */
  takeBack(): void {
    this.replace(takeBack(this.order, this.terms(), { offers: true, prices: true }));
  }

  /** Goes on in another domestic trade, or in none (0), with every line at its price there. */
  domestic_trade_change(domestic_trade_id: Value): void {
    this.trade = amountOf(domestic_trade_id);
    this.replace(domestic_trade_change(this.order, this.terms()));
  }

  /** Takes the lines of a purchase order in, at its prices; gives back those of products no longer sold. */
  loadPurchaseOrder(lines: Collection<PurchaseOrderLine>): PurchaseOrderLine[] {
    const { order, leftOut } = withPurchaseOrder(this.order, this.terms(), lines);
    this.replace(order);
    return leftOut;
  }

  /** Gives the order what its products win together; the user chooses among sets that compete. */
  async applySets(kind: CrossSkuKind): Promise<void> {
    await this.once(() => this.chooseSets(kind));
  }

  private async chooseSets(kind: CrossSkuKind): Promise<void> {
    const terms = this.terms();
    const schemes = this.crossSkuSchemes(terms);
    const { order, choices } = applySets(this.order, terms, schemes, kind);
    this.replace(order);
    if (choices.length === 0) return;
    const { order_list } = AppState;
    const result = await this.navigation.modal(choiceDialogs[kind], { data: choices });
    // Each of the dialogs has its own name for the choice; without one it is an empty record.
    const [choice] = Object.values(result ?? {}) as Partial<CrossSkuChoice>[];
    // What was chosen holds for the order that was asked about.
    if (!choice?.id || AppState.order_list !== order_list) return;
    this.replace(applyChoice(this.order, terms, schemes, choice as CrossSkuChoice));
  }

  private crossSkuSchemes(terms: PricingTerms): CrossSkuSchemes {
    return { ...this.schemes, ...load_check_price_scheme_cross_sku_by_dt(terms) };
  }

  private replace(order: VisitOrder): void {
    Object.assign(AppState, order);
  }
}
