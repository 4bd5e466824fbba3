import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { UnsentFiles } from '../../core/media/unsent-files';
import { Dialogs } from '../../core/overlays/dialogs';
import { encodeFields, serverAddresses } from '../../core/server/request';
import { refusalLines, ServerCalls, withStatus } from '../../core/server/server-calls';
import type { ServerReply } from '../../core/server/server-client';
import { AppState } from '../../core/state/app-state';
import { login } from '../../core/state/login';
import type { Change } from '../../core/store/change';
import { Store } from '../../core/store/store';
import {
  hasSettled,
  stockAfterSettlement,
  withoutSettlement,
  type ConsignmentLedger,
} from '../../records/consignment-ledger';
import type { Value } from '../../records/keyed';
import type { VisitRecord } from '../../records/visit';
import { visitFiles } from '../../records/visit-files';
import { visitFields } from './visit-fields';

/** Sends a saved visit. Its photos and voice notes follow by themselves. */
@Injectable({ providedIn: 'root' })
export class VisitUpload {
  private readonly calls = inject(ServerCalls);
  private readonly store = inject(Store);
  private readonly unsent = inject(UnsentFiles);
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
    const reply = await this.calls.send({
      request: () => ({
        address: serverAddresses(AppState).urlBasePost,
        body: encodeFields(visitFields(record, user, AppState.dataInfo ?? {}, AppState)),
      }),
      whenAccepted: (reply) =>
        this.store.saveAccepted((change) => this.settle(change, record, reply)),
      refusalTitle: `${unable_to_upload}!`,
      refusal: ({ error, message }) => refusalLines(error, message),
      failure: withStatus(msg_54),
    });
    if (reply) void this.unsent.send();
    return Boolean(reply);
  }

  /** The server has the visit: what the phone kept for it is settled in the step that removes it. */
  private settle(change: Change, record: VisitRecord, reply: ServerReply): void {
    const { task_id, inv_id } = reply as { task_id?: Value; inv_id?: Value };
    change.remove(['checkedTask', keyOf(record)]);
    const paidFor = `_${record.taskCheckID}`;
    const payment = AppState.dataReceivedPayment[paidFor];
    if (payment && inv_id) {
      change.set(['dataReceivedPayment', paidFor], { ...payment, invoice_id: inv_id });
    }
    if (hasSettled(record)) {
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
    // Without the server's id of the visit it would not know whose they are.
    if (task_id) this.unsent.add(change, visitFiles(record, task_id));
  }
}

function keyOf({ taskCheckID }: VisitRecord): string {
  return `task_${taskCheckID}`;
}
