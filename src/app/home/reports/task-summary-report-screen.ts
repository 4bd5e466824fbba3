import { ChangeDetectionStrategy, Component } from '@angular/core';

import { taskSummaryReport } from './office-report';
import { OfficeReportPage } from './office-report-page';

@Component({
  selector: 'page-report-performed-task-summary',
  imports: [OfficeReportPage],
  template: `<app-office-report-page [report]="report" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaskSummaryReportScreen {
  protected readonly report = taskSummaryReport;
}
