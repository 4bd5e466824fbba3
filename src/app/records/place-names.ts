/*
 * Finds and reads a field of an outlet under one common name, whichever of three kinds of record
 * holds it. The kind picks a column and the field a row of one table; together they give the
 * member's real name, which is then read from the record. The kind must fit the record, since
 * nothing here compares the two.
 */
import { isTask, type DeliveryOutletInfo, type Outlet, type RoutePlanTask } from './places';

/**
 * Each number is a position in the rows of `names`, so it must follow the order of the tuple in
 * the `satisfies` clause below. Swapping two numbers would still compile, but would read the wrong
 * members.
 */
const columns = { Outlet: 0, RoutePlanTask: 1, DeliveryOutletInfo: 2 } as const;

/** An outlet comes as the downloaded outlet, with a route-plan task, or with a purchase order. */
export type OutletRecordKind = keyof typeof columns;

/**
 * The names of each field in the three kinds of record. The keys of prices and discounts are not here: they
 * have the same names in all.
 */
const names = {
  id: ['pk_i_id', 'p_id', 'p_id'],
  name: ['s_name', 'p_name', 'p_name'],
  code: ['key_code', 'p_code', 'p_code'],
  api_code: ['api_code', 'api_code', 'p_api_code'],
  type: ['type', 'p_type', 'p_type'],
  address: ['s_address', 'p_address', 'p_address'],
  city: ['city', 'city', 'p_city'],
  district_name: ['district_name', 'district_name', 'p_district'],
  commune_name: ['commune_name', 'commune_name', 'p_commune'],
  contact_name: ['contact_name', 'p_contact_name', 'p_contact_name'],
  contact_phone: ['contact_phone', 'p_contact_phone', 'p_contact_phone'],
  contact_email: ['contact_email', 'p_contact_email', 'p_contact_email'],
  coord_lat: ['coord_lat', 'p_coord_lat', 'p_coord_lat'],
  coord_lng: ['coord_lng', 'p_coord_lng', 'p_coord_lng'],

  city_id: ['city_id', 'p_city_id', 'p_city_id'],
  district_id: ['district_id', 'p_district_id', 'p_district_id'],
  commune_id: ['commune_id', 'p_commune_id', 'p_commune_id'],
  census_id: ['census_id', 'p_census_id', 'p_census_id'],
  group_id: ['group_id', 'p_group_id', 'p_group_id'],
  range_id: ['place_range_id', 'p_range_id', 'p_range_id'],
  geo_id: ['place_geo_id', 'p_geo_id', 'p_geo_id'],
  business_id: ['place_business_id', 'p_place_business_id', 'p_place_business_id'],
  by_from_id: ['by_from_id', 'p_by_from_id', 'p_by_from_id'],

  branch_id: ['branch_id', 'p_branch_id', 'p_branch_id'],
  branch_code: ['branch_code', 'branch_code', 'p_branch_code'],
  branch_name: ['branch_name', 'branch_name', 'p_branch_name'],
  branch_address: ['branch_address', 'branch_address', 'p_branch_address'],
  branch_phone: ['branch_phone', 'branch_phone', 'p_branch_phone'],
  ds_id: ['ds_id', 'ds_id', 'p_ds_id'],
  ds_name: ['ds_name', 'ds_name', 'p_ds_name'],
  ds_phone: ['ds_phone', 'ds_phone', 'p_ds_phone'],

  domestic_trade_id: ['domestic_trade_id', 'p_domestic_trade_id', 'p_domestic_trade_id'],
  credit_term_group_id: ['credit_term_group_id', 'credit_term_group_id', 'p_credit_term_group_id'],
  credit_term_id: ['credit_term_id', 'credit_term_id', 'p_credit_term_id'],
  item_promotion_group_id: [
    'item_promotion_group_id',
    'p_item_promotion_group_id',
    'p_item_promotion_group_id',
  ],
  gratis_chart_id: ['gratis_chart_id', 'p_gratis_chart_id', 'p_gratis_chart_id'],

  is_vat: ['is_vat', 'is_vat', 'p_is_vat'],
  is_vat_option: ['is_vat_option', 'is_vat_option', 'p_is_vat_option'],
  vat_reg: ['vat_reg', 'vat_reg', 'p_vat_reg'],
  is_discount: ['is_discount', 'is_discount', 'p_is_discount'],
  is_discount_byQty: ['is_discount_byQty', 'is_discount_byQty', 'p_is_discount_byQty'],
  discount_by: ['discount_by', 'discount_by', 'p_discount_by'],
  discount_amount: ['discount_amount', 'discount_amount', 'p_discount_amount'],
  discount_percent: ['discount_percent', 'discount_percent', 'p_discount_percent'],
  isServiceCharge: ['isServiceCharge', 'isServiceCharge', 'p_isServiceCharge'],
} as const satisfies Record<
  string,
  readonly [keyof Outlet, keyof RoutePlanTask, keyof DeliveryOutletInfo]
>;

/**
 * Comes from the table, so a new row adds a field here and to `placeFields` at once. The
 * `satisfies` clause rejects a name that its record type lacks, but not a wrong one that exists.
 */
export type PlaceField = keyof typeof names;
export const placeFields = Object.keys(names) as PlaceField[];

/** Of a record that is no purchase order's. */
export function recordKind(record: object): OutletRecordKind {
  // Only a `task_id` that is not empty makes a task. A purchase order's outlet has none in its
  // type and would pass for an `Outlet`, so its callers must name that kind themselves.
  return isTask(record) ? 'RoutePlanTask' : 'Outlet';
}

export function placeName(field: PlaceField, kind: OutletRecordKind): string {
  // For example, `district_name` with `DeliveryOutletInfo` takes position 2 of its row and gives
  // `p_district`, not `p_district_name`, which is a member of its own.
  return names[field][columns[kind]];
}

export function placeMember(record: object, field: PlaceField, kind: OutletRecordKind): unknown {
  // A missing member gives undefined and no error. So does a wrong kind wherever the names differ:
  // `name` read from a task as an `Outlet` looks for `s_name`, while `city` would still be found.
  return (record as Record<string, unknown>)[placeName(field, kind)];
}
