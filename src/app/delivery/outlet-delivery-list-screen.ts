import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The outlets with ordered goods to deliver. */
@Component({
  selector: 'page-outlet-list-delivery',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Outlet deliveries" menu="menuOutletDelivery" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletDeliveryListScreen {}
