/*
 * Shows one catalogue product with the customer's price conditions and the quantity it has in the
 * current sale. The quantity is read from the shared `SaleInProgress`, and the buttons write to
 * the same place, so a change returns to the row through the sale's order and no copy is kept
 * here.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';

import { AppState } from '../core/state/app-state';
import { amountOf, isGiven } from '../core/text/numbers';
import { QuantityFigure } from '../core/ui/quantity-figure';
import { type QuantityChange, QuantityRow } from '../core/ui/quantity-row';
import { VisitRow } from '../products/visit-row';
import { moneyTextOf } from '../records/money-text';
import type { Outlet } from '../records/places';
import type { Product } from '../records/schemes';
import { lineOf } from '../records/visit-order';
import { SaleInProgress } from './sale-in-progress';

/** A product of the catalogue with its quantity in the van sale in progress, which the buttons beneath change. */
@Component({
  selector: 'app-sale-product-row',
  imports: [QuantityFigure, QuantityRow, VisitRow],
  templateUrl: './sale-product-row.html',
  styleUrl: '../products/product-row.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SaleProductRow {
  readonly product = input.required<Product>();
  readonly customer = input.required<Outlet>();
  readonly opened = output<void>();

  private readonly sale = inject(SaleInProgress);
  /**
   * Taken once when the row is created; the money format and the currency symbol below rest on it.
   */
  private readonly stored = AppState.dataInfo ?? {};
  private readonly money = moneyTextOf(this.stored);
  private readonly currency_symbol = this.stored.merchant_info?.currency_symbol ?? '';

  protected readonly qty = computed(() => {
    const qty = lineOf(this.sale.order(), this.product().id)?.qty;
    // A product without a line, or with a quantity of 0, shows nothing instead of a zero.
    return amountOf(qty) > 0 ? this.money(qty!) : '';
  });
  protected readonly price = computed(
    () => this.currency_symbol + this.money(this.product().price),
  );
  /** With the VAT that the customer pays on the product. */
  protected readonly code = computed(() => {
    const { id, code } = this.product();
    // The table is keyed by the id after an underscore. A code A1 with a VAT of 10 reads `A1 · VAT
    // (10 %)`.
    const vat = this.customer().vat_sku?.[`_${id}`];
    return vat ? `${code} · VAT (${vat.vat_percent} %)` : code;
  });
  protected readonly discounts = computed(() => {
    const discount = this.customer().discount_sku?.[`_${this.product().id}`];
    // An amount and a percentage are listed side by side when both are given, as in `-0.2$ -10%`.
    const { discount_amount, discount_percent } = discount ?? {};
    return [
      isGiven(discount_amount) && `-${discount_amount}${this.currency_symbol}`,
      isGiven(discount_percent) && `-${discount_percent}%`,
    ]
      .filter(Boolean)
      .join(' ');
  });

  protected change(change: QuantityChange): void {
    const product = this.product();
    // Steps need only the id, while deleting is a quantity of 0 and passes the whole product.
    if (change === 'add') this.sale.add_sku_sale(product.id);
    if (change === 'subtract') this.sale.sub_sku_sale(product.id);
    // Sets of products are asked for in the sale itself.
    if (change === 'delete') this.sale.setQuantity(product, 0);
  }
}
