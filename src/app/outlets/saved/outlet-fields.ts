/*
 * Maps stored outlet records to the flat fields of the two server requests, one for new outlets
 * and one for corrections. Both are put together in the same way: first the fields that go even
 * when empty, then those that go only with a value, then the fields on the app and device. The
 * order of the members written here is the order in the request, because object spread and
 * `Object.entries` keep insertion order for such names.
 */
import { appFields, type Fields } from '../../core/server/request';
import type { AppStateFields } from '../../core/state/app-state';
import { funGetDateTime } from '../../core/text/dates';
import { type NewOutletRecord, registeredAt } from '../../records/new-outlet';
import type { Value } from '../../records/keyed';
import type { UpdatedOutletRecord } from '../../records/updated-outlet';

/**
 * The callers can hand over the whole app state; only these three members are needed.
 */
type App = Pick<AppStateFields, 'device' | 'version_app' | 'app_name'>;
type Members = Record<string, Value | null | undefined>;

/** A new outlet as the server takes it, in the order of its fields. */
export function newOutletFields(outlet: NewOutletRecord, app: App, now = new Date()): Fields {
  // Moving a member from one group to the other changes what the server gets for an empty value:
  // an empty `range_id` goes as 'range_id=', an empty `commune_id` not at all. `now` is the moment
  // when the fields are built, so build them for each attempt to keep the upload time true.
  return {
    ...always({
      group_id: outlet.group_id,
      business_id: outlet.business_id,
      name: outlet.name,
      status_place: outlet.status_place,
      address: outlet.address,
      city_id: outlet.city_id,
      coord_lat: outlet.coord_lat,
      coord_lng: outlet.coord_lng,
      contact_name: outlet.contact_name,
      contact_phone: outlet.contact_phone,
      contact_email: outlet.contact_email,
      range_id: outlet.range_id,
      place_geo_id: outlet.place_geo_id,
      group_week_day: outlet.group_week_day,
      type_id: outlet.type_id,
      census_id: outlet.census_id,
      domestic_trade_id: outlet.domestic_trade_id,
      gratis_group_id: outlet.gratis_group_id,
      gratis_chart_id: outlet.gratis_chart_id,
      date: outlet.date_time,
      date_time_create_offline: registeredAt(outlet),
      date_time_upload_offline: funGetDateTime(now),
    }),
    ...whenSet({
      price_scheme_group_id: outlet.price_scheme_group_id,
      price_scheme_code_id: outlet.price_scheme_code_id,
      district_id: outlet.district_id,
      commune_id: outlet.commune_id,
      by_from_id: outlet.buy_from_id,
      branch_id: outlet.branch_id,
      status_level_id: outlet.under,
      ...ownerAndDiscounts(outlet),
    }),
    ...appFields(app),
  };
}

/** A correction as the server takes it, in the order of its fields. */
export function updatedOutletFields(
  outlet: UpdatedOutletRecord,
  app: App,
  now = new Date(),
): Fields {
  // The coordinates are among the optional fields, so a correction without a position sends none
  // instead of a blank one. `census_id` and the two gratis fields are optional here, though a new
  // outlet sends them even when empty.
  return {
    ...always({
      outlet_id: outlet.pk_i_id,
      outlet_type: outlet.type,
      outlet_day: outlet.place_day_id,
      outlet_group: outlet.group_id,
      outlet_business: outlet.place_business_id,
      outlet_geo_location: outlet.place_geo_id,
      outlet_rank: outlet.place_range_id,
      outlet_name: outlet.s_name,
      contact_name: outlet.contact_name,
      contact_phone: outlet.contact_phone,
      contact_email: outlet.contact_email,
      address: outlet.s_address,
      city: outlet.city_id,
      dateUpdate: outlet.dateUpdate,
      date_time_update_offline: outlet.dateUpdate,
      date_time_upload_offline: funGetDateTime(now),
    }),
    ...whenSet({
      price_scheme_group_id: outlet.price_scheme_group_id,
      price_scheme_code_id: outlet.price_scheme_code_id,
      district: outlet.district_id,
      commune: outlet.commune_id,
      by_from_id: outlet.by_from_id,
      branch_id: outlet.branch_id,
      census_id: outlet.census_id,
      gratis_group_id: outlet.gratis_group_id,
      gratis_chart_id: outlet.gratis_chart_id,
      status_level_id: outlet.status_level_id,
      ...ownerAndDiscounts(outlet),
      coord_lat: outlet.coord_lat,
      coord_lng: outlet.coord_lng,
      domestic_trade_id: outlet.domestic_trade_id,
    }),
    ...appFields(app),
  };
}

/**
 * Shared by both requests, which name these six fields alike. It only collects them; the caller's
 * `whenSet` drops the empty ones.
 */
function ownerAndDiscounts(outlet: NewOutletRecord | UpdatedOutletRecord): Members {
  return {
    store_id: outlet.store_id,
    branch_store_id: outlet.branch_store_id,
    outlet_discount_scheme_group: outlet.outlet_discount_scheme_group,
    outlet_discount_scheme_code: outlet.outlet_discount_scheme_code,
    product_discount_scheme_group: outlet.product_discount_scheme_group,
    product_discount_scheme_code: outlet.product_discount_scheme_code,
  };
}

/** A downloaded outlet may lack some of them. */
function always(members: Members): Fields {
  // `??` replaces only null and undefined, so a coordinate of 0 stays 0 and a missing
  // `contact_email` becomes an empty text.
  return Object.fromEntries(Object.entries(members).map(([name, value]) => [name, value ?? '']));
}

/** The text "0" is a value, the number 0 is none. */
function whenSet(members: Members): Fields {
  // Tests for truth: '0' gives one pair, while 0, '', null and undefined give an empty list that
  // `flatMap` removes.
  return Object.fromEntries(
    Object.entries(members).flatMap(([name, value]) => (value ? [[name, value]] : [])),
  );
}
