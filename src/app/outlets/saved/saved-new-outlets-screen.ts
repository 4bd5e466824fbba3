import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { Navigation } from '../../core/navigation/navigation';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { markup } from '../../core/overlays/markup';
import { viewOf } from '../../core/screen/view-of';
import { refusalLines, withStatus } from '../../core/server/server-calls';
import { AppState } from '../../core/state/app-state';
import { SavedRecordList, type ChosenAction } from '../../core/ui/saved-record-list';
import { registeredAt } from '../../records/new-outlet';
import type { Value } from '../../records/keyed';
import { newOutletFields } from './outlet-fields';
import { OutletQueues } from './outlet-queues';
import { newOutletRows, type NewOutletRow } from './saved-outlet-rows';

/** The new outlets that wait to be sent. */
@Component({
  selector: 'page-saved-outlet',
  imports: [SavedRecordList],
  template: `
    <app-saved-record-list
      [heading]="['New', 'Outlets']"
      [rows]="rows()"
      name="New Outlets"
      picture="outlet"
      returnCaption="Return"
      [success]="queues.success()"
      (successRead)="queues.closeSuccess()"
      (act)="act($event)"
    />
  `,
  providers: [OutletQueues],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedNewOutletsScreen {
  protected readonly queues = inject(OutletQueues);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly once = oneAtATime();
  protected readonly rows = viewOf(() => newOutletRows(AppState.savedOutlet));

  protected async act({ action, row }: ChosenAction<NewOutletRow>): Promise<void> {
    await this.once(() => this[action](row));
    this.rows.refresh();
  }

  private uploadOutlet(row: NewOutletRow): Promise<void> {
    const { record } = row;
    return this.queues.upload('savedOutlet', row, {
      operation: {
        event_post: 'outlet_save_offline',
        namedIn: 'address',
        fields: newOutletFields(record, AppState),
      },
      noConnection:
        'No internet connection. Make sure Wi-Fi or cellular data is turned on, please check connection.',
      failure: withStatus('Sorry, unable to upload. Please check your internet connection.'),
      firstTry: record.first_sent ? undefined : { first_sent: record.date_time },
      photoFields: ({ id }) =>
        id ? { place_id: id as Value, date_time_create_offline: registeredAt(record) } : undefined,
      refusal: ({ error_message, message }) => refusalLines(error_message) || refusalLines(message),
      success: {
        title: 'NEW OUTLETS',
        message: 'Upload this outlet is successfully',
        button: 'OK',
      },
    });
  }

  private async deleteOutlet(row: NewOutletRow): Promise<void> {
    const question = markup`Do you want to delete ${row.record.name}?`;
    if (!(await this.dialogs.ask(question, { yes: 'YES', no: 'NO' }))) return;
    await this.queues.delete('savedOutlet', row);
  }

  private updateOutlet({ record }: NewOutletRow): Promise<void> {
    return this.navigation.push('SavedOutletFormScreen', { id: record.offline_id, type: 'update' });
  }

  private detailOutlet({ record }: NewOutletRow): Promise<void> {
    return this.navigation.push('SavedOutletFormScreen', { id: record.offline_id, type: 'detail' });
  }
}
