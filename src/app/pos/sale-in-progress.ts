import { computed, inject, Injectable, signal } from '@angular/core';

import type { MapPoint } from '../core/map/map-marker';
import type { Screens } from '../core/navigation/screens';
import { AppState } from '../core/state/app-state';
import { dayOfDateTime, funGetDateTime } from '../core/text/dates';
import { amountOf, isGiven, withoutResidue } from '../core/text/numbers';
import { UnfinishedWork } from '../core/unfinished-work';
import type { Empty, Keyed, Value } from '../records/keyed';
import type { Outlet } from '../records/places';
import type { PosSaleRecord } from '../records/pos-sale';
import type { Product } from '../records/schemes';
import { selectScheme } from '../records/select-scheme';
import { lineOf, orderedLines } from '../records/visit-order';
import type { CrossSkuButton, CrossSkuKind } from '../schemes/engine/cross-sku-schemes';
import { outletTerms } from '../schemes/engine/outlet-terms';
import { pricedSale, type ChosenLine, type SaleOrder } from './priced-sale';
import { saleAmounts } from './sale-amounts';
import { applySets, setButtons } from './sale-sets';
import { saleTerms, type SaleTerms } from './sale-terms';
import type { SaleSoFar, UnfinishedSale } from './unfinished-sale';

const newSale: SaleSoFar = {
  isCustomerChosen: false,
  order: pricedSale({}, saleTerms({}, {} as Outlet, 0)),
  domestic_trade_id: 0,
  credit_term_group_id: 0,
  credit_term_id: 0,
  post_date_back: '',
  dateTime_start: '',
  isAsSaved: false,
};

/**
 * The one owner of the van sale that is made out: its lines and free goods, its customer, trade terms and totals. The
 * terminal and its dialogs read the signals and change the sale only here. Each change is done when its method
 * returns: every line has its price, and the totals are those of now.
 *
 * A saved sale opens as it was saved, at its prices of then. Only a change prices it anew.
 */
@Injectable({ providedIn: 'root' })
export class SaleInProgress {
  private readonly unfinished = inject(UnfinishedWork);
  private readonly sale = signal(newSale);
  private readonly offeredSets = signal<CrossSkuButton[]>([]);

  readonly customer = computed(() => this.sale().customer);
  /** A saved sale has a customer, but its trade terms can be changed only when one was chosen now. */
  readonly isCustomerChosen = computed(() => this.sale().isCustomerChosen);
  readonly order = computed(() => this.sale().order);
  /** In the order in which their products first came. */
  readonly lines = computed(() => orderedLines(this.order()));
  /** What is due; nothing without lines. */
  readonly amounts = computed(() => this.sale().amounts);
  /** What the products may win together; no buttons without lines. */
  readonly buttons = this.offeredSets.asReadonly();
  /** Ids; 0 is none. */
  readonly domestic_trade_id = computed(() => this.sale().domestic_trade_id);
  readonly credit_term_group_id = computed(() => this.sale().credit_term_group_id);
  readonly credit_term_id = computed(() => this.sale().credit_term_id);
  /** "YYYY-MM-DD", or empty. */
  readonly post_date_back = computed(() => this.sale().post_date_back);
  /** The saved sale that is changed; none in a new one. */
  readonly saved = computed(() => this.sale().saved);

  /** What the terminal adds when the app goes to the back: the payment and the photo. */
  paymentSoFar?: () => Pick<UnfinishedSale, 'payment' | 'photo'>;

  /** Begins a new sale, or goes on with a saved or an unfinished one: the parameters of the terminal. */
  begin({ task_info, outlet_info, unfinished }: Screens['PosTerminalScreen']['params'] = {}): void {
    const saved = task_info && outlet_info && savedSale(task_info, outlet_info);
    this.show(unfinished?.sale ?? saved ?? newSale);
    this.unfinished.begin('PosTerminalScreen', () => this.soFar());
  }

  /** Gives the sale up; a saved one stays as it was saved. Whoever leaves the terminal without saving calls this. */
  discard(): void {
    this.unfinished.discard();
    this.show(newSale);
  }

  /** The same, and the next sale begins. */
  newSale(): void {
    this.discard();
    this.begin();
  }

  /** To be read only. */
  asItIs(): SaleSoFar {
    return this.sale();
  }

  /** What the prices of this moment depend on. */
  terms(): SaleTerms {
    return termsOf(this.sale());
  }

  /**
   * Goes on with another customer, in that customer's own trade terms. Gives what takes the position of the phone: it
   * counts only for this customer. With the same customer all stays as it is, and nothing is given.
   */
  chooseCustomer(outlet: Outlet): ((position: MapPoint) => void) | undefined {
    const { customer: before, dateTime_start } = this.sale();
    if (before?.pk_i_id === outlet.pk_i_id) {
      this.sale.update((sale) => ({ ...sale, isCustomerChosen: true }));
      return undefined;
    }
    const customer = { ...outlet };
    const { domestic_trade_id, credit_term_group_id, credit_term_id } = outletTerms(
      customer,
      'Outlet',
    );
    this.change({
      customer,
      isCustomerChosen: true,
      domestic_trade_id,
      credit_term_group_id,
      credit_term_id,
      dateTime_start: dateTime_start || funGetDateTime(),
      position: undefined,
    });
    return (position) => {
      if (this.sale().customer !== customer) return;
      this.sale.update((sale) => ({ ...sale, position }));
    };
  }

  domestic_trade_change(domestic_trade_id: number): void {
    this.change({ domestic_trade_id });
  }

