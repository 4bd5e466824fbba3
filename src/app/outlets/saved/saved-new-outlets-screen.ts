import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';

/** The new outlets that wait to be sent. */
@Component({
  selector: 'page-saved-outlet',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Created outlets" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedNewOutletsScreen {}
