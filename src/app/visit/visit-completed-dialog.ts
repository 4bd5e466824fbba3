import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';
import type { VisitRecord } from '../records/visit';

/** The code of a saved visit, with its documents. */
@Component({
  selector: 'page-modalshowqrcode',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="QR Code" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VisitCompletedDialog {
  readonly task = input.required<VisitRecord>();
}
