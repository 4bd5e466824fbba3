import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The home of a superior who goes along with a representative. */
@Component({
  selector: 'page-welcome-work-with',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Work with" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WorkWithHomeScreen {}
