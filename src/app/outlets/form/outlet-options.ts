import { entries, hasMembers, type Keyed } from '../../records/keyed';
import type { StoredDataSet } from '../../records/stored-data-set';
import type { OptionItem } from './option-item';

/** An entry of any of the lists: some name their members one way, some the other. */
interface Entry {
  id?: string;
  pk_i_id?: string;
  name?: string;
  s_name?: string;
  code?: string;
  key_code?: string;
  id_city?: string;
  id_district?: string;
  g_id?: string;
}

interface OptionList {
  member: keyof StoredDataSet;
  /** What its keys have before the id, if not "_". */
  prefix?: string;
  /** The field shows the name alone, even when the option has a code. */
  isNameOnly?: true;
  /** The field on whose choice the options depend, and the member in which they name it. */
  below?: string;
  by?: 'id_city' | 'id_district' | 'g_id';
}

/** The fields of an outlet that are chosen from a list of the data set, each by the key of its label. */
const lists = {
  geo_location: { member: 'outlet_geo', prefix: 'geo_' },
  outlet_business: { member: 'outlet_business', prefix: 'biz_' },
  outlet_day: { member: 'outlet_day_full', isNameOnly: true },
  supply_source: { member: 'data_buy_from', isNameOnly: true },
  domestic_trade: { member: 'domestic_trade' },
  city: { member: 'data_city', isNameOnly: true },
  district: { member: 'data_district', isNameOnly: true, below: 'city', by: 'id_city' },
  commune: { member: 'data_commune', isNameOnly: true, below: 'district', by: 'id_district' },
  company_s_branch: { member: 'store' },
  distributor: { member: 'data_branch' },
  outlet_discount_scheme_group: { member: 'list_outlet_discount_scheme_group' },
  outlet_discount_scheme_code: {
    member: 'list_outlet_discount_scheme_code',
    below: 'outlet_discount_scheme_group',
    by: 'g_id',
  },
  product_discount_scheme_group: { member: 'list_product_discount_scheme_group' },
  product_discount_scheme_code: {
    member: 'list_product_discount_scheme_code',
    below: 'product_discount_scheme_group',
    by: 'g_id',
  },
  offer_scheme_group: { member: 'gratis_group' },
  offer_scheme_code: { member: 'gratis_chart', below: 'offer_scheme_group', by: 'g_id' },
  price_scheme_group: { member: 'price_scheme_group' },
  price_scheme_code: { member: 'price_scheme_code', below: 'price_scheme_group', by: 'g_id' },
} as const satisfies Record<string, OptionList>;

export type OutletOptionKind = keyof typeof lists;

export const optionKinds = Object.keys(lists) as OutletOptionKind[];

/** The choice of a field: the option's id, and what shows of it. */
export interface ChosenOption {
  id: string;
  name: string;
  code: string;
}

export const noneText = '--None--';

/** What the user may choose now: nothing while the choice above it is missing. */
export function optionsOf(
  kind: OutletOptionKind,
  set: StoredDataSet,
  chosen: Record<OutletOptionKind, ChosenOption>,
): Keyed<OptionItem> {
  const { member, below, by }: OptionList = lists[kind];
  let options = entries(set[member] as Keyed<Entry> | undefined);
  if (below && by) {
    const { id } = chosen[below as OutletOptionKind];
    options = id ? options.filter(([, entry]) => String(entry[by]) === id) : [];
  }
  const items = options.map(([key, entry]) => [key, optionItem(entry)] as const);
  if (by !== 'g_id') return Object.fromEntries(items);
  const codes = items.filter(([, { pk_i_id }]) => pk_i_id);
  const none: OptionItem = { pk_i_id: '', s_name: '', key_code: noneText };
  return codes.length ? { _unselect: none, ...Object.fromEntries(codes) } : {};
}

/** False while the user has to choose in another field first, and where the merchant has no options. */
export function hasOptions(
  kind: OutletOptionKind,
  set: StoredDataSet,
  chosen: Record<OutletOptionKind, ChosenOption>,
): boolean {
  const { member, below }: OptionList = lists[kind];
  const isFree = !below || chosen[below as OutletOptionKind].id !== '';
  return isFree && hasMembers(set[member] as Keyed<Entry> | undefined);
}

/** The option that a record names. One that the data set does not have keeps its id and shows nothing. */
export function findOption(kind: OutletOptionKind, set: StoredDataSet, id: string): ChosenOption {
  const { member, prefix = '_' }: OptionList = lists[kind];
  const entry = id ? (set[member] as Keyed<Entry> | undefined)?.[prefix + id] : undefined;
  return entry ? { ...chosenOption(kind, optionItem(entry)), id } : { id, name: '', code: '' };
}

export function chosenOption(
  kind: OutletOptionKind,
  { pk_i_id, s_name, key_code }: OptionItem,
): ChosenOption {
  const { isNameOnly }: OptionList = lists[kind];
  return { id: pk_i_id, name: s_name, code: isNameOnly ? '' : key_code };
}

/** The fields whose options depend on the choice of this one, directly or by another. */
export function fieldsBelow(kind: OutletOptionKind): OutletOptionKind[] {
  return optionKinds
    .filter((other) => (lists[other] as OptionList).below === kind)
    .flatMap((other) => [other, ...fieldsBelow(other)]);
}

function optionItem(entry: Entry): OptionItem {
  const name = entry.name ?? entry.s_name ?? '';
  return {
    pk_i_id: String(entry.id ?? entry.pk_i_id ?? ''),
    s_name: name,
    key_code: entry.code ?? entry.key_code ?? name,
  };
}