  /** Each group has terms of its own. */
  credit_term_group_change(credit_term_group_id: number): void {
    this.change({ credit_term_group_id, credit_term_id: 0 });
  }

  credit_term_change(credit_term_id: number): void {
    this.change({ credit_term_id });
  }

  post_date_change(post_date_back: string): void {
    this.sale.update((sale) => ({ ...sale, post_date_back }));
    this.unfinished.keepSoon();
  }

  /** Adds one of the first product with this code or EAN, also a competitor's. Nothing when there is none. */
  searchSKU(code: string): Product | undefined {
    // Products without an EAN have an empty one, or null.
    if (!code.trim()) return undefined;
    const wanted = code.toLowerCase();
    const isWanted = (text?: Value | null) => String(text ?? '').toLowerCase() === wanted;
    const product = Object.values(AppState.dataInfo?.data_product ?? {}).find(
      ({ ean, code }) => isWanted(ean) || isWanted(code),
    );
    if (product) this.add_sku_sale(product.id);
    return product;
  }

  /** Whether a product with this quantity leaves a saved sale as it was saved, at its prices of then. */
  isAsSavedWith(id: Value, qty: Value): boolean {
    const { order, isAsSaved } = this.sale();
    return isAsSaved && String(lineOf(order, id)?.qty ?? '') === String(qty);
  }

  /** Gives a product a quantity as it was typed; an empty one or "0" takes its line out. */
  setQuantity(product: Product, qty: Value): void {
    if (this.isAsSavedWith(product.id, qty)) return;
    const order = this.order();
    const line = lineOf(order, product.id);
    const key = `pro_${product.id}`;
    const isTakenOut = !isGiven(qty) || String(qty) === '0';
    if (isTakenOut && !line) return;
    const chosen: ChosenLine | Empty = isTakenOut ? {} : { id: product.id, qty, sku_info: product };
    this.change({}, { ...order.order_list, [key]: chosen });
  }

  add_sku_sale(id: Value): void {
    this.addToLine(id, 1);
  }

  sub_sku_sale(id: Value): void {
    if (lineOf(this.order(), id)) this.addToLine(id, -1);
  }

  /** Takes a line out. What the others win together then, they have at once. */
  delete_sku_sale(id: Value): void {
    const line = lineOf(this.order(), id);
    if (!line) return;
    this.setQuantity(line.sku_info, 0);
    this.applySets('offer');
    this.applySets('price');
  }

  /** Gives the products what they win together, until the next change. */
  applySets(kind: CrossSkuKind): void {
    const sale = this.sale();
    this.showChanged(sale, applySets(sale.order, termsOf(sale), kind));
  }

  /** Takes back what sets of products have given. A saved sale that nothing has changed keeps it. */
  calculate_sale(): void {
    if (!this.sale().isAsSaved) this.change({});
  }

  private addToLine(id: Value, count: 1 | -1): void {
    const line = lineOf(this.order(), id);
    const product = AppState.dataInfo?.data_product?.[`pro_${id}`] ?? line?.sku_info;
    const qty = Math.max(withoutResidue(amountOf(line?.qty) + count), 0);
    if (product) this.setQuantity(product, qty);
  }

  private change(
    changes: Partial<SaleSoFar>,
    chosen: Keyed<ChosenLine | Empty> = this.order().order_list,
  ): void {
    const sale = { ...this.sale(), ...changes };
    this.showChanged(sale, pricedSale(chosen, termsOf(sale)));
  }

  private showChanged(sale: SaleSoFar, order: SaleOrder): void {
    const lines = orderedLines(order);
    const terms = termsOf(sale);
    const term = selectScheme(terms.data.credit_term, [
      sale.credit_term_group_id,
      sale.credit_term_id,
    ]);
    // The due date counts from the day of the sale.
    const day = sale.saved ? dayOfDateTime(sale.saved.dateTime_finish_task) : new Date();
    const amounts = lines.length ? saleAmounts(lines, terms, term, day) : undefined;
    this.show({ ...sale, order, amounts, isAsSaved: false });
    this.unfinished.keepSoon();
  }

  private show(sale: SaleSoFar): void {
    this.sale.set(sale);
    this.offeredSets.set(setButtons(sale.order, termsOf(sale)));
  }

  private soFar(): Screens['PosTerminalScreen']['params'] | undefined {
    const sale = this.sale();
    return sale.customer && { unfinished: { sale, ...this.paymentSoFar?.() } };
  }
}

function termsOf({ customer, domestic_trade_id }: SaleSoFar): SaleTerms {
  return saleTerms(AppState.dataInfo ?? {}, customer ?? ({} as Outlet), domestic_trade_id);
}

/** All that was saved but the payment, which is taken anew. */
function savedSale(saved: PosSaleRecord, customer: Outlet): SaleSoFar {
  const { coord_lat, coord_lng, po_amount_info: amounts } = saved;
  const hasPosition = isGiven(coord_lat) && isGiven(coord_lng);
  return {
    customer,
    isCustomerChosen: false,
    order: {
      order_list: saved.order,
      gratis_item_list: saved.gratis_item,
      gratis_item_list_before_cross_sku: {},
      gratis_item_list_cross_sku: saved.gratis_item_cross_sku,
    },
    amounts,
    domestic_trade_id: saved.domestic_trade_id,
    credit_term_group_id: saved.credit_term_group_id,
    credit_term_id: amountOf(amounts.credit_term_fee.id),
    post_date_back: saved.post_date_back,
    dateTime_start: saved.dateTime_start_task,
    position: hasPosition ? { lat: coord_lat, lng: coord_lng } : undefined,
    saved,
    isAsSaved: true,
  };
}
