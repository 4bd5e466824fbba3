import type { MapPoint } from '../../core/map/map-marker';
import type { ServerReply } from '../../core/server/server-client';
import { decodePolyline } from './polyline';

/** The server gives a route as one text or as a list of pairs; no points when it has none. */
export function routeOf({ success, polyline, route }: ServerReply): MapPoint[] {
  if (!success) return [];
  if (typeof polyline === 'string' && polyline) return decodePolyline(polyline);
  if (!Array.isArray(route)) return [];
  return (route as [unknown, unknown][])
    .map(([lat, lng]) => ({ lat: Number(lat), lng: Number(lng) }))
    .filter(({ lat, lng }) => Number.isFinite(lat) && Number.isFinite(lng));
}
