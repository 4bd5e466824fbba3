import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DeliveryListFrame, deliveryListProviders } from './list/delivery-list-frame';
import { DepotsToDeliver } from './list/depots-to-deliver';

/** The depots with ordered goods to deliver. */
@Component({
  selector: 'page-depo-list-delivery',
  imports: [DeliveryListFrame],
  template: `<app-delivery-list />`,
  providers: deliveryListProviders(DepotsToDeliver),
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepotDeliveryListScreen {}
