/*
 * Lists the products that belong to the current task and passes on what the user does in a row,
 * together with the product's id. The candidates are the task's own products, preceded in an order
 * by those that orderedBeside finds; the filter's text and product group then narrow them. What a
 * row displays is worked out by the row itself from the visit and from `terms`, which is built
 * once here and shared by all rows.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { AppState } from '../../core/state/app-state';
import { EndlessList } from '../../core/ui/endless-list';
import { ListRow } from '../../core/ui/list-row';
import { isTextOne } from '../../records/flags';
import type { Value } from '../../records/keyed';
import type { ProductTask } from '../../records/visit';
import { mostFreeGoods } from '../../schemes/engine/product-schemes';
import { OrderInProgress } from '../../schemes/order-in-progress';
import { OutletVisit } from '../outlet-visit';
import { ListFilter } from '../../products/list-filter';
import { NothingFound } from '../../products/nothing-found';
import type { MarkTerms } from './product-marks';
import { ProductRow, type ProductAction } from './product-row';
import {
  foundProducts,
  orderedBeside,
  prepareSearch,
  productsOf,
} from '../../products/product-search';

/** The products of a task, each with what the visit has of it. */
@Component({
  selector: 'app-product-list',
  imports: [EndlessList, ListRow, NothingFound, ProductRow],
  templateUrl: './product-list.html',
  styleUrl: './visit-list.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductList {
  readonly st = input.required<ProductTask>();
  readonly act = output<{ action: ProductAction; id: Value }>();

  protected readonly visit = inject(OutletVisit);
  protected readonly filter = inject(ListFilter);
  protected readonly value_label = inject(LanguageService).current();
  private readonly data = AppState.dataInfo ?? {};
  private readonly pricing = inject(OrderInProgress).terms();
  /**
   * A plain object made once, so the rows keep getting the same reference and this input never
   * makes them compute their marks again.
   */
  protected readonly terms: MarkTerms = {
    money: this.pricing.money,
    currency_symbol: this.data.merchant_info?.currency_symbol ?? '',
    hasPhotos: isTextOne(this.data.merchant_info?.check_stock_photo_require),
    mostFreeGoods: (product) => mostFreeGoods(this.pricing, product),
  };

  /**
   * The heading follows the figure that the rows show: a balance for STOCK and CONSIGNMENT, none
   * for PROMOTION. ORDER and SURVEY fall to the default, where the labels "Price" and "Unit" give
   * "Price/Unit".
   */
  protected readonly lbl_header_balance = computed(() => {
    const { balance, price, unit } = this.value_label;
    switch (this.st()) {
      case 'STOCK':
      case 'CONSIGNMENT':
        return balance;
      case 'PROMOTION':
        return '';
      default:
        return `${price}/${unit}`;
    }
  });
  /**
   * This runs again whenever the sections change, for instance with a new quantity. With 3
   * products before and 3 after, the old array is kept, so `all` and the search behind `products`
   * do not run again.
   */
  private readonly besides = computed(
    () => (this.st() === 'ORDER' ? orderedBeside(this.visit.sections(), this.data) : []),
    // Nobody can add one: the list is made anew only when one has gone.
    { equal: (now, before) => now.length === before.length },
  );
  private readonly all = computed(() => [...this.besides(), ...productsOf(this.st(), this.data)]);
  protected readonly products = computed(() =>
    foundProducts(this.all(), {
      text: this.filter.text(),
      idSkuGroup: this.filter.idSkuGroup(),
    }),
  );

  constructor() {
    // Not in the step that shows the list.
    setTimeout(() => prepareSearch(this.data));
  }
}
