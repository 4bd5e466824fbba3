/*
 * Keeps a typed quantity and price for one product and derives from them the unit price, the
 * scheme slides and the tiers reached. Both values start from the line that the sale holds
 * already, or from the product where there is none. Keys change only these local signals, and the
 * derived values follow. The shared sale changes when `done` hands it the quantity; `discard`
 * leaves it alone. Either way the dialog closes with a flag, 1 for done and 0 for discarded.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { AppState } from '../core/state/app-state';
import { amountOf, numberOf } from '../core/text/numbers';
import { setNumber } from '../core/text/set-number';
import { FooterButton } from '../core/ui/footer-button';
import { NumberCell } from '../core/ui/number-cell';
import { NumberKeypad } from '../core/ui/number-keypad';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { ProductHeading } from '../products/product-heading';
import { isTextOne } from '../records/flags';
import type { Value } from '../records/keyed';
import type { Outlet } from '../records/places';
import type { Product } from '../records/schemes';
import { lineOf } from '../records/visit-order';
import { setOfferScheme, setPriceScheme } from '../schemes/engine/product-schemes';
import type { ReachedTiers } from '../schemes/engine/reached-tiers';
import { SlideStrip } from '../schemes/slide-strip';
import { SaleInProgress } from './sale-in-progress';
import { saleSlides } from './sale-slides';
import { saleTerms } from './sale-terms';

/** The quantity of one product in the van sale in progress, with what the customer gets for it. */
@Component({
  selector: 'page-pos-modal-input-qty',
  imports: [
    FooterButton,
    NumberCell,
    NumberKeypad,
    ProductHeading,
    ReturnButton,
    ScreenFrame,
    SlideStrip,
  ],
  templateUrl: './sale-line-quantity-dialog.html',
  styleUrl: './sale-line-quantity-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SaleLineQuantityDialog {
  readonly data = input.required<Product>();
  readonly outlet_info = input.required<Outlet>();
  readonly domestic_trade = input.required<Value>();

  private readonly navigation = inject(Navigation);
  private readonly sale = inject(SaleInProgress);
  private readonly value_label = inject(LanguageService).current();
  /**
   * Read once when the dialog is created, so the computed values below do not notice if `dataInfo`
   * is replaced later.
   */
  private readonly stored = AppState.dataInfo ?? {};
  private readonly merchant = this.stored.merchant_info ?? {};
  protected readonly currency = this.merchant.currency_code ?? '';
  protected readonly isPriceFixed = !isTextOne(this.merchant.is_edit_price_order);

  private readonly terms = computed(() =>
    saleTerms(this.stored, this.outlet_info(), amountOf(this.domestic_trade())),
  );
  /** As it will be priced: a line knows the product only as it was when it was sold. */
  protected readonly product = computed(
    () => this.stored.data_product?.[`pro_${this.data().id}`] ?? this.data(),
  );
  /** The line that the dialog has opened with. */
  private readonly line = computed(() => {
    // The id is read outside `untracked` and the order inside it. Another product therefore looks
    // up its line again, while a change in the sale does not reset what is being typed.
    const { id } = this.data();
    return untracked(() => lineOf(this.sale.order(), id));
  });

  /**
   * `||` also replaces an empty text or a numeric 0, so the dialog then opens with 1.
   */
  protected readonly id_txt_qty = linkedSignal<Value>(() => this.line()?.qty || '1');
  private readonly unitPrice = computed(() => {
    const qty = this.id_txt_qty();
    const line = this.line();
    // While the sale counts the line as saved with this quantity, its own price stands and the
    // schemes are not asked.
    if (line && this.sale.isAsSavedWith(line.id, qty)) {
      return { price: line.price, id_price_scheme: '' };
    }
    return setPriceScheme(this.terms(), numberOf(qty), this.product());
  });
  /** The price of a tier takes the place of a typed one as soon as the quantity changes. */
  protected readonly id_txt_price = linkedSignal<Value>(() => {
    // Without price tiers the quantity is not read here, so typing one leaves a typed price in
    // place.
    const hasTiers = this.slides().some(({ kind }) => kind === 'price');
    return hasTiers ? this.unitPrice().price : (this.line() ?? this.product()).price;
  });
  /** What the keys write into. */
  protected readonly st_element_input = signal<'qty' | 'price'>('qty');

  /**
   * Independent of the quantity: typing changes only which tier is reached, not the slides.
   */
  protected readonly slides = computed(() =>
    saleSlides(this.terms(), this.product(), this.currency, this.value_label),
  );
  /**
   * The price tier comes from the same result as the unit price, so the two cannot disagree.
   */
  protected readonly reached = computed<ReachedTiers>(() => ({
    offer: setOfferScheme(this.terms(), numberOf(this.id_txt_qty()), this.product())?.id,
    price: this.unitPrice().id_price_scheme,
  }));

  protected ClickNumber(key: string): void {
    const typed = this.st_element_input() === 'qty' ? this.id_txt_qty : this.id_txt_price;
    typed.update((text) => setNumber(key, text));
  }

  protected done(): Promise<void> {
    // The product goes in as the catalogue has it now, and the quantity as it was typed, without
    // conversion.
    this.sale.setQuantity(this.product(), this.id_txt_qty());
    return this.navigation.close('SaleLineQuantityDialog', { data: 1 });
  }

  protected discard(): Promise<void> {
    return this.navigation.close('SaleLineQuantityDialog', { data: 0 });
  }
}
