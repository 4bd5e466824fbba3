import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The van sales that wait to be sent. */
@Component({
  selector: 'page-pos-saved-list',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Saved POS" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedPosSalesScreen {}
