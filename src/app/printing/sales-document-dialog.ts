import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';
import type { VisitRecord } from '../records/visit';

/** The order, invoice or receipt of a visit. */
@Component({
  selector: 'page-modalpreviewpo',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Document" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalesDocumentDialog {
  readonly task_info = input.required<VisitRecord>();
}
