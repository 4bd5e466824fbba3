import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingMenuScreen } from '../shell/coming-menu-screen';

/** The outlets to review, on a map. */
@Component({
  selector: 'page-show-map-work-review',
  imports: [ComingMenuScreen],
  template: `<app-coming-menu-screen heading="Work review" menu="menuOutletWorkReview" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReviewOutletMapScreen {
  readonly is_download = input<number>();
}
