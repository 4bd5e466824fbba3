/*
 * Turns downloaded outlets, waiting records and the defaults of a new outlet into the one state
 * that the form edits. Each way in reads texts and ids by `formValues`, and `filled` then settles
 * which ids count and looks up their options. Corrections to the ids are made in place, so they
 * have to come before `filled`.
 */
import { entries } from '../../records/keyed';
import type { NewOutletRecord } from '../../records/new-outlet';
import type { Outlet } from '../../records/places';
import type { StoredDataSet } from '../../records/stored-data-set';
import { formValues, type FormValues } from './outlet-form-members';
import type { OutletFormState } from './outlet-form-state';
import {
  findOption,
  noneText,
  optionKinds,
  type ChosenOption,
  type OutletOptionKind,
} from './outlet-options';

const offersAndPrices: OutletOptionKind[] = [
  'offer_scheme_group',
  'offer_scheme_code',
  'price_scheme_group',
  'price_scheme_code',
];

/** The form of a downloaded outlet. */
export function formOfOutlet(outlet: Outlet, set: StoredDataSet): OutletFormState {
  const { texts, ids } = formValues(outlet, 'downloaded');
  // Has to run before the options are looked up, or '0' would count as a chosen id.
  ignoreZeros(ids, [...offersAndPrices, 'outlet_business', 'geo_location', 'domestic_trade']);
  // A zero as the store would take the place of the depot.
  ignoreZeros(ids, ['company_s_branch', 'distributor']);
  texts.id_select_under ||= ids.company_s_branch ? '' : '1';
  return filled({ texts, ids }, set, outlet);
}

/** The form of a new outlet that waits to be sent. */
export function formOfNewOutlet(record: NewOutletRecord, set: StoredDataSet): OutletFormState {
  const { texts, ids } = formValues(record, 'made');
  ignoreZeros(ids, offersAndPrices);
  const state = filled({ texts, ids }, set, record);
  // The branches need the depot that `filled` has settled, so they are added to its result.
  return { ...state, list_branch_store: branchesOf(state, set) };
}

/** The form for a new outlet: it is under what the employee is under. */
export function emptyForm(set: StoredDataSet): OutletFormState {
  const { store_id = '', ust_type = '' } = set.employee_info ?? {};
  // Both a store and one of these two types are needed; otherwise the new outlet starts without an
  // owner.
  const isOwn = store_id && ['1', '2'].includes(String(ust_type));
  const own = isOwn ? { under: ust_type, store_id } : {};
  const state = filled(formValues({ type_id: '0', ...own }, 'made'), set, {});
  // Catches the group and the code of all four schemes, eight fields. Their ids stay empty, and
  // only the shown name becomes `noneText`.
  const schemes = optionKinds.filter((kind) => kind.includes('_scheme_'));
  const none: ChosenOption = { id: '', name: noneText, code: '' };
  return {
    ...state,
    options: { ...state.options, ...Object.fromEntries(schemes.map((kind) => [kind, none])) },
  };
}

function filled(
  { texts, ids }: FormValues,
  set: StoredDataSet,
  { coord_lat, coord_lng }: Pick<Outlet, 'coord_lat' | 'coord_lng'>,
): OutletFormState {
  const { id_select_under } = texts;
  // The server names a depot in either member.
  ids.distributor = id_select_under === '2' ? ids.company_s_branch || ids.distributor : '';
  // Must follow the line above, which still reads this id. Under '2' with `company_s_branch` '7',
  // the distributor becomes '7' and only then is the branch emptied.
  if (id_select_under !== '1') ids.company_s_branch = '';
  // A price code means nothing without its group, so it goes before the options are looked up.
  if (!ids.price_scheme_group) ids.price_scheme_code = '';
  const options = Object.fromEntries(
    optionKinds.map((kind) => [kind, findOption(kind, set, ids[kind])]),
  ) as OutletFormState['options'];
  // The rules differ: the outlet discount code needs a name found in the data set, the product
  // discount code needs group and code, the offer code needs itself, and the price code needs only
  // its group.
  const isCodeShown: [OutletOptionKind, unknown][] = [
    ['outlet_discount_scheme_code', options.outlet_discount_scheme_code.name],
    [
      'product_discount_scheme_code',
      ids.product_discount_scheme_group && ids.product_discount_scheme_code,
    ],
    ['offer_scheme_code', ids.offer_scheme_code],
    ['price_scheme_code', ids.price_scheme_group],
  ];
  return {
    ...texts,
    options,
    shownCodes: isCodeShown.filter(([, isShown]) => isShown).map(([kind]) => kind),
    location: { lat: coord_lat ?? '', long: coord_lng ?? '' },
  };
}

/** Some lists of the server mark a missing choice by a zero. */
function ignoreZeros(ids: FormValues['ids'], kinds: readonly OutletOptionKind[]): void {
  // Only the string '0' is matched, and the caller's object is changed.
  for (const kind of kinds) if (ids[kind] === '0') ids[kind] = '';
}

function branchesOf({ options, id_select_branch_store }: OutletFormState, set: StoredDataSet) {
  const depot = options.distributor.id;
  if (!depot || !id_select_branch_store) return undefined;
  // Depots are keyed by "_" and their id, so depot '7' is found at `_7`. Branches without an id
  // cannot be chosen and are dropped.
  return entries(set.data_branch?.[`_${depot}`]?.branch_depot)
    .filter(([, { id }]) => id)
    .map(([, { id, code, name }]) => ({ value: String(id), text: `${code} (${name})` }));
}
