import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The received payments with their total. */
@Component({
  selector: 'page-report-payment-list',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Collected payments" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReceivedPaymentsReportScreen {}
