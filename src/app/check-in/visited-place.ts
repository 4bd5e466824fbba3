import type { MapPoint } from '../core/map/map-marker';

/** The working copy of an outlet or a task at which the user checks in. */
export type VisitedPlace = object & {
  /** Where the phone was; two empty texts when that is not known. */
  checkIn_lat?: number | '';
  checkIn_lng?: number | '';
  /** The position that was chosen for a place without one. */
  outlet_lat?: number;
  outlet_lng?: number;
};

export function setCheckInPoint(place: VisitedPlace, point: MapPoint | null | undefined): void {
  place.checkIn_lat = point?.lat ?? '';
  place.checkIn_lng = point?.lng ?? '';
}

export function checkInPoint({ checkIn_lat, checkIn_lng }: VisitedPlace): MapPoint | undefined {
  return typeof checkIn_lat === 'number' && typeof checkIn_lng === 'number'
    ? { lat: checkIn_lat, lng: checkIn_lng }
    : undefined;
}

/** A point that was chosen for the place is where the user checks in as well. */
export function setNewPoint(place: VisitedPlace, point: MapPoint): void {
  place.outlet_lat = point.lat;
  place.outlet_lng = point.lng;
  setCheckInPoint(place, point);
}

export function newPoint({ outlet_lat, outlet_lng }: VisitedPlace): MapPoint | undefined {
  return outlet_lat === undefined || outlet_lng === undefined
    ? undefined
    : { lat: outlet_lat, lng: outlet_lng };
}
