import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';
import type { DepotCollectionTask } from '../../records/depot-collection';

/** What was collected at a depot, before it is saved. */
@Component({
  selector: 'page-preview-collected-payment-depo',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Collected" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepotCollectionPreviewDialog {
  readonly task = input.required<DepotCollectionTask>();
}
