import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { RecordQueues } from '../../core/media/record-queues';
import { Dialogs } from '../../core/overlays/dialogs';
import { encodeFields, serverAddresses } from '../../core/server/request';
import { noConnectionInEnglish, refusalLines, withStatus } from '../../core/server/server-calls';
import { AppState } from '../../core/state/app-state';
import { login } from '../../core/state/login';
import type { Change } from '../../core/store/change';
import type { Value } from '../../records/keyed';
import type { PosSaleRecord } from '../../records/pos-sale';
import { visitFiles } from '../../records/visit-files';
import { notePaidInvoice } from '../../sales/paid-invoice';
import { saleFields } from './sale-fields';

/** Sends a saved van sale. Its photo follows by itself. */
@Injectable({ providedIn: 'root' })
export class SaleUpload {
  private readonly queues = inject(RecordQueues);
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);

  /** True when the server has it; otherwise the user has been told why not. */
  async send(record: PosSaleRecord): Promise<boolean> {
    const user = login();
    if (!record.id_outlet || !user?.account) {
      await this.dialogs.alert(this.language.current().unable_to_upload);
      return false;
    }
    return this.queues.send('checkedTask', `task_${record.taskCheckID}`, {
      request: () => ({
        address: serverAddresses(AppState).urlBasePost,
        body: encodeFields(saleFields(record, user, AppState)),
      }),
      noConnection: noConnectionInEnglish,
      // Without the server's id of the sale it would not know whose it is.
      files: ({ task_id }) => (task_id ? visitFiles(record, task_id as Value) : []),
      settle: (change, { inv_id }) => {
        notePaidInvoice(change, record, inv_id as Value | undefined);
        letGoOfPhoto(change, record);
      },
      refusal: ({ error, message }) => refusalLines(error) || refusalLines(message),
      failure: withStatus('Sorry, unable to upload. Please check your internet connection.'),
    });
  }
}

/** The report keeps the sale. While that names the photo, it would stay on the phone. */
function letGoOfPhoto(change: Change, { taskCheckID }: PosSaleRecord): void {
  const key = `_${taskCheckID}`;
  const reported = AppState.dataSavedSale[key];
  if (reported) change.set(['dataSavedSale', key], { ...reported, objectImagePOS: {} });
}
