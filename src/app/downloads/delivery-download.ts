import { inject, Injectable } from '@angular/core';

import { ServerCalls, type ServerCall } from '../core/server/server-calls';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import { entries, type SavedRecord } from '../records/keyed';

/** The purchase orders for outlets and those for depots are downloaded apart; each has its own members of the set. */
const downloads = {
  outlets: {
    frmPage: 'po_delivery',
    members: { invoice: 'data', delivery_info: 'delivery_info', branch_info: 'branch_info' },
    has: ({ is_depo }: SavedRecord) => is_depo !== 1,
  },
  depots: {
    frmPage: 'po_depo_delivery',
    members: { po_depo: 'list' },
    has: ({ is_depo }: SavedRecord) => is_depo === 1,
  },
};

/** Downloads the purchase orders to deliver, for the list screens and for their side menus. */
@Injectable({ providedIn: 'root' })
export class DeliveryDownload {
  private readonly calls = inject(ServerCalls);
  private readonly store = inject(Store);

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
    const { frmPage, members, has } = downloads[kind];
    const reply = await this.calls.send({
      operation: { event_post: 'api_getdata', frmPage },
      noConnection: false,
      accepts,
      failure,
    });
    if (!reply) return false;
    const downloaded = Object.entries(members).map(([member, field]) => [member, reply[field]]);
    return this.store.saveWork((change) => {
      change.set(['dataDelivery'], { ...AppState.dataDelivery, ...Object.fromEntries(downloaded) });
      for (const [key, record] of entries(AppState.checkedTaskDelivery)) {
        if (record.uploaded === 1 && has(record)) change.remove(['checkedTaskDelivery', key]);
      }
    });
  }
}
