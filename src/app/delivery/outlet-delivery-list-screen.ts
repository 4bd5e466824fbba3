import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DeliveryListFrame, deliveryListProviders } from './list/delivery-list-frame';
import { OutletsToDeliver } from './list/outlets-to-deliver';

/** The outlets with ordered goods to deliver. */
@Component({
  selector: 'page-outlet-list-delivery',
  imports: [DeliveryListFrame],
  template: `<app-delivery-list />`,
  providers: deliveryListProviders(OutletsToDeliver),
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletDeliveryListScreen {}
