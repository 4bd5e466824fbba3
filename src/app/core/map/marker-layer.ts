import type * as Leaflet from 'leaflet';

import { gather, type WorldPlace } from './gather';
import type { MapMarker, MapPoint } from './map-marker';
import { groupIcon, iconOf } from './marker-icons';

type Placed = MapMarker & WorldPlace;

/** Crowded outlets may share a marker; one that was numbered is to be found again. */
function isOutlet({ look }: MapMarker): boolean {
  return look === undefined || (typeof look === 'object' && look.number === undefined);
}

/** A marker on the map with the one it stands for, or with the outlets of its group. */
interface Drawn {
  marker: Leaflet.Marker;
  group: Placed[];
}

/** More outlets than these in view are drawn in groups: the phone and the eye cannot cope with them. */
const MOST_SINGLE = 100;
/** Markers that are nearer to each other than this when the map is closest hide each other, in pixels. */
const HIDING = 18;

/**
 * Draws the markers of a map: only those in view, and crowded outlets as groups with their number. A tap gives
 * the marker, with all that it hides however close the map is.
 */
export class MarkerLayer {
  private readonly drawn = new Map<string, Drawn>();
  private outlets: Placed[] = [];
  private others: Placed[] = [];
  private pin?: Leaflet.Marker;

  constructor(
    private readonly L: typeof Leaflet,
    private readonly map: Leaflet.Map,
    private readonly tapped: (markers: readonly MapMarker[]) => void,
  ) {
    map.on('moveend', () => this.draw());
  }

  show(markers: readonly MapMarker[]): void {
    const placed = markers.map((marker) => ({ ...marker, ...this.worldPlace(marker) }));
    this.outlets = placed.filter(isOutlet);
    this.others = placed.filter((marker) => !isOutlet(marker));
    this.draw();
  }

  /** It lies over the others, and a tap on it is meant for what is beneath. */
  showPin(marker: MapMarker | undefined): void {
    if (marker && this.pin) {
      this.pin.setLatLng(marker);
      return;
    }
    this.pin?.remove();
    this.pin = marker && this.L.marker(marker, this.pinOptions(marker)).addTo(this.map);
  }

  private pinOptions({ look, label }: MapMarker): Leaflet.MarkerOptions {
    const icon = iconOf(this.L, look);
    return { icon, alt: label, interactive: false, keyboard: false, zIndexOffset: 10_000 };
  }

  private draw(): void {
    const groups = [...this.outletsInView(), ...this.others.map((marker) => [marker])];
    const wanted = new Map(
      groups.map((group) => [
        JSON.stringify([group.length, group[0]?.id, group[0]?.label, group[0]?.look]),
        group,
      ]),
    );
    for (const [key, { marker }] of this.drawn) {
      if (wanted.has(key)) continue;
      marker.remove();
      this.drawn.delete(key);
    }
    for (const [key, group] of wanted) {
      const place = this.boundsOf(group).getCenter();
      const drawn = this.drawn.get(key) ?? this.add(group, place);
      drawn.group = group;
      drawn.marker.setLatLng(place);
      this.drawn.set(key, drawn);
    }
  }

  private outletsInView(): Placed[][] {
    const { map } = this;
    const zoom = map.getZoom();
    const view = map.getBounds().pad(0.2);
    return gather(
      this.outlets,
      [this.worldPlace(view.getNorthWest()), this.worldPlace(view.getSouthEast())],
      map.getZoomScale(zoom, 0),
      zoom < map.getMaxZoom() ? MOST_SINGLE : Infinity,
    );
  }

  private add(group: Placed[], place: Leaflet.LatLng): Drawn {
    const { L } = this;
    const [{ label, look } = { label: '', look: undefined }] = group;
    const icon = group.length > 1 ? groupIcon(L, group.length) : iconOf(L, look);
    // Where the phone is leads nowhere: a tap there is meant for the outlet beneath.
    const leadsOn = look !== 'sale-rep' && look !== 'position';
    const options = { icon, alt: label, interactive: leadsOn, keyboard: leadsOn };
    const marker = L.marker(place, options).addTo(this.map);
    // Leaflet names only those that are pictures.
    if (typeof look === 'object') marker.getElement()?.setAttribute('aria-label', label);
    const drawn = { marker, group };
    marker.on('click', () => this.tap(drawn.group));
    marker.on('keypress', ({ originalEvent }) => {
      if (originalEvent.key === 'Enter') this.tap(drawn.group);
    });
    return drawn;
  }

  private tap(group: Placed[]): void {
    const together = this.hiddenWith(group[0]!);
    if (group.every((marker) => together.includes(marker))) this.tapped(together);
    else this.map.fitBounds(this.boundsOf(group).pad(0.1));
  }

  private hiddenWith({ x, y }: Placed): Placed[] {
    const reach = HIDING / this.map.getZoomScale(this.map.getMaxZoom(), 0);
    const places = [...this.outlets, ...this.others.filter(({ look }) => typeof look === 'object')];
    return places.filter((place) => Math.hypot(place.x - x, place.y - y) < reach);
  }

  private boundsOf(group: Placed[]): Leaflet.LatLngBounds {
    return this.L.latLngBounds(group.map(({ lat, lng }) => [lat, lng]));
  }

  private worldPlace(point: MapPoint): WorldPlace {
    return this.map.project(point, 0);
  }
}
