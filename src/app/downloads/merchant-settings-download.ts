import { inject, Injectable } from '@angular/core';

import { credentialFields, encodeFields, serverAddresses } from '../core/server/request';
import { ServerClient, type ServerReply } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { login } from '../core/state/login';
import { Store } from '../core/store/store';
import { hasMembers } from '../records/keyed';
import type { MerchantSettings } from '../records/merchant-settings';

/** Brings the merchant's settings up to date: many answers hold them, and one request asks for them alone. */
@Injectable({ providedIn: 'root' })
export class MerchantSettingsDownload {
  private readonly client = inject(ServerClient);
  private readonly store = inject(Store);

  /** Nobody waits for it or is told of a failure: the stored settings then hold. */
  async load_merchant_setting(): Promise<void> {
    const user = login();
    if (!user) return;
    const fields = { event_post: 'api_getdata_merchant_setting', ...credentialFields(user) };
    const reply = await this.client
      .send({
        // Neither the version nor the token is asked for here.
        address: `${serverAddresses(AppState).urlVelmora}index.php?page=api_field&action=access`,
        body: encodeFields(fields),
      })
      .catch(() => undefined);
    // Another may have signed in meanwhile, or nobody.
    if (reply?.success === true && login() === user) this.keepSettings(reply);
  }

  /** An answer without settings switches none off, nor does one with an empty list in their place. */
  keepSettings(reply: ServerReply | undefined): void {
    const merchant_info = reply?.['merchant_info'] as MerchantSettings | undefined;
    if (!hasMembers(merchant_info)) return;
    (AppState.dataInfo ??= {}).merchant_info = merchant_info;
    this.store.save('dataInfo', 'merchant_info');
  }
}
