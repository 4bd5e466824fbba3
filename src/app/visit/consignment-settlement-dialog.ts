/*
 * Shows the coming-screen component under the fixed heading Consignment; whoever opens it has to
 * hand over the consigned stock and the outlet's id, while the task of the route plan may be left
 * out.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';
import type { RoutePlanTask } from '../records/places';
import type { ConsignedStock } from '../records/visit-lookups';

/** What the outlet has sold and gives back of its consigned goods. */
@Component({
  selector: 'page-modalconsignment',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Consignment" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsignmentSettlementDialog {
  readonly data = input.required<ConsignedStock>();
  readonly id_outlet = input.required<string>();
  readonly task_info = input<RoutePlanTask>();
}
