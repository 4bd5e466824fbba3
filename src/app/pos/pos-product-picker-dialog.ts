import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';
import type { Value } from '../records/keyed';
import type { Outlet } from '../records/places';

/** The products for the van sale in progress. */
@Component({
  selector: 'page-pos-sku-list',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="SKU List" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PosProductPickerDialog {
  readonly outlet_info = input.required<Outlet>();
  readonly domestic_trade = input.required<Value>();
}
