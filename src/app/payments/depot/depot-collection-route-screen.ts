import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ComingScreen } from '../../core/ui/coming-screen';

/** The route of depots at which payments are collected. */
@Component({
  selector: 'page-route-plan-receive-payment-depo',
  imports: [ComingScreen],
  template: `<app-coming-screen heading="Collect payment" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DepotCollectionRouteScreen {}
