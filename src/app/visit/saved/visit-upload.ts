import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { RecordQueues } from '../../core/media/record-queues';
import { Dialogs } from '../../core/overlays/dialogs';
import { encodeFields, serverAddresses } from '../../core/server/request';
import { refusalLines, withStatus } from '../../core/server/server-calls';
import { AppState } from '../../core/state/app-state';
import { login } from '../../core/state/login';
import type { Change } from '../../core/store/change';
import {
  hasSettled,
  stockAfterSettlement,
  withoutSettlement,
  type ConsignmentLedger,
} from '../../records/consignment-ledger';
import type { Value } from '../../records/keyed';
import type { VisitRecord } from '../../records/visit';
import { visitFiles } from '../../records/visit-files';
import { notePaidInvoice } from '../../sales/paid-invoice';
import { visitFields } from './visit-fields';

/** Sends a saved visit. Its photos and voice notes follow by themselves. */
@Injectable({ providedIn: 'root' })
export class VisitUpload {
  private readonly queues = inject(RecordQueues);
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);

  /** True when the server has it; otherwise the user has been told why not. */
  async send(record: VisitRecord): Promise<boolean> {
    const { unable_to_upload, msg_54, msg_55, msg_56, msg_58 } = this.language.current();
    const isWaiting = keyOf(record) in AppState.checkedTask && record.id_outlet;
    const user = login();
    if (!isWaiting || !user?.account) {
      const reason = !isWaiting ? msg_58 : user ? msg_55 : msg_56;
      await this.dialogs.alert(`${unable_to_upload}!<br/>${reason}`);
      return false;
    }
    return this.queues.send('checkedTask', keyOf(record), {
      request: () => ({
        address: serverAddresses(AppState).urlBasePost,
        body: encodeFields(visitFields(record, user, AppState.dataInfo ?? {}, AppState)),
      }),
      // Without the server's id of the visit it would not know whose they are.
      files: ({ task_id }) => (task_id ? visitFiles(record, task_id as Value) : []),
      settle: (change, { inv_id }) => settle(change, record, inv_id as Value | undefined),
      refusalTitle: `${unable_to_upload}!`,
      refusal: ({ error, message }) => refusalLines(error, message),
      failure: withStatus(msg_54),
    });
  }
}

/** The payment belongs to the server's invoice now, and the consigned goods are what is left of them. */
function settle(change: Change, record: VisitRecord, inv_id: Value | undefined): void {
  notePaidInvoice(change, record, inv_id);
  if (!hasSettled(record)) return;
  const outlet = `_${record.id_outlet}`;
  const stock = AppState.dataInfo?.list_consignment?.[outlet];
  if (stock) {
    const left = stockAfterSettlement(stock, record);
    change.set(['dataInfo', 'list_consignment', outlet], left);
  }
  change.update('data_consignment_checked', (ledger) =>
    withoutSettlement(ledger as ConsignmentLedger | undefined, record),
  );
}

function keyOf({ taskCheckID }: VisitRecord): string {
  return `task_${taskCheckID}`;
}
