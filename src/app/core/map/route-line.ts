import type * as Leaflet from 'leaflet';

import type { MapPoint } from './map-marker';

/** A red line with dashes that run from its first point to its last; a black dot marks each end. */
export function routeLine(L: typeof Leaflet, points: readonly MapPoint[]): Leaflet.LayerGroup {
  const line = { color: '#FF0D01', weight: 5, interactive: false };
  const dot = { radius: 6, stroke: false, fillColor: '#000', fillOpacity: 1, interactive: false };
  const ends = [points.at(0), points.at(-1)].filter((end) => end !== undefined);
  return L.layerGroup([
    L.polyline([...points], { ...line, opacity: 0.35 }),
    L.polyline([...points], { ...line, dashArray: '10 50', className: 'map-route' }),
    ...ends.map((end) => L.circleMarker(end, dot)),
  ]);
}
