/*
 * Supplies the shared delivery list with depots, read from the app state at each call, so a later
 * download is seen by the next call without any refresh here.
 */
import { Injectable } from '@angular/core';

import { AppState } from '../../core/state/app-state';
import type { DeliveryDepot } from '../../records/depot-delivery';
import { valuesOf } from '../../records/keyed';
import { DeliverySource } from './delivery-source';

@Injectable()
export class DepotsToDeliver extends DeliverySource<DeliveryDepot> {
  readonly kind = 'depots';
  readonly menu = 'menuDepoDelivery';
  readonly name = 'depo';
  readonly picture = 'depot';

  places(): DeliveryDepot[] {
    return valuesOf(AppState.dataDelivery.po_depo);
  }

  orders({ list_po }: DeliveryDepot) {
    return valuesOf(list_po).map(({ id }) => id);
  }

  rowOf({ address, code, phone }: DeliveryDepot) {
    return { address, codes: code, phone };
  }

  /**
   * shownDelivery spreads this over the depot, which then carries its address and code under both
   * pairs of names; code that reads s_address or key_code needs no case for depots.
   */
  asOutlet({ address, code }: DeliveryDepot) {
    return { s_address: address, key_code: code };
  }

  destination({ coord_lat, coord_lng }: DeliveryDepot) {
    return { lat: coord_lat, lng: coord_lng };
  }

  open(data: DeliveryDepot): Promise<unknown> {
    return this.navigation.modal('DepotDeliveryOrdersDialog', { data });
  }
}
