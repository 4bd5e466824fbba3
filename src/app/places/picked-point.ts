import type { MapPoint } from '../core/map/map-marker';
import { AppState } from '../core/state/app-state';

/** Takes the point that the user has confirmed in the `LocationPickerScreen`; undefined when there is none. */
export function takePickedPoint(): MapPoint | undefined {
  const picked = AppState.data_res_pop;
  if (picked.state !== 2) return undefined;
  AppState.data_res_pop = {};
  return { lat: picked.outlet_lat, lng: picked.outlet_lng };
}
