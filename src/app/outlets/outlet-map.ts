/*
 * Turns the listed outlets into map markers and passes the taps on them to the parent. The markers
 * are computed from the list's result, the set of handled outlets and the phone's position, so a
 * change in one of these signals redraws them. An outlet without coordinates gets no marker.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  output,
  signal,
  viewChild,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import type { MapMarker, MapPoint } from '../core/map/map-marker';
import { MapView } from '../core/map/map-view';
import { OutletList } from './outlet-list';
import { coordsOf } from '../places/place-view';

/** The listed outlets on a map. An outlet that is handled while the map is open leaves it. */
@Component({
  selector: 'app-outlet-map',
  imports: [MapView],
  template: `<app-map-view fit="close" [markers]="markers()" (markerTap)="tapped.emit($event)" />`,
  styles: `
    app-map-view {
      position: absolute;
      inset: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletMap {
  readonly tapped = output<string>();

  private readonly list = inject(OutletList);
  private readonly value_label = inject(LanguageService).current();
  private readonly map = viewChild.required(MapView);
  /**
   * Taken once, when the map is created, so it has to stand below `list`. With '7' in it and '8'
   * handled later, '7' keeps its marker and '8' loses it.
   */
  private readonly handledBefore = this.list.handled();
  private readonly phone = signal<MapPoint | undefined>(undefined);

  protected readonly markers = computed<MapMarker[]>(() => {
    const handled = this.list.handled();
    const phone = this.phone();
    const outlets = this.list.resultOutlet().flatMap(({ pk_i_id, outlet }) => {
      const place = coordsOf(outlet);
      const isGone = handled.has(pk_i_id) && !this.handledBefore.has(pk_i_id);
      return place && !isGone ? [{ ...place, id: pk_i_id, label: outlet.s_name }] : [];
    });
    return phone
      ? [...outlets, { ...phone, id: 'phone', label: this.value_label.gps, look: 'sale-rep' }]
      : outlets;
  });

  /** Marks where the phone is, and goes there. */
  setCurrentMarker(point: MapPoint): void {
    this.phone.set(point);
    // The required query throws while the map view does not exist yet, so call this only after
    // rendering.
    this.map().show(point, 18);
  }
}
