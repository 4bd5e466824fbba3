import type { MapPoint } from '../../core/map/map-marker';

/**
 * Reads a route in the published Encoded Polyline Algorithm Format: pairs of latitude and longitude, each
 * the step from the one before in hundred-thousandths of a degree, in groups of five bits. A text that
 * breaks off gives the points before its break.
 */
export function decodePolyline(text: string): MapPoint[] {
  const steps: number[] = [];
  let value = 0;
  let shift = 0;
  for (const character of text) {
    const bits = character.charCodeAt(0) - 63;
    value += (bits & 31) * 2 ** shift;
    shift += 5;
    if (bits >= 32) continue;
    steps.push(value % 2 ? -(value + 1) / 2 : value / 2);
    value = shift = 0;
  }
  const points: MapPoint[] = [];
  let [lat, lng] = [0, 0];
  for (const [i, step] of steps.entries()) {
    if (i % 2 === 0) {
      lat += step;
    } else {
      lng += step;
      points.push({ lat: lat / 1e5, lng: lng / 1e5 });
    }
  }
  return points;
}
