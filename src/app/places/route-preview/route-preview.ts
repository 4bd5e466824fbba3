import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import type { MapPoint } from '../../core/map/map-marker';
import { Navigation } from '../../core/navigation/navigation';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { ServerCalls } from '../../core/server/server-calls';

export interface RoutePreviewParams {
  /** The destination. */
  outlet_lat: string | number;
  outlet_lng: string | number;
  /** The outlet or the route-plan task whose card is shown. */
  outlet_info: object;
  /** "outlet_delivery" leads on to a delivery, "outlet_detail" nowhere; otherwise to a check-in. */
  from_page?: 'outlet_delivery' | 'outlet_detail';
}

/** Exactly `state` 2 goes on, from where the phone is. */
export type RoutePreviewResult =
  { state: 2; current_lat: number; current_lng: number } | { state: 1 };

/** Told where a place has no position. */
export const noRouteText =
  "Can't show route on map, because this outlet dont't have LAT/LNG yet. Please update LAT/LNG.";

/** Shows the way to a place before the user goes on there. */
@Injectable({ providedIn: 'root' })
export class RoutePreview {
  private readonly calls = inject(ServerCalls);
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);
  private readonly navigation = inject(Navigation);
  private readonly once = oneAtATime();

  /** Gives the phone's position when the user goes on, else undefined. */
  show(params: RoutePreviewParams): Promise<MapPoint | undefined> {
    return this.once(() => this.open(params));
  }

  private async open(params: RoutePreviewParams): Promise<MapPoint | undefined> {
    if (!(await this.calls.isConnected())) {
      await this.dialogs.alert(this.language.current().msg_4);
      return undefined;
    }
    const result = await this.navigation.modal('RoutePreviewDialog', params);
    return result?.state === 2 ? { lat: result.current_lat, lng: result.current_lng } : undefined;
  }
}
