import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { Navigation } from '../core/navigation/navigation';
import { CodeReader } from '../core/overlays/code-reader';
import { markup } from '../core/overlays/markup';
import { AppState } from '../core/state/app-state';
import { EndlessList } from '../core/ui/endless-list';
import { ListRow } from '../core/ui/list-row';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { ToolButton } from '../core/ui/tool-button';
import { ListFilter } from '../products/list-filter';
import { NothingFound } from '../products/nothing-found';
import { ProductListBar } from '../products/product-list-bar';
import { foundProducts, prepareSearch, productsOf } from '../products/product-search';
import { skuGroupChips } from '../products/sku-groups';
import { hasMembers, type Value } from '../records/keyed';
import type { Outlet } from '../records/places';
import type { Product } from '../records/schemes';
import { SaleProductRow } from './sale-product-row';
import { SingleFilter } from './single-filter';

const colours = ['7F8C8D', '95A5A6', '2C3E50', '34495E'];

/** The merchant's own products, to be added to the van sale in progress. */
@Component({
  selector: 'page-pos-sku-list',
  imports: [
    EndlessList,
    ListRow,
    NothingFound,
    ProductListBar,
    ReturnButton,
    SaleProductRow,
    ScreenFrame,
    ToolButton,
  ],
  providers: [SingleFilter, { provide: ListFilter, useExisting: SingleFilter }],
  templateUrl: './pos-product-picker-dialog.html',
  styleUrl: './pos-product-picker-dialog.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PosProductPickerDialog {
  readonly outlet_info = input.required<Outlet>();
  readonly domestic_trade = input.required<Value>();

  private readonly navigation = inject(Navigation);
  private readonly reader = inject(CodeReader);
  protected readonly filter = inject(SingleFilter);
  protected readonly value_label = inject(LanguageService).current();
  private readonly data = AppState.dataInfo ?? {};
  protected readonly groups = hasMembers(this.data.sku_group)
    ? skuGroupChips(this.data, 'All', colours)
    : [];

  /** The list comes after the frame: the tap that opened the dialog is answered first. */
  protected readonly isLoadComplete = signal(false);
  protected readonly isShowSearch = signal(false);
  protected readonly list_all_sku = productsOf('ORDER', this.data);
  protected readonly list_sku = computed(() =>
    foundProducts(this.list_all_sku, {
      text: this.filter.text(),
      idSkuGroup: this.filter.idSkuGroup(),
      isCode: this.filter.isCode(),
    }),
  );

  constructor() {
    setTimeout(() => {
      this.isLoadComplete.set(true);
      prepareSearch(this.data);
    });
  }

  protected async scanBarcode(): Promise<void> {
    const text = await this.reader.read((_, reason) => markup`Unable to scan barcode.${reason}`);
    if (text !== undefined) this.filter.searchCode(text);
  }

  protected async click_sku(data: Product): Promise<void> {
    const { outlet_info, domestic_trade } = this;
    const dialog = { data, outlet_info: outlet_info(), domestic_trade: domestic_trade() };
    const result = await this.navigation.modal('SaleLineQuantityDialog', dialog);
    if (result?.data === 1) await this.click_discard();
  }

  protected click_discard(): Promise<void> {
    return this.navigation.close('PosProductPickerDialog', { outlet: {} });
  }
}
