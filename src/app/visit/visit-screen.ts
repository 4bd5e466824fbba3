import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { VisitEntryParams } from '../check-in/visit-entry';
import { ComingScreen } from '../core/ui/coming-screen';
import type { DeliveryOutletInfo, RoutePlanTask } from '../records/places';

/** The work at an outlet, from the check-in to the review. */
@Component({
  selector: 'page-checkin',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Visit" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VisitScreen {
  readonly outlet_id = input.required<string>();
  readonly task_id = input.required<string>();
  readonly lat = input.required<VisitEntryParams['lat']>();
  readonly long = input.required<VisitEntryParams['long']>();
  readonly info = input.required<object>();
  readonly objectImageShopSign = input.required<VisitEntryParams['objectImageShopSign']>();
  readonly task = input<RoutePlanTask>();
  readonly isDownLineTask = input<number>();
  readonly update_task = input<number>();
  readonly is_edit_po = input<number>();
  readonly outlet_info = input<DeliveryOutletInfo>();
}
