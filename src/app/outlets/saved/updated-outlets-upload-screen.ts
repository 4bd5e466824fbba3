import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { markup } from '../../core/overlays/markup';
import { viewOf } from '../../core/screen/view-of';
import { refusalLines } from '../../core/server/server-calls';
import { AppState } from '../../core/state/app-state';
import { SavedRecordList, type ChosenAction } from '../../core/ui/saved-record-list';
import { storedOutlet } from '../../places/stored-outlets';
import { corrected } from '../../records/updated-outlet';
import { updatedOutletFields } from './outlet-fields';
import { OutletQueues } from './outlet-queues';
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
      [success]="queues.success()"
      (successRead)="queues.closeSuccess()"
      (act)="act($event)"
    />
  `,
  providers: [OutletQueues],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UpdatedOutletsUploadScreen {
  protected readonly queues = inject(OutletQueues);
  protected readonly value_label = inject(LanguageService).current();
  private readonly dialogs = inject(Dialogs);
  private readonly once = oneAtATime();
  protected readonly rows = viewOf(() =>
    updatedOutletRows(AppState.outletUpdated, this.value_label),
  );

  protected async act({ action, row }: ChosenAction<UpdatedOutletRow>): Promise<void> {
    await this.once(() => this[action](row));
    this.rows.refresh();
  }

  private uploadOutlet(row: UpdatedOutletRow): Promise<void> {
    const { key, record } = row;
    const { msg_4, update_outlet, successfully, ok } = this.value_label;
    return this.queues.upload('outletUpdated', row, {
      operation: {
        event_post: 'save_outlet_offline',
        fields: updatedOutletFields(record, AppState),
      },
      failure: ({ status }) => markup`${msg_4}<br/><br/>(${status})`,
      photoFields: () => ({
        place_id: record.pk_i_id,
        date_time_update_offline: record.dateUpdate,
      }),
      refusal: ({ error_message, message }) => refusalLines(error_message, message),
      // A full phone has kept the correction, but may have lost it in the list of outlets.
      settle: (change) => {
        const outlet = storedOutlet(record.pk_i_id);
        if (outlet) change.set(['dataInfo', 'data_outlet', key], corrected(outlet, record));
      },
      success: { title: update_outlet, message: successfully, button: ok },
    });
  }

  private async deleteOutlet(row: UpdatedOutletRow): Promise<void> {
    if (await this.dialogs.ask(this.value_label.msg_36)) {
      await this.queues.delete('outletUpdated', row);
    }
  }
}
