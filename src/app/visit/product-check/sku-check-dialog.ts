/*
 * Opens one product for the task of the visit, takes its numbers from the keypad and closes with a
 * result for the visit screen. On start the product is looked up and its numbers are built from
 * what the visit already holds; until that has happened `sku` is undefined and nothing can be
 * entered. Confirming first asks the task's form, if there is one, then closes with a line to sell
 * or consign, or with an empty record where the data is kept in the visit itself. Leaving closes
 * without a line.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { Navigation } from '../../core/navigation/navigation';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { AppState } from '../../core/state/app-state';
import { FooterButton } from '../../core/ui/footer-button';
import { NumberCell } from '../../core/ui/number-cell';
import { NumberKeypad } from '../../core/ui/number-keypad';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import { ProductHeading } from '../../products/product-heading';
import type { Empty, Value } from '../../records/keyed';
import type { Product } from '../../records/schemes';
import type { ProductTask, SaleOrOrder } from '../../records/visit';
import { load_price_scheme } from '../../schemes/engine/sku-schemes';
import { OrderInProgress } from '../../schemes/order-in-progress';
import type { EntryForm } from './entry-form';
import { PromotionForm } from './promotion-form';
import { SafeStock } from './safe-stock';
import { skuCells } from './sku-cells';
import type { PickedSkuLine } from './sku-check';
import {
  consignedLine,
  openedEntry,
  orderedLine,
  priceOf,
  surveyedLine,
  type SkuEntry,
} from './sku-entry';
import { SkuHistory } from './sku-history';
import { SkuNumbers } from './sku-numbers';
import { SkuSlides } from './sku-slides';
import { StockForm } from './stock-form';

/**
 * The values are keys of the label table; `as const` keeps them literal, so that the lookup in
 * `heading` is typed.
 */
const titles = {
  STOCK: 'stock',
  ORDER: 'orders',
  CONSIGNMENT: 'consignment',
  SURVEY: 'survey',
  PROMOTION: 'promotion',
} as const;

/** Where one product of a visit is entered. */
@Component({
  selector: 'page-modalcheckin',
  imports: [
    FooterButton,
    NumberCell,
    NumberKeypad,
    ProductHeading,
    PromotionForm,
    ReturnButton,
    ScreenFrame,
    SkuHistory,
    SkuSlides,
    StockForm,
  ],
  templateUrl: './sku-check-dialog.html',
  styleUrl: './sku-check-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SkuCheckDialog implements OnInit {
  readonly id = input.required<Value>();
  readonly st = input.required<ProductTask>();
  readonly id_outlet = input.required<string>();
  readonly order_or_sale = input.required<SaleOrOrder>();

  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly order = inject(OrderInProgress);
  private readonly safeStock = inject(SafeStock);
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();
  private readonly merchant = AppState.dataInfo?.merchant_info ?? {};
  /**
   * An empty code falls back too, not only a missing one.
   */
  protected readonly currency = this.merchant.currency_code || 'USD';

  protected readonly heading = computed(() => [
    this.value_label.check,
    this.value_label[titles[this.st()]],
  ]);
  protected readonly cells = computed(() => skuCells(this.st(), this.value_label, this.merchant));
  /** None while the user still has to choose between sale and order. */
  protected readonly sku = signal<SkuNumbers | undefined>(undefined);

  private readonly form = viewChild<EntryForm>('form');
  /**
   * Found by its class, because `clearStatus` is called on this form alone. Undefined in tasks
   * that do not show it.
   */
  private readonly stockForm = viewChild(StockForm);

  /**
   * Required inputs cannot be read while the component is constructed, so the product is looked up
   * here.
   */
  ngOnInit(): void {
    // With 'SALE/ORDER', for one, `sku` stays undefined and no order is touched.
    if (this.st() === 'ORDER' && !['SALE', 'ORDER'].includes(this.order_or_sale())) return;
    const product = AppState.dataInfo?.data_product?.[`pro_${this.id()}`];
    if (product) this.sku.set(this.opened(product));
    else void this.dialogs.alert(this.value_label.invalid_sku).then(() => this.leave());
  }

  private opened(product: Product): SkuNumbers {
    if (this.st() === 'ORDER') {
      // What sets of products have won is found anew after each change of the order.
      this.order.takeBack();
      // Built after `takeBack`, so that the entry is read from the order as that call leaves it.
      // Only this task hands the order on to the numbers.
      const sku = new SkuNumbers(product, openedEntry('ORDER', product, AppState), this.order);
      this.fillIn(sku);
      return sku;
    }
    const entry = openedEntry(this.st(), product, AppState);
    if (this.st() === 'CONSIGNMENT') {
      // Whatever the quantity is: a consignment takes the price of the first tier.
      const [tier] = load_price_scheme(this.order.terms(), product).own;
      const price = priceOf(tier?.price);
      // Without a usable price in the first tier the entry keeps the one it was opened with.
      if (price !== '') entry.price = price;
    }
    return new SkuNumbers(product, entry);
  }

  /** Where nothing is ordered yet, the outlet should get what it needs. */
  protected fillIn(sku: SkuNumbers): void {
    // Where the server has given no level, an empty text is passed on.
    sku.fillIn(AppState.safeStockLevel[`_${this.id()}`]?.qty ?? '');
  }

  protected ClickNumber(key: string): void {
    this.sku()?.ClickNumber(key);
    // The clear key empties more than the number: in a stock check the chosen status goes with it.
    if (key === 'C') this.stockForm()?.clearStatus();
  }

  protected done(): Promise<void> {
    return this.once(async () => {
      // Needs an opened product; without one this throws.
      const { product, entry } = this.sku()!;
      const qty = String(entry().qty);
      // A form that answers false keeps the dialog open. A task without a form gives undefined
      // here, which counts as a yes.
      if (!((await this.form()?.done(qty)) ?? true)) return;
      // Comes after the form, so a refused count is not sent. It is not awaited: the dialog closes
      // while the answer is on its way. An empty quantity removes the level instead of asking.
      if (this.st() === 'STOCK') this.safeStock.counted(this.id_outlet(), this.id(), qty);
      await this.close(this.pickedLine(product, entry()));
    });
  }

  private pickedLine(product: Product, entry: SkuEntry): PickedSkuLine | Empty {
    // Sales and consignments are handed to the caller and stored nowhere here. The other tasks end
    // in the empty record below.
    switch (this.st()) {
      case 'ORDER':
        return orderedLine(product, entry, this.order.terms().is_order);
      case 'CONSIGNMENT':
        return consignedLine(product, entry);
      case 'SURVEY':
        // Also replaces an earlier survey when the quantity was cleared, since `surveyedLine` then
        // gives an empty record.
        AppState.survey_list[`pro_${product.id}`] = surveyedLine(product, entry);
    }
    return {};
  }

  protected close(itemBuying: PickedSkuLine | Empty = {}): Promise<void> {
    return this.navigation.close('SkuCheckDialog', { id_pro: this.id(), itemBuying, is_exit: 0 });
  }

  protected leave(): Promise<void> {
    // The form gets its chance to close before the dialog does. No line goes along, which
    // `is_exit` 1 tells the caller.
    this.form()?.close();
    return this.navigation.close('SkuCheckDialog', { id_pro: this.id(), is_exit: 1 });
  }
}
