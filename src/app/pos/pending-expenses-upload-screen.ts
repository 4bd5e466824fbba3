import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The expenses that wait to be sent. */
@Component({
  selector: 'page-upload-expenses-list',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Expenses" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PendingExpensesUploadScreen {}
