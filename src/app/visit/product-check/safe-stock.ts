import { inject, Injectable } from '@angular/core';

import { isAccepted, ServerClient } from '../../core/server/server-client';
import { AppState } from '../../core/state/app-state';
import { numberOf } from '../../core/text/numbers';
import { hasMembers, type Value } from '../../records/keyed';

/**
 * How much of a counted product the outlet should have. The server works it out after each count; the answer
 * comes while the user goes on, and without one there is no such level.
 */
@Injectable({ providedIn: 'root' })
export class SafeStock {
  private readonly client = inject(ServerClient);

  /** Without a quantity the count was taken out, and with it the level. */
  counted(outlet_id: string, sku_id: Value, qty: string): void {
    if (qty === '') delete AppState.safeStockLevel[`_${sku_id}`];
    else void this.submitGetSafeStockLevel(outlet_id, sku_id, numberOf(qty));
  }

  private async submitGetSafeStockLevel(
    outlet_id: string,
    sku_id: Value,
    qty: number,
  ): Promise<void> {
    const { safeStockLevel } = AppState;
    const fields = { outlet_id, sku_id, qty };
    const reply = await this.client
      .ask({ event_post: 'api_get_safe_stock_level', fields })
      .catch(() => undefined);
    if (!reply || !isAccepted(reply)) return;
    // Another visit has levels of its own, and a count that was taken out again has none.
    if (AppState.safeStockLevel !== safeStockLevel) return;
    if (!hasMembers(AppState.stock_list[`pro_${sku_id}`])) return;
    safeStockLevel[`_${sku_id}`] = { qty: reply['qty'] as Value, qty_: reply['qty_'] as Value };
  }
}
