import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The received payments that wait to be sent. */
@Component({
  selector: 'page-upload-received-payment-list',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Collected payments" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PendingPaymentsUploadScreen {}
