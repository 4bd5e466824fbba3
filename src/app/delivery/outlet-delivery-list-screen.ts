import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingMenuScreen } from '../shell/coming-menu-screen';

/** The outlets with ordered goods to deliver. */
@Component({
  selector: 'page-outlet-list-delivery',
  imports: [ComingMenuScreen],
  template: `<app-coming-menu-screen heading="Outlet deliveries" menu="menuOutletDelivery" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletDeliveryListScreen {}
