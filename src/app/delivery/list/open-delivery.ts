import { inject, Injectable } from '@angular/core';

import type { MapPoint } from '../../core/map/map-marker';
import { OpenPlace } from '../../places/open-place';
import { DeliveryList } from './delivery-list';
import type { ShownDelivery } from './delivery-rows';

/** The place whose marker was tapped. It asks for no position: the last one tells how far it is. */
@Injectable()
export class OpenDelivery extends OpenPlace<ShownDelivery> {
  private readonly places = inject(DeliveryList);

  protected override findPhone(): Promise<MapPoint | undefined> {
    return Promise.resolve(this.places.position);
  }
}
