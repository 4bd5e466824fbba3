/*
 * Shows the new outlets waiting on the phone and carries out what the user chooses for one of
 * them. The list component calls `act` with an action and a row, and the action's name selects the
 * method that runs. Sending and deleting go through the queue 'savedOutlet'; updating and viewing
 * open the form screen. When the list reports `acted`, the rows are read again from the app state.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { RecordQueues, type RecordCall } from '../../core/media/record-queues';
import { Navigation } from '../../core/navigation/navigation';
import { Dialogs } from '../../core/overlays/dialogs';
import { markup } from '../../core/overlays/markup';
import { viewOf } from '../../core/screen/view-of';
import { noConnectionInEnglish, refusalLines, withStatus } from '../../core/server/server-calls';
import { AppState } from '../../core/state/app-state';
import { SavedRecordList, type ChosenAction } from '../../core/ui/saved-record-list';
import type { SuccessMessage } from '../../core/ui/success-panel';
import { registeredAt } from '../../records/new-outlet';
import type { Value } from '../../records/keyed';
import { newOutletFields } from './outlet-fields';
import { OutletUpload, outletPhoto } from './outlet-upload';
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
      (successRead)="upload.count()"
      [act]="act"
      (acted)="rows.refresh()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedNewOutletsScreen {
  protected readonly upload = inject(OutletUpload);
  private readonly queues = inject(RecordQueues);
  private readonly language = inject(LanguageService);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  protected readonly rows = viewOf(() => newOutletRows(AppState.savedOutlet));

  /**
   * An arrow function, so `this` is still the screen when the list calls it. The methods below are
   * reached by name alone: renaming one means renaming its action in `NewOutletAction` and in the
   * row's buttons too.
   */
  protected readonly act = ({ action, row }: ChosenAction<NewOutletRow>) => this[action](row);

  private uploadOutlet({ key, record }: NewOutletRow): Promise<SuccessMessage | void> {
    const { unable_to_upload } = this.language.current();
    const call: RecordCall = {
      operation: {
        event_post: 'outlet_save_offline',
        namedIn: 'address',
        fields: newOutletFields(record, AppState),
      },
      noConnection: noConnectionInEnglish,
      failure: withStatus('Sorry, unable to upload. Please check your internet connection.'),
      // The first text that is not empty wins: `error_message`, then `message`, then the general
      // label.
      refusal: ({ error_message, message }) =>
        refusalLines(error_message) || refusalLines(message) || unable_to_upload,
      files: ({ id }) => {
        // The server's new id ties the photo to its outlet, and the registration time is the same
        // as in the outlet's own fields. A reply without an id yields no photo to send.
        const place = { place_id: id as Value, date_time_create_offline: registeredAt(record) };
        return id ? [outletPhoto(record, place)] : [];
      },
    };
    // The message is handed back only once the outlet has arrived; otherwise the promise gives
    // nothing.
    return this.upload.send('savedOutlet', key, call, {
      title: 'NEW OUTLETS',
      message: 'Upload this outlet is successfully',
      button: 'OK',
    });
  }

  private async deleteOutlet({ key, record }: NewOutletRow): Promise<void> {
    const question = markup`Do you want to delete ${record.name}?`;
    // Any answer but yes leaves the record in its queue.
    if (!(await this.dialogs.ask(question, { yes: 'YES', no: 'NO' }))) return;
    await this.queues.delete('savedOutlet', key);
  }

  private updateOutlet({ record }: NewOutletRow): Promise<void> {
    // The form finds the record by its `offline_id`, not by the row's key.
    return this.navigation.push('SavedOutletFormScreen', { id: record.offline_id, type: 'update' });
  }

  private detailOutlet({ record }: NewOutletRow): Promise<void> {
    return this.navigation.push('SavedOutletFormScreen', { id: record.offline_id, type: 'detail' });
  }
}
