import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The deliveries that wait to be sent. */
@Component({
  selector: 'page-upload-saved-tasks-Delivery',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Saved deliveries" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedDeliveriesScreen {}
