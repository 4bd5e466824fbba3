import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';

/** The form in which a downloaded outlet is changed. */
@Component({
  selector: 'page-myoutletupdate',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Update outlet" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletEditScreen {
  /** The outlet's `pk_i_id`. */
  readonly id = input.required<string>();
}
