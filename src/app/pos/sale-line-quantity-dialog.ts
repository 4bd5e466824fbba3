import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';
import type { Value } from '../records/keyed';
import type { Outlet } from '../records/places';
import type { Product } from '../records/schemes';

/** The quantity of one product in the van sale in progress. */
@Component({
  selector: 'page-pos-modal-input-qty',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Detail SKU" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SaleLineQuantityDialog {
  readonly data = input.required<Product>();
  readonly outlet_info = input.required<Outlet>();
  readonly domestic_trade = input.required<Value>();
}
