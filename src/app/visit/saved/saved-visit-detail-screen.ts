import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';
import type { Value } from '../../records/schemes';

/** A saved visit as it was saved. */
@Component({
  selector: 'page-checkindetail',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Task detail" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedVisitDetailScreen {
  readonly taskcheckID = input.required<Value>();
}
