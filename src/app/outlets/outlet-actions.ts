/*
 * Turns a choice made on an outlet into the matching work: a check-in, a route preview, a
 * shop-close report or a move to another screen. Check-ins end in `OutletCheckIn`, which gets a
 * point when one was found and none otherwise. No outlet is kept here, so a caller must bring the
 * outlet's copy or its id.
 */
import { inject, Injectable } from '@angular/core';

import { ShopCloseFlow } from '../check-in/shop-close-flow';
import { LanguageService } from '../core/labels/language-service';
import { LocationGate } from '../core/location/location-gate';
import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { coordsOf, hasNoCoordinates } from '../places/place-view';
import { noRouteText, RoutePreview } from '../places/route-preview/route-preview';
import { storedOutlet } from '../places/stored-outlets';
import { OpenOutlet } from './open-outlet';
import { OutletCheckIn } from './outlet-check-in';
import type { OutletCopy } from './outlet-rows';

/** What the user can do with an outlet, from its row as from its panel. */
@Injectable()
export class OutletActions {
  private readonly open = inject(OpenOutlet);
  private readonly checkIn = inject(OutletCheckIn);
  private readonly shopClose = inject(ShopCloseFlow);
  private readonly routePreview = inject(RoutePreview);
  private readonly gate = inject(LocationGate);
  private readonly dialogs = inject(Dialogs);
  private readonly navigation = inject(Navigation);
  private readonly language = inject(LanguageService);

  /** From the panel, with the position that it has found. */
  async fun_check_in(outlet: OutletCopy): Promise<void> {
    // Only an exact `false` stops the check-in. Any other answer is handed on as the point.
    const point = await this.open.whereabouts();
    if (point !== false) await this.checkIn.checkIn(outlet, point);
  }

  async show_direction(outlet: OutletCopy): Promise<void> {
    // Tested before the gate, so an outlet without coordinates gets its message and the gate is
    // not asked at all.
    if (hasNoCoordinates(outlet)) {
      await this.dialogs.alert(noRouteText);
      return;
    }
    if (!(await this.gate.pass('full'))) return;
    // An outlet can pass the first test and still give no point through `coordsOf`. There is then
    // no way to preview, and the check-in starts without a point.
    if (!coordsOf(outlet)) return this.checkIn.checkIn(outlet);
    const point = await this.routePreview.show({
      outlet_lat: outlet.coord_lat ?? '',
      outlet_lng: outlet.coord_lng ?? '',
      outlet_info: outlet,
    });
    // A preview that gives back no point ends here, without a check-in.
    if (point) await this.checkIn.checkIn(outlet, point);
  }

  shop_close(outlet_id: string): Promise<void> {
    // An outlet that is not in the store still gets its question, with an empty name.
    const { s_name } = storedOutlet(outlet_id) ?? { s_name: '' };
    return this.shopClose.begin({
      question: markup`<b>${s_name}</b> is closed?`,
      abuse: 'ABUSE TO SHOP CLOSE',
      params: { outlet_id, task_id: '' },
      closeCard: () => this.open.fun_close_modal_detail_outlet(),
    });
  }

  update_outlet(id: string): Promise<void> {
    return this.navigation.push('OutletEditScreen', { id });
  }

  view_detail(id: string): Promise<void> {
    return this.navigation.push('OutletDetailScreen', { id });
  }
}
