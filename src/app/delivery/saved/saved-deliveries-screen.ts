/*
 * Lists the saved deliveries that still wait and carries out the action chosen on a row. The list
 * component hands the row and the action's name to act, which calls the method of that name, and
 * its acted event makes rows read the app state again. Sending is left to DeliveryUpload and
 * deleting to RecordQueues, while the other two actions open dialogs on the stored record.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { RecordQueues } from '../../core/media/record-queues';
import { Navigation } from '../../core/navigation/navigation';
import { Dialogs } from '../../core/overlays/dialogs';
import { viewOf } from '../../core/screen/view-of';
import { AppState } from '../../core/state/app-state';
import { SavedRecordList, type ChosenAction } from '../../core/ui/saved-record-list';
import type { SuccessMessage } from '../../core/ui/success-panel';
import { deletedDelivery } from '../../records/deleted-delivery';
import { DeliveryInProgress } from '../delivery-in-progress';
import { DeliveryUpload } from './delivery-upload';
import { savedDeliveryRows, type SavedDeliveryRow } from './saved-delivery-rows';

/** The deliveries that wait to be sent. It is in English in every language. */
@Component({
  selector: 'page-upload-saved-tasks-Delivery',
  imports: [SavedRecordList],
  template: `
    <app-saved-record-list
      [heading]="['Saved Task', 'Delivery']"
      [rows]="rows()"
      name="Saved Task"
      picture="delivery"
      returnCaption="Return"
      [act]="act"
      (acted)="rows.refresh()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedDeliveriesScreen {
  private readonly queues = inject(RecordQueues);
  private readonly inProgress = inject(DeliveryInProgress);
  private readonly uploads = inject(DeliveryUpload);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  protected readonly rows = viewOf(() => savedDeliveryRows(AppState.checkedTaskDelivery));

  /**
   * Action names double as method names here, so upload, detail, update and delete must be renamed
   * in both places. An arrow function keeps this bound when the list calls it.
   */
  protected readonly act = ({ action, row }: ChosenAction<SavedDeliveryRow>) => this[action](row);

  private async upload({ key, record }: SavedDeliveryRow): Promise<SuccessMessage | void> {
    const isSent = await this.uploads.send(key, record);
    // Only a true result yields a success message; otherwise the method resolves to undefined.
    if (isSent) return { title: 'Saved Task', message: 'Upload successfully', button: 'OK' };
  }

  private async detail({ record }: SavedDeliveryRow): Promise<void> {
    const shown = { is_detail: 1, status: 2 } as const;
    await (record.is_depo === 1
      ? this.navigation.modal('DepotDeliverySummaryDialog', {
          data: record.invoice_info,
          depo: record.outlet_info,
          saved_info: record,
          ...shown,
        })
      : this.navigation.modal('OutletDeliverySummaryDialog', {
          data: record.invoice_info,
          outlet: record.outlet_info,
          saved_info: record,
          ...shown,
        }));
  }

  private async update({ record }: SavedDeliveryRow): Promise<void> {
    // Depot rows do not offer this action. The check also narrows the type, so that the shop sign
    // can be read below.
    if (record.is_depo === 1) return;
    const { invoice_info: data, outlet_info, objectImageShopSign } = record;
    // The record has to be in progress before the dialog opens on it.
    this.inProgress.reopen(record);
    await this.navigation.modal('PartialDeliveryDialog', {
      data,
      outlet_info,
      objectImageShopSign,
    });
    // Without the await above, this would run as soon as the dialog was asked for.
    this.inProgress.end();
  }

  private async delete({ key, record }: SavedDeliveryRow): Promise<void> {
    const question = 'Do you want to delete this task?';
    if (!(await this.dialogs.ask(question, { yes: 'YES', no: 'NO' }))) return;
    // For a delivery that was tried but may have arrived, this gives a replacement, which takes
    // the same key within the change that deletes the record. When it is undefined, nothing is
    // left under the key.
    const left = deletedDelivery(record);
    await this.queues.delete('checkedTaskDelivery', key, (change) => {
      if (left) change.set(['checkedTaskDelivery', key], left);
    });
  }
}
