import type { Outlet } from './places';

/** What a correction adds to the members of the outlet. */
interface OwnMembers {
  /** The offer group, under the name in which the server takes it. */
  gratis_group_id?: string;
  /** What the outlet is under, like `ust_type`. */
  status_level_id?: string;
  /** The photo that was taken with the correction; both are empty without one. */
  photo_name: string;
  url_photo: string;
  /** When it was saved. */
  dateUpdate: string;
}

/** A downloaded outlet that was corrected on the phone and waits to be sent. */
export interface UpdatedOutletRecord extends Outlet, OwnMembers {}

/** What a correction may change; all else of the record is the outlet as it was downloaded then. */
const correctedMembers = [
  's_name',
  'contact_name',
  'contact_phone',
  'contact_email',
  's_address',
  'type',
  'place_day_id',
  'city_id',
  'city',
  'district_id',
  'district_name',
  'commune_id',
  'commune_name',
  'group_id',
  'place_geo_id',
  'place_range_id',
  'place_business_id',
  'domestic_trade_id',
  'item_promotion_group_id',
  'gratis_group_id',
  'gratis_chart_id',
  'by_from_id',
  'branch_id',
  'status_level_id',
  'ust_type',
  'store_id',
  'branch_store_id',
  'census_id',
  'price_scheme_group_id',
  'price_scheme_code_id',
  'outlet_discount_scheme_group',
  'outlet_discount_scheme_code',
  'product_discount_scheme_group',
  'product_discount_scheme_code',
] as const satisfies (keyof UpdatedOutletRecord)[];

export type CorrectedMember = (typeof correctedMembers)[number];

/**
 * The stored outlet as the correction has it. A download may have brought the outlet anew since: what the correction
 * does not touch stays as it came, and so does a position that the correction does not know.
 */
export function corrected(outlet: Outlet, correction: UpdatedOutletRecord): Outlet {
  const { coord_lat, coord_lng } = correction;
  const members = correctedMembers.filter((name) => name in correction);
  return {
    ...outlet,
    ...Object.fromEntries(members.map((name) => [name, correction[name]])),
    ...(hasValue(coord_lat) && hasValue(coord_lng) && { coord_lat, coord_lng }),
  };
}

function hasValue(coordinate: unknown): boolean {
  return coordinate !== undefined && coordinate !== '';
}
