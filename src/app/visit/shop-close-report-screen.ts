import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { ShopCloseParams } from '../check-in/visit-entry';
import { ComingScreen } from '../core/ui/coming-screen';
import type { PlainRecord } from '../records/keyed';
import type { RoutePlanTask } from '../records/places';

/** The report of an outlet that was found closed. */
@Component({
  selector: 'page-modalcheckshopclose',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Shop close" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopCloseReportScreen {
  readonly outlet_id = input.required<string>();
  readonly task_id = input.required<string>();
  readonly lat = input.required<ShopCloseParams['lat']>();
  readonly long = input.required<ShopCloseParams['long']>();
  readonly task = input<RoutePlanTask>();
  readonly outletInfo = input<PlainRecord>();
}
