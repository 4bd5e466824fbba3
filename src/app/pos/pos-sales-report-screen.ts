import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The van sales with their totals. */
@Component({
  selector: 'page-report-sale-list',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="POS data" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PosSalesReportScreen {}
