import { placeMember, placeName, type OutletRecordKind, type PlaceField } from './place-names';
import type { DeliveryOutletInfo, OutletSchemeKeys } from './places';
import type { OutletSnapshot } from './visit';

/** Who serves the outlet, where it is and whom to ask for. */
export const contactFields: readonly PlaceField[] = [
  'branch_address',
  'branch_code',
  'branch_name',
  'branch_phone',
  'ds_id',
  'ds_name',
  'ds_phone',
  'name',
  'address',
  'district_name',
  'commune_name',
  'city',
  'contact_name',
  'contact_phone',
];

const fields: readonly PlaceField[] = [
  'api_code',
  ...contactFields,
  'is_discount',
  'is_vat',
  'is_vat_option',
  'vat_reg',
  'is_discount_byQty',
  'discount_amount',
  'discount_by',
  'discount_percent',
  'isServiceCharge',
];

/** Some fields of an outlet, in the names of a downloaded outlet whatever its record is. */
export function outletMembers(
  record: object,
  kind: OutletRecordKind,
  names: readonly PlaceField[],
): OutletSnapshot {
  return Object.fromEntries(
    names.map((field) => [placeName(field, 'Outlet'), placeMember(record, field, kind)]),
  ) as OutletSnapshot;
}

/** The outlet of a purchase order, for its payment: what a place is called comes in members of its own. */
export function orderingOutlet(record: Partial<DeliveryOutletInfo>): object {
  return {
    ...outletMembers(record, 'DeliveryOutletInfo', ['id', ...fields]),
    s_address: record.p_s_address,
    district_name: record.p_district_name,
    commune_name: record.p_commune_name,
  };
}

/** The outlet as a visit saw it. */
export function outletSnapshot(
  record: object,
  kind: OutletRecordKind,
  visit: Pick<OutletSnapshot, 'pk_i_id' | 'credit_term_group_id' | 'credit_term_id'>,
): OutletSnapshot {
  const { outlet_discount_scheme_code, outlet_discount_scheme_group } = record as OutletSchemeKeys;
  return {
    ...outletMembers(record, kind, fields),
    ...visit,
    outlet_discount_scheme_code,
    outlet_discount_scheme_group,
  };
}
