import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';
import type { VisitRecord } from '../records/visit';

/** The document of the goods left on consignment. */
@Component({
  selector: 'page-modalpreviewconsignment',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Consignment" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsignmentDocumentDialog {
  readonly task_info = input.required<VisitRecord>();
}
