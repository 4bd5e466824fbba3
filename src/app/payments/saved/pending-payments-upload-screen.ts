import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { RecordQueues } from '../../core/media/record-queues';
import { Navigation } from '../../core/navigation/navigation';
import { Dialogs } from '../../core/overlays/dialogs';
import { viewOf } from '../../core/screen/view-of';
import { AppState } from '../../core/state/app-state';
import { SavedRecordList, type ChosenAction } from '../../core/ui/saved-record-list';
import type { SuccessMessage } from '../../core/ui/success-panel';
import { isDepotCollection } from '../../records/depot-collection';
import { markInvoice } from '../invoice-mark';
import { unsentPayments, type PaymentRow } from './payment-rows';
import { PaymentUpload } from './payment-upload';

/** The received payments that wait to be sent. */
@Component({
  selector: 'page-upload-received-payment-list',
  imports: [SavedRecordList],
  template: `
    <app-saved-record-list
      [heading]="[value_label.receive, value_label.payment]"
      [rows]="rows()"
      [name]="value_label.payment"
      picture="payment"
      [act]="act"
      (acted)="rows.refresh()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PendingPaymentsUploadScreen {
  private readonly upload = inject(PaymentUpload);
  private readonly queues = inject(RecordQueues);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  protected readonly value_label = inject(LanguageService).current();
  protected readonly rows = viewOf(() => unsentPayments(AppState, this.value_label));

  protected readonly act = ({ action, row }: ChosenAction<PaymentRow>) => this[action](row);

  private async uploadPayment({ key, record }: PaymentRow): Promise<SuccessMessage | void> {
    const { receive_payment: title, successfully: message, ok: button } = this.value_label;
    if (await this.upload.send(key, record)) return { title, message, button };
  }

  private async deleteReceivedPayment({ key, record }: PaymentRow): Promise<void> {
    const { confirmation: title, msg_66, msg_67 } = this.value_label;
    for (const question of [msg_66, msg_67]) {
      if (!(await this.dialogs.ask(question, { title }))) return;
    }
    await this.queues.delete('dataReceivedPayment', key, (change) => {
      if (!isDepotCollection(record)) markInvoice(change, record, false);
    });
  }

  private showRecepit({ record: data }: PaymentRow): Promise<void> {
    return this.navigation.modal('PaymentReceiptDialog', { data });
  }
}
