import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';
import type { Value } from '../../records/schemes';
import type { VisitTask } from '../../records/visit';

/** The audit of a brand's materials at the outlet. */
@Component({
  selector: 'page-modalcheckinposm',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Posm" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrandAuditDialog {
  readonly id = input.required<Value>();
  readonly st = input.required<VisitTask>();
}
