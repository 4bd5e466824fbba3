import type { MapPoint } from '../core/map/map-marker';
import { getDistance } from '../core/text/distance';
import { coordsOf } from './place-view';

export interface DistanceLabel {
  /** Kilometres with two decimals. */
  distance: string;
  /** What is shown: whole metres below a kilometre, else the kilometres. */
  distance_: string;
  status_distance: 'M' | 'KM';
}

/** How far a place is, if that is known. Rounded first: 996 metres are already 1.00 KM. */
export function distanceLabel(kilometres: number | undefined): DistanceLabel {
  if (kilometres === undefined) return { distance: '', distance_: '', status_distance: 'KM' };
  const distance = kilometres.toFixed(2);
  return Number(distance) < 1
    ? { distance, distance_: String(Math.round(Number(distance) * 1000)), status_distance: 'M' }
    : { distance, distance_: distance, status_distance: 'KM' };
}

/** How far a place is from the phone; undefined when one of the two positions is not known. */
export function distanceFrom(
  phone: MapPoint | null | undefined,
  place: object,
): DistanceLabel | undefined {
  const kilometres = kilometresTo(place, phone);
  return kilometres === undefined ? undefined : distanceLabel(kilometres);
}

/** Undefined when one of the two positions is not known. */
export function kilometresTo(
  place: object,
  phone: MapPoint | null | undefined,
): number | undefined {
  const point = phone && coordsOf(place);
  return point ? getDistance(phone, point) : undefined;
}
