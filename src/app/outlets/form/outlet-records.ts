import type { StoredFile } from '../../platform/files';
import type { NewOutletRecord } from '../../records/new-outlet';
import type { Outlet } from '../../records/places';
import type { UpdatedOutletRecord } from '../../records/updated-outlet';
import { formMembers, type FormMembers } from './outlet-form-members';
import { hasPosition, type OutletFormState } from './outlet-form-state';

/** What a record has from the moment of its saving: the photo, whose names are empty without one, and the time. */
export interface Saving {
  photo_name: string;
  url_photo: string;
  now: string;
}

/** The photo of a record that waits. */
export function waitingPhoto(
  record?: Pick<Saving, 'photo_name' | 'url_photo'>,
): StoredFile | undefined {
  return record?.photo_name && record.url_photo
    ? { folder: record.url_photo, name: record.photo_name }
    : undefined;
}

export function newOutletRecord(
  offline_id: number,
  state: OutletFormState,
  { now, ...photo }: Saving,
): NewOutletRecord {
  return {
    offline_id,
    ...formMembers(state, 'made'),
    ...position(state),
    status_place: 1,
    date_time: now,
    ...photo,
  };
}

/** A correction leaves them as they are when the form has no value for them. */
const neverEmptied = [
  'type',
  'place_day_id',
  'group_id',
  'place_geo_id',
  'place_range_id',
  'place_business_id',
] as const satisfies (keyof FormMembers<'downloaded'>)[];

export function updatedOutletRecord(
  outlet: Outlet,
  state: OutletFormState,
  { now, ...photo }: Saving,
): UpdatedOutletRecord {
  const members: Partial<FormMembers<'downloaded'>> = formMembers(state, 'downloaded');
  for (const name of neverEmptied) if (!members[name]) delete members[name];
  const { city, district, commune } = state.options;
  return {
    ...outlet,
    ...members,
    // Lists and documents show the names. One that the data set does not have stays as it was.
    ...(city.name && { city: city.name }),
    ...(district.name && { district_name: district.name }),
    ...(commune.name && { commune_name: commune.name }),
    ...position(state),
    gratis_group_id: state.options.offer_scheme_group.id,
    status_level_id: state.id_select_under,
    dateUpdate: now,
    ...photo,
  };
}

function position(state: OutletFormState) {
  const { lat, long } = hasPosition(state) ? state.location : { lat: '', long: '' };
  return { coord_lat: lat, coord_lng: long };
}
