import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingMenuScreen } from '../shell/coming-menu-screen';

/** The depots with ordered goods to deliver. */
@Component({
  selector: 'page-depo-list-delivery',
  imports: [ComingMenuScreen],
  template: `<app-coming-menu-screen heading="Depot deliveries" menu="menuDepoDelivery" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepotDeliveryListScreen {}
