import type { OutletSchemeKeys } from './places';

/** An outlet that was registered on the phone and waits to be sent. An empty id means that nothing was chosen. */
export interface NewOutletRecord extends Required<OutletSchemeKeys> {
  /** The time of its making in milliseconds; its id until the server gives one. */
  offline_id: number;
  group_id: string;
  business_id: string;
  name: string;
  status_place: 1;
  address: string;
  coord_lat: number | string;
  coord_lng: number | string;
  contact_name: string;
  contact_phone: string;
  contact_email: string;
  range_id: string;
  place_geo_id: string;
  /** The visit day. */
  group_week_day: string;
  /** "0" an actual outlet, "1" a POSM outlet. */
  type_id: string;
  census_id: string;
  /** When it was last saved. */
  date_time: string;
  /** Of a changed one: the `date_time` that it had first. With that it is sent each time. */
  first_sent?: string;
  photo_name: string;
  url_photo: string;
  domestic_trade_id: string;
  /** The offer group and its code. */
  gratis_group_id: string;
  gratis_chart_id: string;
  city_id: string;
  district_id: string;
  commune_id: string;
  /** The supply source. */
  buy_from_id: string;
  /** The depot. */
  branch_id: string;
  /** "1": under a company's branch, "2": under a depot. */
  under: string;
  store_id: string;
  branch_store_id: string;
}

/** The time by which the server knows the outlet. No change moves it: a try whose answer was lost may have arrived. */
export function registeredAt({ first_sent, date_time }: NewOutletRecord): string {
  return first_sent ?? date_time;
}

export function newOutletKey(offline_id: number): string {
  return `outlet_${offline_id}`;
}
