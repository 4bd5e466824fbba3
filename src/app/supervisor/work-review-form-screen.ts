import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import type { ReviewEntryParams } from '../check-in/visit-entry';
import { ComingScreen } from '../core/ui/coming-screen';
import type { ReviewOutletBundle } from '../records/outlet-to-review';

/** A supervisor reviews the work at an outlet. */
@Component({
  selector: 'page-modalcheckworkreview',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Work review" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WorkReviewFormScreen {
  readonly outlet_id = input.required<string>();
  readonly task_id = input.required<string>();
  readonly lat = input.required<ReviewEntryParams['lat']>();
  readonly long = input.required<ReviewEntryParams['long']>();
  readonly info = input.required<object>();
  readonly objectImageShopSign = input.required<ReviewEntryParams['objectImageShopSign']>();
  readonly OutletListToCheckWorkReview = input<ReviewOutletBundle>();
}
