/*
 * Pins the exact fields, and their order, that new and corrected outlets send to the server. Each
 * case builds a record, runs it through its field function with a fixed time, encodes the result
 * as a request body and compares it line by line. As whole arrays are compared, a field that is
 * moved, added or dropped fails the test.
 */
import { expect, it } from 'vitest';

import { encodeFields } from '../../core/server/request';
import type { NewOutletRecord } from '../../records/new-outlet';
import type { UpdatedOutletRecord } from '../../records/updated-outlet';
import { newOutletFields, updatedOutletFields } from './outlet-fields';

/**
 * Only the model is known; the other six members of `device_info` are expected as empty texts.
 */
const app = { device: { model: 'M1' }, version_app: '2.5.9', app_name: 'Velmora' };
/**
 * Months count from 0, so this is 2 January, expected as '02-01-2027 08:05:00'.
 */
const now = new Date(2027, 0, 2, 8, 5, 0);
/**
 * Splits before decoding, so that the '&' inside 'Sok & sons' is still encoded and does not cut
 * the name in two.
 */
const linesOf = (fields: object) =>
  encodeFields(fields as Record<string, string>)
    .split('&')
    .map(decodeURIComponent);

/** What ends both requests. */
const device =
  'device_info={"cordova":"","model":"M1","platform":"","uuid":"","version":"","manufacturer":"","serial":""}';
const rest = [device, 'version_app=2.5.9', 'app_name=Velmora'];

it('a new outlet goes in the order in which the server reads it, without empty choices', () => {
  // The cast admits a record without `census_id`, which must still go out as an empty field. The
  // number 0 in `store_id` is to be left out, whereas the text '0' in `branch_id` is to be sent.
  const record = {
    offline_id: 1,
    group_id: '',
    business_id: '2',
    name: 'Sok & sons',
    status_place: 1,
    address: 'Street 63',
    coord_lat: 11.5,
    coord_lng: 104.9,
    contact_name: '',
    contact_phone: '012000999',
    contact_email: '',
    range_id: '',
    place_geo_id: '1',
    group_week_day: '5',
    type_id: '0',
    date_time: '01-01-2027 09:00:00',
    photo_name: '1.jpg',
    url_photo: 'data/',
    domestic_trade_id: '3',
    gratis_group_id: '51',
    gratis_chart_id: '',
    city_id: '12',
    district_id: '1201',
    commune_id: '',
    buy_from_id: '4',
    branch_id: '0',
    under: '2',
    store_id: 0,
    branch_store_id: '31',
    price_scheme_group_id: '',
    price_scheme_code_id: '',
    outlet_discount_scheme_group: '6',
    outlet_discount_scheme_code: '61',
    product_discount_scheme_group: '7',
    product_discount_scheme_code: '',
  } as unknown as NewOutletRecord;
  // Two members change their names on the way: `buy_from_id` goes as `by_from_id` and `under` as
  // `status_level_id`. The empty `commune_id` is missing here, but the empty `group_id` is not,
  // since the two belong to different groups of fields.
  expect(linesOf(newOutletFields(record, app as never, now))).toEqual([
    'group_id=',
    'business_id=2',
    'name=Sok & sons',
    'status_place=1',
    'address=Street 63',
    'city_id=12',
    'coord_lat=11.5',
    'coord_lng=104.9',
    'contact_name=',
    'contact_phone=012000999',
    'contact_email=',
    'range_id=',
    'place_geo_id=1',
    'group_week_day=5',
    'type_id=0',
    'census_id=',
    'domestic_trade_id=3',
    'gratis_group_id=51',
    'gratis_chart_id=',
    'date=01-01-2027 09:00:00',
    'date_time_create_offline=01-01-2027 09:00:00',
    'date_time_upload_offline=02-01-2027 08:05:00',
    'district_id=1201',
    'by_from_id=4',
    'branch_id=0',
    'status_level_id=2',
    'branch_store_id=31',
    'outlet_discount_scheme_group=6',
    'outlet_discount_scheme_code=61',
    'product_discount_scheme_group=7',
    ...rest,
  ]);
});

it('a correction goes under names of its own, with a position only when there is one', () => {
  const record: UpdatedOutletRecord = {
    pk_i_id: '7',
    s_name: 'Sok shop',
    type: '0',
    place_day_id: '5',
    group_id: '3',
    place_business_id: '2',
    place_geo_id: '1',
    contact_name: 'Sok',
    contact_phone: '+855 12',
    s_address: 'Street 64',
    city_id: '12',
    district_id: '1201',
    commune_id: '120102',
    census_id: 'C1',
    item_promotion_group_id: '50',
    gratis_group_id: '51',
    gratis_chart_id: '511',
    status_level_id: '1',
    ust_type: '1',
    store_id: '8',
    price_scheme_group_id: '9',
    price_scheme_code_id: '91',
    coord_lat: '',
    coord_lng: '',
    domestic_trade_id: '3',
    dateUpdate: '01-01-2027 09:00:00',
    photo_name: '',
    url_photo: '',
  };
  // The rank and the e-mail address, absent from the record, go out empty, while the blank
  // coordinates do not go at all. `dateUpdate` is sent twice, under two names. The promotion
  // group, `ust_type` and the photo's name and folder are not part of the request.
  expect(linesOf(updatedOutletFields(record, app as never, now))).toEqual([
    'outlet_id=7',
    'outlet_type=0',
    'outlet_day=5',
    'outlet_group=3',
    'outlet_business=2',
    'outlet_geo_location=1',
    'outlet_rank=',
    'outlet_name=Sok shop',
    'contact_name=Sok',
    'contact_phone=+855 12',
    'contact_email=',
    'address=Street 64',
    'city=12',
    'dateUpdate=01-01-2027 09:00:00',
    'date_time_update_offline=01-01-2027 09:00:00',
    'date_time_upload_offline=02-01-2027 08:05:00',
    'price_scheme_group_id=9',
    'price_scheme_code_id=91',
    'district=1201',
    'commune=120102',
    'census_id=C1',
    'gratis_group_id=51',
    'gratis_chart_id=511',
    'status_level_id=1',
    'store_id=8',
    'domestic_trade_id=3',
    ...rest,
  ]);
});
