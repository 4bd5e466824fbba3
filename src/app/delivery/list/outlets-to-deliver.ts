/*
 * Supplies the shared delivery list with outlets, read from the app state at each call, and opens
 * their orders as a pushed page where depots use a modal.
 */
import { Injectable } from '@angular/core';

import { AppState } from '../../core/state/app-state';
import type { DeliveryOutlet } from '../../records/delivery';
import { valuesOf } from '../../records/keyed';
import { DeliverySource } from './delivery-source';

@Injectable()
export class OutletsToDeliver extends DeliverySource<DeliveryOutlet> {
  readonly kind = 'outlets';
  readonly menu = 'menuOutletDelivery';
  readonly name = 'outlets';
  readonly picture = 'outlet';

  places(): DeliveryOutlet[] {
    return valuesOf(AppState.dataDelivery.invoice);
  }

  orders({ list_invoices }: DeliveryOutlet) {
    return valuesOf(list_invoices).map(({ id }) => id);
  }

  /**
   * s_address and key_code only decide; what is shown is address and code. With key_code 'K' and
   * code 'PP1' the row says 'PP1'.
   */
  rowOf({ s_address, address, key_code, code, contact_phone, type }: DeliveryOutlet) {
    return {
      address: s_address ? address : undefined,
      codes: key_code ? code : undefined,
      phone: contact_phone,
      type,
    };
  }

  asOutlet({ s_address, key_code }: DeliveryOutlet) {
    return { s_address, key_code };
  }

  /**
   * Not the coord_lat and coord_lng of the outlet itself. Without outlet_info both are undefined.
   */
  destination({ outlet_info }: DeliveryOutlet) {
    return { lat: outlet_info?.p_coord_lat, lng: outlet_info?.p_coord_lng };
  }

  open(data: DeliveryOutlet): Promise<unknown> {
    return this.navigation.push('OutletDeliveryOrdersDialog', { data });
  }
}
