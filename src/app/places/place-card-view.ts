import type { Outlet } from '../records/places';
import { coordsOf, placeView } from './place-view';

/** What a card shows of a place. A line that is undefined is left out; an empty one keeps its icon. */
export interface PlaceCardView {
  first_letter_name: string;
  bg_color: string;
  name: string;
  address?: string;
  codes?: string;
  business?: string;
  contact_name?: string;
  /** As it is shown. */
  phone?: string;
  type?: string | number;
  distance?: { distance_: string; status_distance: string; img_direction_route: string };
  /** Of a planned visit. */
  schedule?: PlannedVisit;
}

export interface PlannedVisit {
  day: string;
  month: string;
  year: string;
  task_id: string;
  state?: VisitState;
}

export interface VisitState {
  text: string;
  look: 'pending' | 'missed' | 'complete';
}

/** The display fields that a list gives the copies of its records. */
interface Shown {
  first_letter_name?: string;
  bg_color?: string;
  img_direction_route?: string;
  contact_phone_f?: string;
  distance_?: string;
  status_distance?: string;
}

/** An outlet as a row of the list. */
export function rowCard(outlet: Outlet, shown: Shown & { place_business: string }): PlaceCardView {
  const { key_code, s_address, commune_name, district_name, city } = outlet;
  const hasCoords = coordsOf(outlet) !== undefined;
  const areas = [commune_name, district_name, city].filter(Boolean).map((area) => `, ${area}`);
  return {
    ...marks(shown),
    name: outlet.s_name,
    address: s_address || hasCoords ? [s_address, ...areas].join('') : undefined,
    codes: key_code ? `${key_code} ${outlet.pk_i_id}` : undefined,
    business: shown.place_business || undefined,
    contact_name: outlet.contact_name ?? '',
    phone: shown.contact_phone_f ?? '',
    type: outlet.type,
    distance: hasCoords ? distanceOf(shown) : undefined,
  };
}

/** The outlet of the action panel. */
export function panelCard(outlet: Outlet & Shown): PlaceCardView {
  const hasCoords = coordsOf(outlet) !== undefined;
  return {
    ...marks(outlet),
    name: outlet.s_name,
    address: (hasCoords && outlet.s_address) || undefined,
    codes: [outlet.key_code, outlet.pk_i_id].filter(Boolean).join(' ') || undefined,
    contact_name: outlet.contact_name ?? '',
    phone: outlet.contact_phone_f ?? '',
    type: outlet.type,
    distance: hasCoords ? distanceOf(outlet) : undefined,
  };
}

/** An outlet or a route-plan task before the user goes on there. Lists format only an outlet's phone. */
export function previewCard(record: Shown): PlaceCardView {
  const { name, address, code, type, contact_name, contact_phone, task_id } = placeView(record);
  return {
    ...marks(record),
    name,
    address: address || undefined,
    codes: code || undefined,
    contact_name: contact_name || undefined,
    phone: (task_id ? contact_phone : record.contact_phone_f) || undefined,
    type: Number.parseInt(type, 10),
  };
}

export function marks({ first_letter_name = '', bg_color = '' }: Shown) {
  return { first_letter_name, bg_color };
}

export function distanceOf({ distance_, status_distance, img_direction_route }: Shown) {
  return distance_ && status_distance && img_direction_route
    ? { distance_, status_distance, img_direction_route }
    : undefined;
}
