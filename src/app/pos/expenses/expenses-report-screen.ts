import { ChangeDetectionStrategy, Component } from '@angular/core';

import { viewOf } from '../../core/screen/view-of';
import { AppState } from '../../core/state/app-state';
import { SavedRecordList } from '../../core/ui/saved-record-list';
import { expensesReport } from './expense-rows';

/** The expenses with their total, sent or not. */
@Component({
  selector: 'page-report-expenses-list',
  imports: [SavedRecordList],
  template: `
    <app-saved-record-list
      [heading]="['Report', 'Expenses']"
      [totals]="report().totals"
      [rows]="report().rows"
      name="Expenses"
      picture="expense"
      returnCaption="Return"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExpensesReportScreen {
  protected readonly report = viewOf(() =>
    expensesReport(AppState.dataExpenses, AppState.dataInfo ?? {}),
  );
}
