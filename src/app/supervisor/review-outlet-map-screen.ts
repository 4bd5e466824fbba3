import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The outlets to review, on a map. */
@Component({
  selector: 'page-show-map-work-review',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Work review" menu="menuOutletWorkReview" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReviewOutletMapScreen {}
