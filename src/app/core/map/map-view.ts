import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  ViewEncapsulation,
} from '@angular/core';
import type * as Leaflet from 'leaflet';

import { merchantCentre } from '../countries/country-table';
import { LanguageService } from '../labels/language-service';
import { Dialogs } from '../overlays/dialogs';
import { AppState } from '../state/app-state';
import { loadLeaflet } from './load-leaflet';
import type { MapMarker, MapPoint } from './map-marker';
import { MarkerLayer } from './marker-layer';
import { routeLine } from './route-line';

interface Opened {
  L: typeof Leaflet;
  map: Leaflet.Map;
  layer: MarkerLayer;
}

/**
 * A map that opens on the merchant's country and fills the room it is given. Without a connection its ground
 * stays empty; markers and route show all the same.
 */
@Component({
  selector: 'app-map-view',
  template: '',
  styleUrl: './map-view.css',
  host: { role: 'region', '[attr.aria-label]': 'value_label.map' },
  // Leaflet makes its elements itself.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MapView {
  /** The first zoom, from 1 to 18. */
  readonly zoom = input(5);
  readonly markers = input<readonly MapMarker[]>([]);
  /** One more marker, which may move at each step of a finger: the others have no part in that. */
  readonly pin = input<MapMarker>();
  readonly route = input<readonly MapPoint[]>([]);
  /**
   * Moves the view when new outlets or a new route come: close to them, or wide, with the land around a single one.
   * The wide view takes in the phone as well when that is found later.
   */
  readonly fit = input<'close' | 'wide'>();

  readonly markerTap = output<string>();
  /** The map's centre at each step while it is dragged and glides on, and where it comes to rest. */
  readonly dragged = output<MapPoint>();
  readonly dropped = output<MapPoint>();

  protected readonly value_label = inject(LanguageService).current();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly dialogs = inject(Dialogs);
  private readonly destroyed = inject(DestroyRef);
  private readonly opened = signal<Opened | undefined>(undefined);
  private readonly view = signal<{ point: MapPoint; zoom: number } | undefined>(undefined);

  constructor() {
    let isAsked = false;
    // A map that is made or measured while it is hidden would take itself for one without any size.
    const observer = new ResizeObserver(() => {
      if (!this.host.clientHeight) return;
      if (isAsked) this.opened()?.map.invalidateSize();
      else void this.open();
      isAsked = true;
    });
    observer.observe(this.host);
    this.destroyed.onDestroy(() => {
      observer.disconnect();
      this.opened()?.map.remove();
    });

    let known = new Set<string>();
    effect(() => {
      const markers = this.markers();
      const opened = this.opened();
      if (!opened) return;
      opened.layer.show(markers);
      const isFitted = ({ look }: MapMarker) => !look || this.fit() === 'wide';
      if (markers.some((marker) => isFitted(marker) && !known.has(marker.id))) {
        this.fitTo(markers, opened);
      }
      known = new Set(markers.map(({ id }) => id));
    });
    effect(() => this.opened()?.layer.showPin(this.pin()));
    effect((onCleanup) => {
      const route = this.route();
      const opened = this.opened();
      if (!opened || !route.length) return;
      const line = routeLine(opened.L, route).addTo(opened.map);
      onCleanup(() => line.remove());
      this.fitTo(route, opened);
    });
    effect(() => {
      const view = this.view();
      if (view) this.opened()?.map.setView(view.point, view.zoom);
    });
  }

  /** Centres the map on a point. */
  show(point: MapPoint, zoom: number): void {
    this.view.set({ point, zoom });
  }

  private async open(): Promise<void> {
    const L = await loadLeaflet();
    if (this.destroyed.destroyed) return;
    const map = L.map(this.host, {
      center: merchantCentre(AppState.dataInfo?.merchant_info?.country_code),
      zoom: this.zoom(),
      minZoom: 1,
      maxZoom: 18,
      zoomSnap: 0.5,
      zoomControl: false,
      attributionControl: false,
    });
    const { urlTileLayerMap } = AppState;
    if (urlTileLayerMap) L.tileLayer(urlTileLayerMap, { maxZoom: 18 }).addTo(map);
    this.followFinger(map);
    const layer = new MarkerLayer(L, map, (markers) => void this.choose(markers));
    this.opened.set({ L, map, layer });
  }

  private followFinger(map: Leaflet.Map): void {
    let isDragged = false;
    map.on('dragstart', () => (isDragged = true));
    map.on('move', () => isDragged && this.dragged.emit(map.getCenter()));
    map.on('moveend', () => {
      if (isDragged) this.dropped.emit(map.getCenter());
      isDragged = false;
    });
  }

  /** Only a name tells markers apart that lie on each other. */
  private async choose(markers: readonly MapMarker[]): Promise<void> {
    const choices = markers.map(({ id, label }) => ({ text: label, value: id }));
    const id =
      choices.length > 1
        ? await this.dialogs.choose(this.value_label.choose, '', choices)
        : choices[0]?.value;
    if (id !== undefined) this.markerTap.emit(id);
  }

  private fitTo(points: readonly MapPoint[], { L, map }: Opened): void {
    const fit = this.fit();
    if (!fit) return;
    const bounds = L.latLngBounds(points.map(({ lat, lng }) => [lat, lng]));
    // Room for the pins, which stand above their points.
    const nearest = map.getBoundsZoom(bounds, false, L.point(50, 110));
    const zoom = fit === 'wide' && points.length === 1 ? 15 : nearest;
    map.setView(bounds.getCenter(), zoom, { easeLinearity: 0.2 });
  }
}
