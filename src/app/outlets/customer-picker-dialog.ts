import { ChangeDetectionStrategy, Component, input } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The outlet to which something is sold, or from which a payment comes. */
@Component({
  selector: 'page-pos-outlet-list',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Outlet Customer" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomerPickerDialog {
  readonly id_outlet = input.required<string>();
}
