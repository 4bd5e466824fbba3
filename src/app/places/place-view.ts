import type { MapPoint } from '../core/map/map-marker';
import { isTask } from '../records/places';

/** The two names of each field: on an outlet and on a route-plan task. */
const names = {
  id: ['pk_i_id', 'p_id'],
  name: ['s_name', 'p_name'],
  code: ['key_code', 'p_code'],
  type: ['type', 'p_type'],
  address: ['s_address', 'p_address'],
  contact_name: ['contact_name', 'p_contact_name'],
  contact_phone: ['contact_phone', 'p_contact_phone'],
  contact_email: ['contact_email', 'p_contact_email'],
  coord_lat: ['coord_lat', 'p_coord_lat'],
  coord_lng: ['coord_lng', 'p_coord_lng'],
  city_id: ['city_id', 'p_city_id'],
  district_id: ['district_id', 'p_district_id'],
  commune_id: ['commune_id', 'p_commune_id'],
  census_id: ['census_id', 'p_census_id'],
  group_id: ['group_id', 'p_group_id'],
  range_id: ['place_range_id', 'p_range_id'],
  geo_id: ['place_geo_id', 'p_geo_id'],
  business_id: ['place_business_id', 'p_place_business_id'],
  by_from_id: ['by_from_id', 'p_by_from_id'],
  branch_id: ['branch_id', 'p_branch_id'],
  domestic_trade_id: ['domestic_trade_id', 'p_domestic_trade_id'],
  item_promotion_group_id: ['item_promotion_group_id', 'p_item_promotion_group_id'],
  gratis_chart_id: ['gratis_chart_id', 'p_gratis_chart_id'],
} as const;

/** Every field as a text, empty where the record has none. */
export type PlaceView = Record<keyof typeof names | 'task_id', string>;

/** Reads an outlet or a route-plan task by the same names. Only a `task_id` tells a task. */
export function placeView(record: object): PlaceView {
  const task_id = textOf(record, 'task_id');
  const naming = isTask(record) ? 1 : 0;
  const fields = Object.entries(names).map(([name, own]) => [name, textOf(record, own[naming])]);
  return { ...(Object.fromEntries(fields) as PlaceView), task_id };
}

/** Where the place is; none unless both of its coordinates are numbers. No map or distance without it. */
export function coordsOf(record: object): MapPoint | undefined {
  // Lists ask this of thousands of records at once.
  const naming = isTask(record) ? 1 : 0;
  const lat = Number.parseFloat(textOf(record, names.coord_lat[naming]));
  const lng = Number.parseFloat(textOf(record, names.coord_lng[naming]));
  return Number.isFinite(lat) && Number.isFinite(lng) ? { lat, lng } : undefined;
}

/** Both coordinates are empty: a route to the place cannot even be asked for. */
export function hasNoCoordinates(record: object): boolean {
  const { coord_lat, coord_lng } = placeView(record);
  return coord_lat === '' && coord_lng === '';
}

/** Gives the place its position, in the names that its record uses. */
export function setCoords(record: object, { lat, lng }: MapPoint): void {
  const naming = isTask(record) ? 1 : 0;
  Object.assign(record, { [names.coord_lat[naming]]: lat, [names.coord_lng[naming]]: lng });
}

function textOf(record: object, name: string): string {
  const value = (record as Record<string, unknown>)[name];
  return typeof value === 'string' || typeof value === 'number' ? String(value) : '';
}
