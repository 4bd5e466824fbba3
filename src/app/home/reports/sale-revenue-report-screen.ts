import { ChangeDetectionStrategy, Component } from '@angular/core';

import { saleRevenueReport } from './office-report';
import { OfficeReportPage } from './office-report-page';

@Component({
  selector: 'page-report-analytics-sale-revenue',
  imports: [OfficeReportPage],
  template: `<app-office-report-page [report]="report" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SaleRevenueReportScreen {
  protected readonly report = saleRevenueReport;
}
