import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';

/** The form for a new outlet. */
@Component({
  selector: 'page-newoutlet',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="New outlet" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletRegistrationScreen {}
