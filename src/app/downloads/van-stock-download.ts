import { inject, Injectable } from '@angular/core';

import { ServerCalls, type ServerCall } from '../core/server/server-calls';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import type { VanStock } from '../records/van-stock';

/** Downloads what the employee's van carries, for the van-stock screen and for its side menu. */
@Injectable({ providedIn: 'root' })
export class VanStockDownload {
  private readonly calls = inject(ServerCalls);
  private readonly store = inject(Store);

  /** False: the stored stock is as before, and the user has been told why. */
  async download(texts: Pick<ServerCall, 'refusal' | 'failure'>): Promise<boolean> {
    const set = AppState.dataInfo;
    if (!set) return false;
    const reply = await this.calls.send({
      operation: { event_post: 'api_getdata_stock_em' },
      accepts: ({ success }) => success === true,
      ...texts,
    });
    if (!reply) return false;
    set.stock_inventory = reply['listEmStock'] as VanStock;
    this.store.save('dataInfo', 'stock_inventory');
    return true;
  }
}
