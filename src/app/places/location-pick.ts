/** What the map on which a position is picked leaves in `AppState.data_res_pop`. */
export type MapPickResult =
  | { state: 2; outlet_lat: number; outlet_lng: number }
  /** The user has gone back without one. */
  | { state: 1 }
  | { state?: undefined };
