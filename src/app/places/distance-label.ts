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

export const noDistance: DistanceLabel = { distance: '', distance_: '', status_distance: 'KM' };

/** How far a place is, from its distance in kilometres. Rounded first: 996 metres are already 1.00 KM. */
export function distanceLabel(kilometres: number): DistanceLabel {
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
  const point = coordsOf(place);
  return phone && point ? distanceLabel(getDistance(phone, point)) : undefined;
}
