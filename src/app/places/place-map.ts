import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import type { MapMarker, MapPoint } from '../core/map/map-marker';
import { MapView } from '../core/map/map-view';
import { ignoreSecondTap } from '../core/second-tap';

/** The places of a list on a map, and where the phone is once that was asked for. */
@Component({
  selector: 'app-place-map',
  imports: [MapView],
  template: `<app-map-view fit="close" [markers]="markers()" (markerTap)="tapped.emit($event)" />`,
  styles: `
    :host {
      position: relative;
      flex: 1;
    }

    app-map-view {
      position: absolute;
      inset: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlaceMap {
  readonly places = input.required<readonly MapMarker[]>();
  readonly tapped = output<string>();

  private readonly value_label = inject(LanguageService).current();
  private readonly map = viewChild.required(MapView);
  private readonly phone = signal<MapPoint | undefined>(undefined);

  protected readonly markers = computed<readonly MapMarker[]>(() => {
    const phone = this.phone();
    return phone
      ? [...this.places(), { ...phone, id: 'phone', label: this.value_label.gps, look: 'sale-rep' }]
      : this.places();
  });

  constructor() {
    // The buttons of the map and of the list take each other's place.
    ignoreSecondTap();
    inject(DestroyRef).onDestroy(ignoreSecondTap);
  }

  /** Marks where the phone is, and goes there. */
  setCurrentMarker(point: MapPoint): void {
    this.phone.set(point);
    this.map().show(point, 18);
  }
}
