import { inject, Injectable } from '@angular/core';

import { MediaFiles } from '../core/media/media-files';
import { ServerCalls, type ServerCall } from '../core/server/server-calls';
import { AppState } from '../core/state/app-state';
import type { Change } from '../core/store/change';
import { Store } from '../core/store/store';
import { isGiven } from '../core/text/numbers';
import { PaymentUpload } from '../payments/saved/payment-upload';
import { isDepotDelivery } from '../records/delivery';
import { entries, valuesOf, type SavedRecord } from '../records/keyed';
import type { ReceivedPayment } from '../records/received-payment';
import { editsStillToSend } from './edited-orders';

/** The purchase orders for outlets and those for depots are downloaded apart; each has its own members of the set. */
const downloads = {
  outlets: {
    frmPage: 'po_delivery',
    members: { invoice: 'data', delivery_info: 'delivery_info', branch_info: 'branch_info' },
    has: (record: SavedRecord) => !isDepotDelivery(record),
  },
  depots: {
    frmPage: 'po_depo_delivery',
    members: { po_depo: 'list' },
    has: isDepotDelivery,
  },
};

/** Downloads the purchase orders to deliver, for the list screens and for their side menus. */
@Injectable({ providedIn: 'root' })
export class DeliveryDownload {
  private readonly calls = inject(ServerCalls);
  private readonly store = inject(Store);
  private readonly media = inject(MediaFiles);
  private readonly payments = inject(PaymentUpload);

  /**
   * False: nothing has changed, and the user has been told why. An order counts as delivered by its saved
   * delivery, so a sent one goes only in the step that brings the new list, which no longer has the order.
   */
  async download(
    kind: keyof typeof downloads,
    {
      failure,
      accepts = ({ success }) => success === true,
    }: Pick<ServerCall, 'failure' | 'accepts'>,
  ): Promise<boolean> {
    if (kind === 'outlets' && !(await this.payments.settleTried())) return false;
    const { frmPage, members, has } = downloads[kind];
    const reply = await this.calls.send({
      operation: { event_post: 'api_getdata', frmPage },
      noConnection: false,
      accepts,
      failure,
    });
    if (!reply) return false;
    const downloaded = Object.entries(members).map(([member, field]) => [member, reply[field]]);
    let edits: unknown[] = [];
    const isStored = await this.store.saveDownload((change) => {
      change.set(['dataDelivery'], { ...AppState.dataDelivery, ...Object.fromEntries(downloaded) });
      edits = dropSent(change, has);
      markTried(change, has);
      if (kind !== 'outlets') return;
      edits.push(...dropOutdated(change));
      markDeducted(change);
    });
    if (isStored) void this.media.discardFilesOf(edits);
    return isStored;
  }
}

/** Gives the edits that were sent with the deliveries: left here, they would ask for the whole old order again. */
function dropSent(change: Change, has: (record: SavedRecord) => boolean): unknown[] {
  const { checkedTaskDelivery, editPO } = AppState;
  const sent = entries(checkedTaskDelivery).filter(
    ([, record]) => record.uploaded === 1 && has(record),
  );
  for (const [key] of sent) change.remove(['checkedTaskDelivery', key]);
  const edited = sent.filter(([, { is_has_edit }]) => is_has_edit === 1);
  return edited.map(([, { task_id }]) => {
    const edit = editPO[`_${String(task_id)}`];
    change.remove(['editPO', `_${String(task_id)}`]);
    return edit;
  });
}

/** A delivery whose answer was lost: if it has arrived, its order comes with the rest alone. */
function markTried(change: Change, has: (record: SavedRecord) => boolean): void {
  for (const [key, record] of entries(AppState.checkedTaskDelivery)) {
    if (!record['first_sent'] || !has(record)) continue;
    change.set(['checkedTaskDelivery', key], { ...record, is_deducted: 1 });
  }
}

/** An order that was delivered in part can no longer be changed: its edit would ask for all of it, and be refused. */
function dropOutdated(change: Change): unknown[] {
  const { dataDelivery, editPO } = AppState;
  const waiting = editsStillToSend(AppState);
  const orders = valuesOf(dataDelivery.invoice).flatMap(({ list_invoices }) =>
    valuesOf(list_invoices),
  );
  const outdated = orders
    .filter(({ status, status_num }) => status === 'Partial' && status_num === '6')
    .map(({ task_id }) => `_${task_id}`)
    .filter((key) => key in editPO && !(key in waiting));
  return outdated.map((key) => {
    const edit = editPO[key];
    change.remove(['editPO', key]);
    return edit;
  });
}

/** The server's new amounts are less by what it has received already. */
function markDeducted(change: Change): void {
  for (const [key, payment] of entries(AppState.dataReceivedPayment)) {
    const { uploaded, invoice_id, is_deducted } = payment as Partial<ReceivedPayment>;
    if (uploaded !== 1 || !isGiven(invoice_id) || is_deducted === 1) continue;
    change.set(['dataReceivedPayment', key], { ...payment, is_deducted: 1 });
  }
}
