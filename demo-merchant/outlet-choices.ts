/*
 * Lists what can be chosen in the outlet forms, with the known ids of each choice and, for a
 * dependent one, the id it belongs to. `filledIn` in outlet-form.ts walks through the list in
 * order to check a sent form and to empty choices that no longer fit. The maps are built once,
 * when the module loads. `FormMember` is imported as a type alone, so the two modules do not need
 * each other at run time.
 */
import { OUTLET_DISCOUNTS, PRODUCT_DISCOUNTS } from './discount-schemes.ts';
import { CITIES, COMMUNES, DISTRICTS } from './districts.ts';
import {
  DEPOT_BRANCHES,
  DEPOTS,
  OUTLET_AREAS,
  OUTLET_DAYS,
  OUTLET_GROUPS,
  OUTLET_OWNERS,
  OUTLET_RANKS,
  STORES,
  SUPPLY_SOURCES,
} from './lookups.ts';
import { OFFER_SCHEMES } from './offer-schemes.ts';
import type { FormMember } from './outlet-form.ts';
import { PRICE_SCHEMES } from './price-schemes.ts';
import { DOMESTIC_TRADES } from './products.ts';
import type { SchemeKind } from './scheme-codes.ts';
import { SHOP_KINDS } from './shop-names.ts';

/** A choice of the outlet forms. */
interface Choice {
  /**
   * Names the member of the outlet; the name of the sent field depends on the form and is looked
   * up there.
   */
  member: FormMember;
  /** What is chosen, for the user. */
  what: string;
  /** The ids to choose from, each with the id to which it belongs in the member `within`. */
  ids: ReadonlyMap<string, string | undefined>;
  /**
   * The value of this member must equal the owner of the chosen id. Stores have the owner '1', so
   * a `store_id` fits only while `ust_type` is '1'. Without `within`, any known id will do.
   */
  within?: FormMember;
}

/**
 * `within` and `ownerOf` belong together: with `within` alone, each owner would be undefined and
 * no id would fit.
 */
function choice<T extends { id: string } | { pk_i_id: string }>(
  member: FormMember,
  what: string,
  entries: readonly T[],
  within?: FormMember,
  ownerOf?: (entry: T) => string,
): Choice {
  // The lookup tables name their key either `id` or `pk_i_id`.
  const idOf = (entry: T) => ('id' in entry ? entry.id : entry.pk_i_id);
  return {
    member,
    what,
    ids: new Map(entries.map((entry) => [idOf(entry), ownerOf?.(entry)])),
    within,
  };
}

/**
 * The group comes before its code, so that a code is compared with a group that has already been
 * checked.
 */
function schemeChoices(
  what: string,
  { groups, codes }: SchemeKind,
  group: FormMember,
  code: FormMember,
): Choice[] {
  return [
    choice(group, `${what} group`, groups),
    choice(code, `${what} code`, codes, group, ({ g_id }) => g_id),
  ];
}

/** What lies within another choice comes after it. */
export const CHOICES: readonly Choice[] = [
  choice('city_id', 'city', CITIES),
  choice('district_id', 'district', DISTRICTS, 'city_id', ({ id_city }) => id_city),
  choice('commune_id', 'commune', COMMUNES, 'district_id', ({ id_district }) => id_district),
  choice('place_day_id', 'visit day', OUTLET_DAYS),
  choice('group_id', 'outlet group', OUTLET_GROUPS),
  choice('place_business_id', 'business', SHOP_KINDS),
  choice('place_geo_id', 'geographic area', OUTLET_AREAS),
  choice('place_range_id', 'rank', OUTLET_RANKS),
  choice('domestic_trade_id', 'domestic trade', DOMESTIC_TRADES),
  choice('by_from_id', 'supply source', SUPPLY_SOURCES),
  choice('ust_type', 'owner', OUTLET_OWNERS),
  choice('store_id', 'store', STORES, 'ust_type', () => '1'),
  choice('branch_id', 'depot', DEPOTS, 'ust_type', () => '2'),
  choice('branch_store_id', "depot's branch", DEPOT_BRANCHES, 'branch_id', ({ depot }) => depot),
  ...schemeChoices('price', PRICE_SCHEMES, 'price_scheme_group_id', 'price_scheme_code_id'),
  ...schemeChoices(
    'product discount',
    PRODUCT_DISCOUNTS,
    'product_discount_scheme_group',
    'product_discount_scheme_code',
  ),
  ...schemeChoices(
    'outlet discount',
    OUTLET_DISCOUNTS,
    'outlet_discount_scheme_group',
    'outlet_discount_scheme_code',
  ),
  ...schemeChoices('offer', OFFER_SCHEMES, 'item_promotion_group_id', 'gratis_chart_id'),
];
