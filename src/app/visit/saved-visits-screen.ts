import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The saved visits that wait to be sent. */
@Component({
  selector: 'page-upload-task',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Saved tasks" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedVisitsScreen {}
