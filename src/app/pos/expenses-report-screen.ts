import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The expenses with their total. */
@Component({
  selector: 'page-report-expenses-list',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Expenses" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExpensesReportScreen {}
