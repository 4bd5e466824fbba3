import { ChangeDetectionStrategy, Component } from '@angular/core';

import { AppState } from '../core/state/app-state';
import { ComingScreen } from '../core/ui/coming-screen';

/** The home of a superior who reviews visits outlet by outlet. */
@Component({
  selector: 'page-welcome-work-review',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Work review" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WorkReviewHomeScreen {
  constructor() {
    // While the mode is on, every way home leads here: it ends at once, so that Return leads out.
    AppState.optionworkreview = '';
  }
}
