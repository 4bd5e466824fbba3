/*
 * Translates between the fields of the outlet form and the member names of two kinds of record, a
 * downloaded outlet and a newly made one. Two tables hold a pair of names for each field;
 * formValues reads a record through them and formMembers writes through them, so both directions
 * agree. The types are derived from the same tables, which lets the compiler follow a change of
 * name.
 */
import type { NewOutletRecord } from '../../records/new-outlet';
import type { Outlet } from '../../records/places';
import type { CorrectedMember } from '../../records/updated-outlet';
import type { OutletFormState } from './outlet-form-state';
import { optionKinds, type OutletOptionKind } from './outlet-options';

/** What the form writes into a downloaded outlet has to be known as corrected. */
type Names = readonly [downloaded: keyof Outlet & CorrectedMember, made: keyof NewOutletRecord];
/**
 * The excluded members are not plain texts with one name in a record. Any other member added to
 * the form state must get a pair in texts, or the satisfies check there fails.
 */
type TextField = Exclude<
  keyof OutletFormState,
  'options' | 'shownCodes' | 'location' | 'list_branch_store'
>;

/** Under which names a downloaded outlet and a new one hold the fields of the form. */
const texts = {
  id_txt_outlet_name: ['s_name', 'name'],
  id_txt_contact_name: ['contact_name', 'contact_name'],
  id_txt_contact_phone: ['contact_phone', 'contact_phone'],
  id_txt_contact_email: ['contact_email', 'contact_email'],
  id_txt_address: ['s_address', 'address'],
  id_select_outlet_type: ['type', 'type_id'],
  id_select_under: ['ust_type', 'under'],
  id_select_branch_store: ['branch_store_id', 'branch_store_id'],
  id_select_outlet_group: ['group_id', 'group_id'],
  id_select_outlet_rank: ['place_range_id', 'range_id'],
  id_txt_outlet_census_id: ['census_id', 'census_id'],
} as const satisfies Record<TextField, Names>;

/**
 * The two names can be close but not equal, as by_from_id and buy_from_id are, and each must stay
 * as its record spells it.
 */
const options = {
  geo_location: ['place_geo_id', 'place_geo_id'],
  outlet_business: ['place_business_id', 'business_id'],
  outlet_day: ['place_day_id', 'group_week_day'],
  supply_source: ['by_from_id', 'buy_from_id'],
  domestic_trade: ['domestic_trade_id', 'domestic_trade_id'],
  city: ['city_id', 'city_id'],
  district: ['district_id', 'district_id'],
  commune: ['commune_id', 'commune_id'],
  company_s_branch: ['store_id', 'store_id'],
  distributor: ['branch_id', 'branch_id'],
  outlet_discount_scheme_group: ['outlet_discount_scheme_group', 'outlet_discount_scheme_group'],
  outlet_discount_scheme_code: ['outlet_discount_scheme_code', 'outlet_discount_scheme_code'],
  product_discount_scheme_group: ['product_discount_scheme_group', 'product_discount_scheme_group'],
  product_discount_scheme_code: ['product_discount_scheme_code', 'product_discount_scheme_code'],
  offer_scheme_group: ['item_promotion_group_id', 'gratis_group_id'],
  offer_scheme_code: ['gratis_chart_id', 'gratis_chart_id'],
  price_scheme_group: ['price_scheme_group_id', 'price_scheme_group_id'],
  price_scheme_code: ['price_scheme_code_id', 'price_scheme_code_id'],
} as const satisfies Record<OutletOptionKind, Names>;

/**
 * The position of each kind in a pair of names. Swapping the order within Names means swapping
 * these numbers too.
 */
const columns = { downloaded: 0, made: 1 } as const;
type Columns = typeof columns;
export type OutletKind = keyof Columns;

/**
 * Renames the keys of a table to the names of one kind: id_txt_outlet_name becomes s_name for
 * 'downloaded' and name for 'made'.
 */
type MembersBy<Fields extends Record<string, Names>, Kind extends OutletKind> = {
  [Field in keyof Fields as Fields[Field][Columns[Kind]]]: string;
};
export type FormMembers<Kind extends OutletKind> = MembersBy<typeof texts, Kind> &
  MembersBy<typeof options, Kind>;

export interface FormValues {
  texts: Record<TextField, string>;
  ids: Record<OutletOptionKind, string>;
}

/** What a record has for each field of the form. */
export function formValues(record: object, kind: OutletKind): FormValues {
  const read = (fields: Record<string, Names>) =>
    Object.fromEntries(
      Object.entries(fields).map(([field, names]) => {
        const value = (record as Record<string, unknown>)[names[columns[kind]]];
        // A missing or null member becomes an empty text, which is how the form says no value.
        // Numbers become text: 2 gives '2', and 0 gives '0', which is not empty.
        return [field, String(value ?? '')];
      }),
    );
  // Object.fromEntries loses the exact keys, so the cast restores them; the satisfies checks on
  // the tables are what back it.
  return { texts: read(texts), ids: read(options) } as unknown as FormValues;
}

/** The fields of the form under the names of a record. */
export function formMembers<Kind extends OutletKind>(
  state: OutletFormState,
  kind: Kind,
): FormMembers<Kind> {
  const column = columns[kind];
  // Of a chosen option just the id is written. Its name and code are left to the caller.
  return Object.fromEntries([
    ...(Object.keys(texts) as TextField[]).map((field) => [texts[field][column], state[field]]),
    ...optionKinds.map((field) => [options[field][column], state.options[field].id]),
  ]) as FormMembers<Kind>;
}
