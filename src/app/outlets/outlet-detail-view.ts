/*
 * Finds the record of one outlet and turns it into texts to show. `detailRecord` picks the stored
 * outlet or the task, and `outletDetail` then reads either kind through `placeView` and looks up
 * the ids in the tables of the data set.
 */
import { placeView } from '../places/place-view';
import type { Keyed } from '../records/keyed';
import { isTask, outletKey, type Outlet, type RoutePlanTask } from '../records/places';
import type { StoredDataSet } from '../records/stored-data-set';

/** All that is known of one outlet, in words. A text is empty where the record or its lookup has none. */
export function outletDetail(set: StoredDataSet, record: Outlet | RoutePlanTask) {
  const place = placeView(record);
  // The order matters, as `addressLine` takes these by position. A task names its city by id, an
  // outlet in words.
  const areas = [
    found(set.data_commune, '_', place.commune_id)?.name,
    found(set.data_district, '_', place.district_id)?.name,
    isTask(record) ? found(set.data_city, '_', place.city_id)?.s_name : record.city,
  ];
  const kinds = [
    record.ps_name,
    record.pst_name,
    found(set.outlet_rank, 'rank_', place.range_id)?.s_description,
    found(set.outlet_geo, 'geo_', place.geo_id)?.s_name,
  ];
  const day = isTask(record)
    ? record.p_day
    : found(set.outlet_day_full, '_', record.place_day_id)?.name;
  // The defaults let the three be tested together: one filled text is enough for a branch, and
  // three empty ones give none.
  const { branch_name = '', branch_phone = '', branch_address = '' } = record;
  return {
    name: place.name,
    phone: place.contact_phone,
    address: addressLine(place.address, areas),
    emp_name: record.emp_name ?? '',
    emp_phone: record.emp_phone ?? '',
    day: day && day !== '0' ? day : '',
    business: found(set.outlet_business, 'biz_', place.business_id)?.name ?? '',
    group: found(set.outlet_group, 'group_', place.group_id)?.s_name ?? '',
    kinds: kinds.filter(Boolean),
    branch:
      branch_name || branch_phone || branch_address
        ? { name: branch_name, phone: branch_phone, address: branch_address }
        : undefined,
    photo: record.photo ?? '',
  };
}

/** The record to show: a downloaded outlet holds over the task that leads to it. */
export function detailRecord(
  set: StoredDataSet | undefined,
  id: string,
  task: Partial<RoutePlanTask> | undefined,
): Outlet | RoutePlanTask | undefined {
  // Only a missing `p_id` falls back to `id`. An empty one is kept and ends in no record.
  const outlet_id = task?.p_id ?? id;
  if (!outlet_id || !set?.success) return undefined;
  const outlet = set.data_outlet?.[outletKey(outlet_id)];
  // A task stands in only when it has a `task_id`, so `{}` with an unknown id gives undefined.
  return outlet ?? (task?.task_id ? (task as RoutePlanTask) : undefined);
}

function addressLine(street: string, [commune, district, city]: (string | undefined)[]): string {
  // Without a street the line is empty, even when the areas are known. The full stop belongs to
  // the city: "#2" with only Kampot gives "#2, Kampot.", and "#2" alone stays "#2".
  if (!street) return '';
  const parts = [street, commune, district, city && `${city}.`];
  return parts.filter(Boolean).join(', ');
}

/** The entry that an id names; the id "0" is none. */
function found<T>(lookup: Keyed<T> | undefined, prefix: string, id = ''): T | undefined {
  return id && id !== '0' ? lookup?.[prefix + id] : undefined;
}
