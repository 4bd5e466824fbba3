import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The user's own day route. */
@Component({
  selector: 'page-mytask',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Route plan" menu="menuTaskList" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoutePlanScreen {}
