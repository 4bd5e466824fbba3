import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';
import type { RoutePlanTask } from '../../records/places';
import type { Value } from '../../records/schemes';
import type { SaleOrOrder, VisitTask } from '../../records/visit';

/** Where one product of a visit is entered. */
@Component({
  selector: 'page-modalcheckstocksaleorder',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Product" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SkuCheckDialog {
  readonly id = input.required<Value>();
  readonly st = input.required<VisitTask>();
  readonly id_outlet = input.required<string>();
  readonly task_info = input<RoutePlanTask>();
  readonly is_edit_po = input.required<number>();
  readonly order_or_sale = input.required<SaleOrOrder>();
}
