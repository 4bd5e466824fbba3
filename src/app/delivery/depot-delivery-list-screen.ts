import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../core/ui/coming-screen';

/** The depots with ordered goods to deliver. */
@Component({
  selector: 'page-depo-list-delivery',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Depot deliveries" menu="menuDepoDelivery" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepotDeliveryListScreen {}
