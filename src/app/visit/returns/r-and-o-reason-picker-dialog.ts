import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';
import type { ReturnableProduct } from '../../records/visit-lookups';

/** The reasons for which a product goes back. */
@Component({
  selector: 'page-modalcheckrando',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="R&amp;O" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RandOReasonPickerDialog {
  readonly data = input.required<ReturnableProduct>();
}
