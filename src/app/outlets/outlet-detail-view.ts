import { placeView } from '../places/place-view';
import type { Keyed, PlainRecord } from '../records/keyed';
import { outletKey, type Outlet, type RoutePlanTask } from '../records/places';
import type { StoredDataSet } from '../records/stored-data-set';

/** All that is known of one outlet, in words. A text is empty where the record or its lookup has none. */
export function outletDetail(set: StoredDataSet, record: Outlet | RoutePlanTask) {
  const place = placeView(record);
  const isTask = Boolean(place.task_id);
  const lookUp = (member: string, prefix: string, id: string, field: string): string => {
    if (!id || id === '0') return '';
    return text((set[member] as Keyed | undefined)?.[prefix + id], field);
  };
  const areas = [
    lookUp('data_commune', '_', place.commune_id, 'name'),
    lookUp('data_district', '_', place.district_id, 'name'),
    isTask ? lookUp('data_city', '_', place.city_id, 's_name') : text(record, 'city'),
  ];
  const kinds = [
    text(record, 'ps_name'),
    text(record, 'pst_name'),
    lookUp('outlet_rank', 'rank_', place.range_id, 's_description'),
    lookUp('outlet_geo', 'geo_', place.geo_id, 's_name'),
  ];
  const planDay = text(record, 'p_day');
  const day = isTask
    ? planDay
    : lookUp('outlet_day_full', '_', text(record, 'place_day_id'), 'name');
  const [name, phone, address] = ['branch_name', 'branch_phone', 'branch_address'].map((member) =>
    text(record, member),
  );
  return {
    name: place.name,
    phone: place.contact_phone,
    address: addressLine(place.address, areas),
    emp_name: text(record, 'emp_name'),
    emp_phone: text(record, 'emp_phone'),
    day: day === '0' ? '' : day,
    business: lookUp('outlet_business', 'biz_', place.business_id, 'name'),
    group: lookUp('outlet_group', 'group_', place.group_id, 's_name'),
    kinds: kinds.filter(Boolean),
    branch: name || phone || address ? { name, phone, address } : undefined,
    photo: text(record, 'photo'),
  };
}

/** The record to show: a downloaded outlet holds over the task that leads to it. */
export function detailRecord(
  set: StoredDataSet | undefined,
  id: string,
  task: Partial<RoutePlanTask> | undefined,
): Outlet | RoutePlanTask | undefined {
  const outlet_id = task?.p_id ?? id;
  if (!outlet_id || !set?.success) return undefined;
  const outlet = set.data_outlet?.[outletKey(outlet_id)] as Outlet | undefined;
  return outlet ?? (task?.task_id ? (task as RoutePlanTask) : undefined);
}

function addressLine(street: string, [commune, district, city]: string[]): string {
  if (!street) return '';
  const parts = [street, commune, district, city && `${city}.`];
  return parts.filter(Boolean).join(', ');
}

function text(record: PlainRecord | undefined, member: string): string {
  return String(record?.[member] ?? '');
}
