import { ChangeDetectionStrategy, Component } from '@angular/core';

import { viewOf } from '../../core/screen/view-of';
import { AppState } from '../../core/state/app-state';
import { SavedRecordList } from '../../core/ui/saved-record-list';
import { paymentsReport } from './payment-rows';

/** The received payments with their total, sent or not. */
@Component({
  selector: 'page-report-payment-list',
  imports: [SavedRecordList],
  template: `
    <app-saved-record-list
      [heading]="['Report', 'PAYMENTS']"
      [totals]="report().totals"
      [rows]="report().rows"
      name="Payments"
      picture="payment"
      returnCaption="Return"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReceivedPaymentsReportScreen {
  protected readonly report = viewOf(() =>
    paymentsReport(AppState.dataReceivedPayment, AppState.dataInfo ?? {}),
  );
}
