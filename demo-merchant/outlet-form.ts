import { Refusal } from './call.ts';
import { DEPOTS } from './lookups.ts';
import { CHOICES } from './outlet-choices.ts';
import { depotFields, namesOf } from './outlet-parts.ts';
import type { Outlet } from './outlets.ts';
import type { RequestFields } from './request-fields.ts';

const SAME_IN_BOTH = {
  s_address: 'address',
  contact_name: 'contact_name',
  contact_phone: 'contact_phone',
  contact_email: 'contact_email',
  coord_lat: 'coord_lat',
  coord_lng: 'coord_lng',
  census_id: 'census_id',
  domestic_trade_id: 'domestic_trade_id',
  by_from_id: 'by_from_id',
  ust_type: 'status_level_id',
  store_id: 'store_id',
  branch_id: 'branch_id',
  branch_store_id: 'branch_store_id',
  price_scheme_group_id: 'price_scheme_group_id',
  price_scheme_code_id: 'price_scheme_code_id',
  product_discount_scheme_group: 'product_discount_scheme_group',
  product_discount_scheme_code: 'product_discount_scheme_code',
  outlet_discount_scheme_group: 'outlet_discount_scheme_group',
  outlet_discount_scheme_code: 'outlet_discount_scheme_code',
  item_promotion_group_id: 'gratis_group_id',
  gratis_chart_id: 'gratis_chart_id',
};

/** The members of an outlet that the form of a new one fills, with the names in which they are sent. */
export const REGISTRATION = {
  ...SAME_IN_BOTH,
  s_name: 'name',
  type: 'type_id',
  city_id: 'city_id',
  district_id: 'district_id',
  commune_id: 'commune_id',
  place_day_id: 'group_week_day',
  group_id: 'group_id',
  place_business_id: 'business_id',
  place_geo_id: 'place_geo_id',
  place_range_id: 'range_id',
};

export type FormMember = keyof typeof REGISTRATION;
type FieldNames = Record<FormMember, string>;

/** The same members in the names of a correction. */
export const CORRECTION: FieldNames = {
  ...SAME_IN_BOTH,
  s_name: 'outlet_name',
  type: 'outlet_type',
  city_id: 'city',
  district_id: 'district',
  commune_id: 'commune',
  place_day_id: 'outlet_day',
  group_id: 'outlet_group',
  place_business_id: 'outlet_business',
  place_geo_id: 'outlet_geo_location',
  place_range_id: 'outlet_rank',
};

/** Texts that the user can empty. Any other field is sent empty when nothing was chosen. */
const FREE_TEXTS: readonly FormMember[] = [
  's_address',
  'contact_name',
  'contact_phone',
  'contact_email',
];

/** A sent district must be in the city, a sent commune in the district. */
const PLACES: readonly FormMember[] = ['district_id', 'commune_id'];

/**
 * The outlet as a sent form makes it. What the form does not say stays as it is, unless it belonged to
 * an earlier choice, as the scheme codes of another group do.
 */
export function filledIn(outlet: Outlet, names: FieldNames, fields: RequestFields): Outlet {
  const members = Object.keys(names) as FormMember[];
  const isSaid = (member: FormMember) =>
    FREE_TEXTS.includes(member) ? fields.has(names[member]) : fields.text(names[member]) !== '';
  const said = members.filter(isSaid);
  const filled = { ...outlet };
  for (const member of said) filled[member] = fields.text(names[member]);

  const reasons: Record<string, string> = {};
  if (!fields.text(names.s_name).trim()) reasons[names.s_name] = 'The outlet has no name.';
  for (const { member, what, ids, within } of CHOICES) {
    const id = filled[member];
    if (!id || id === '0') continue;
    if (!ids.has(id)) reasons[names[member]] = `This ${what} is not known.`;
    else if (!within || ids.get(id) === filled[within]) continue;
    else if (!said.includes(member)) filled[member] = '';
    else if (PLACES.includes(member)) reasons[names[member]] = `This ${what} lies elsewhere.`;
  }
  if (Object.keys(reasons).length > 0) {
    throw new Refusal('The outlet was not taken.', { error_message: reasons });
  }
  const depot = DEPOTS.find(({ id }) => id === filled.branch_id);
  return { ...filled, ...namesOf(filled), ...(depot && depotFields(depot)) };
}
