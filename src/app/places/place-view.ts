import type { MapMarker, MapPoint } from '../core/map/map-marker';
import {
  placeFields,
  placeMember,
  placeName,
  recordKind,
  type OutletRecordKind,
  type PlaceField,
} from '../records/place-names';
import { isTask } from '../records/places';

/** Every field as a text, empty where the record has none. */
export type PlaceView = Record<PlaceField | 'task_id', string>;

/** Reads an outlet or a route-plan task by the same names. */
export function placeView(record: object): PlaceView {
  const kind = recordKind(record);
  const fields = placeFields.map((field) => [field, textOf(record, field, kind)]);
  const task_id = isTask(record) ? String(record.task_id) : '';
  return { ...(Object.fromEntries(fields) as PlaceView), task_id };
}

/** Where the place is; none unless both of its coordinates are numbers. No map or distance without it. */
export function coordsOf(record: object): MapPoint | undefined {
  // Lists ask this of thousands of records at once.
  const kind = recordKind(record);
  const lat = Number.parseFloat(textOf(record, 'coord_lat', kind));
  const lng = Number.parseFloat(textOf(record, 'coord_lng', kind));
  return Number.isFinite(lat) && Number.isFinite(lng) ? { lat, lng } : undefined;
}

/** The marker of a place on the map of its list; none without a position. */
export function placeMarker(place: object, id: string, label: string): MapMarker[] {
  const point = coordsOf(place);
  return point ? [{ ...point, id, label }] : [];
}

/** Both coordinates are empty: a route to the place cannot even be asked for. */
export function hasNoCoordinates(record: object): boolean {
  const kind = recordKind(record);
  return !textOf(record, 'coord_lat', kind) && !textOf(record, 'coord_lng', kind);
}

/** Gives the place its position, in the names that its record uses. */
export function setCoords(record: object, { lat, lng }: MapPoint): void {
  const kind = recordKind(record);
  Object.assign(record, {
    [placeName('coord_lat', kind)]: lat,
    [placeName('coord_lng', kind)]: lng,
  });
}

function textOf(record: object, field: PlaceField, kind: OutletRecordKind): string {
  const value = placeMember(record, field, kind);
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}
