import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';
import type { VisitRecord } from '../records/visit';

/** The finished visit, its invoice and the payment, before it is saved. */
@Component({
  selector: 'page-modalpreviewtask',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Review" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VisitReviewDialog {
  readonly id = input.required<string>();
  readonly task = input.required<VisitRecord>();
}
