import { inject, Injectable } from '@angular/core';

import { Dialogs } from '../core/overlays/dialogs';
import {
  credentialFields,
  encodeFields,
  serverAddresses,
  type ServerRequest,
} from '../core/server/request';
import { noConnectionInEnglish, ServerCalls, withStatus } from '../core/server/server-calls';
import type { ServerReply } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { login } from '../core/state/login';
import { Store } from '../core/store/store';
import type { LoginRecord } from '../records/login-record';

const unable = 'Sorry, unable to download.';

/**
 * Fetches the merchant's offer schemes again. Both ways end with the two members of the data set
 * replaced and stored; the caller then opens a new catalogue. False: nothing has changed, and the user
 * has been told why.
 */
@Injectable({ providedIn: 'root' })
export class OfferSchemeDownload {
  private readonly calls = inject(ServerCalls);
  private readonly dialogs = inject(Dialogs);
  private readonly store = inject(Store);

  /** The catalogue's own download. */
  async downloadGratis(): Promise<boolean> {
    const user = login();
    if (!user?.account) {
      await this.dialogs.alert(unable);
      return false;
    }
    const reply = await this.calls.send({
      request: () => offerSchemesRequest(user),
      noConnection: noConnectionInEnglish,
      refusal: ({ message }) => message || unable,
      failure: withStatus('Sorry, unable to login. Please check your internet connection.'),
    });
    if (reply) this.keep(reply);
    return reply !== undefined;
  }

  /** The download in the catalogue's side menu: the step of the master data. */
  async download_gratis_post(): Promise<boolean> {
    const reply = await this.calls.send({
      operation: { event_post: 'api_getdata', frmPage: 'gratis' },
      failure: withStatus(AppState.message_no_internet_connection),
    });
    if (reply) this.keep(reply);
    return reply !== undefined;
  }

  private keep(reply: ServerReply): void {
    const set = AppState.dataInfo;
    if (!set) return;
    for (const member of ['gratis_promotion_cross_sku', 'gratis_promotion_item'] as const) {
      if (reply[member] === undefined) delete set[member];
      else Object.assign(set, { [member]: reply[member] });
      this.store.save('dataInfo', member);
    }
  }
}

/** The one request that the server expects as a GET, with the credentials in its address. */
function offerSchemesRequest(user: LoginRecord): ServerRequest {
  const fields = encodeFields({
    action: 'access',
    ...credentialFields(user),
    event_post: 'api_getdata_gratis',
  });
  return { address: `${serverAddresses(AppState).urlBasePost}&${fields}` };
}
