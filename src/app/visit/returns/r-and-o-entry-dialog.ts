import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';
import type { ReturnReason, ReturnableProduct } from '../../records/visit-lookups';

/** How much of a product goes back for one reason. */
@Component({
  selector: 'page-modalcheckrandoqty',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="R&amp;O" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RandOEntryDialog {
  readonly data_info = input.required<ReturnReason>();
  readonly product_info = input.required<ReturnableProduct>();
}
