/*
 * Lists the outlet corrections held in AppState.outletUpdated and lets each be sent or deleted.
 * The list hands a chosen action and its row to act, which runs the method of that name. Sending
 * goes through OutletUpload with a RecordCall, whose callbacks supply the texts, the photo and the
 * change to the stored outlets. After an action the template refreshes the rows.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { RecordQueues, type RecordCall } from '../../core/media/record-queues';
import { Dialogs } from '../../core/overlays/dialogs';
import { markup } from '../../core/overlays/markup';
import { viewOf } from '../../core/screen/view-of';
import { refusalLines } from '../../core/server/server-calls';
import { AppState } from '../../core/state/app-state';
import { SavedRecordList, type ChosenAction } from '../../core/ui/saved-record-list';
import type { SuccessMessage } from '../../core/ui/success-panel';
import { storedOutlet } from '../../places/stored-outlets';
import { corrected } from '../../records/updated-outlet';
import { updatedOutletFields } from './outlet-fields';
import { OutletUpload, outletPhoto } from './outlet-upload';
import { updatedOutletRows, type UpdatedOutletRow } from './saved-outlet-rows';

/** The corrected outlets that wait to be sent. */
@Component({
  selector: 'page-upload-outlet-updated',
  imports: [SavedRecordList],
  template: `
    <app-saved-record-list
      [heading]="[value_label.update, value_label.outlets]"
      [rows]="rows()"
      [name]="value_label.outlets"
      picture="edit"
      (successRead)="upload.count()"
      [act]="act"
      (acted)="rows.refresh()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UpdatedOutletsUploadScreen {
  protected readonly upload = inject(OutletUpload);
  private readonly queues = inject(RecordQueues);
  protected readonly value_label = inject(LanguageService).current();
  private readonly dialogs = inject(Dialogs);
  protected readonly rows = viewOf(() =>
    updatedOutletRows(AppState.outletUpdated, this.value_label),
  );

  /**
   * The action's text is itself the method's name, so uploadOutlet and deleteOutlet can be renamed
   * only together with the actions of the rows. An arrow function keeps this when the list calls
   * it.
   */
  protected readonly act = ({ action, row }: ChosenAction<UpdatedOutletRow>) => this[action](row);

  private uploadOutlet({ key, record }: UpdatedOutletRow): Promise<SuccessMessage | void> {
    const { msg_4, unable_to_upload, update_outlet, successfully, ok } = this.value_label;
    const { pk_i_id: place_id, dateUpdate: date_time_update_offline } = record;
    const call: RecordCall = {
      operation: {
        event_post: 'save_outlet_offline',
        fields: updatedOutletFields(record, AppState),
      },
      failure: ({ status }) => markup`${msg_4}<br/><br/>(${status})`,
      // The server's own lines come first. The general text stands in when they are empty.
      refusal: ({ error_message, message }) =>
        refusalLines(error_message, message) || unable_to_upload,
      // A function, so the photo is looked up when the files are asked for, not while the call is
      // put together.
      files: () => [outletPhoto(record, { place_id, date_time_update_offline })],
      // A full phone has kept the correction, but may have lost it in the list of outlets.
      settle: (change) => {
        // Looked up only when the call settles, so the correction is laid over the outlet as it is
        // stored by then. One no longer stored is left out. The key of the correction also serves
        // as the key in data_outlet, so both must stay the same.
        const outlet = storedOutlet(place_id);
        if (outlet) change.set(['dataInfo', 'data_outlet', key], corrected(outlet, record));
      },
    };
    const success = { title: update_outlet, message: successfully, button: ok };
    return this.upload.send('outletUpdated', key, call, success);
  }

  private async deleteOutlet({ key }: UpdatedOutletRow): Promise<void> {
    if (await this.dialogs.ask(this.value_label.msg_36)) {
      await this.queues.delete('outletUpdated', key);
    }
  }
}
