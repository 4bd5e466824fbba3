import type { Option } from '../../core/ui/choice-field';
import type { OptionItem } from './option-item';
import {
  chosenOption,
  fieldsBelow,
  type ChosenOption,
  type OutletOptionKind,
} from './outlet-options';

/** What the user has typed and chosen in the form of an outlet. An empty text is no value. */
export interface OutletFormState {
  id_txt_outlet_name: string;
  id_txt_contact_name: string;
  id_txt_contact_phone: string;
  id_txt_contact_email: string;
  id_txt_address: string;
  /** "0" an actual outlet, "1" a POSM outlet. */
  id_select_outlet_type: string;
  /** "1": under a company's branch, "2": under a depot. */
  id_select_under: string;
  /** The depot's branch. It has its field only while there is a list for it. */
  id_select_branch_store: string;
  list_branch_store?: Option[];
  /** These have no field: a record keeps what it has. */
  id_select_outlet_group: string;
  id_select_outlet_rank: string;
  id_txt_outlet_census_id: string;
  options: Record<OutletOptionKind, ChosenOption>;
  /** The codes of schemes that have their field; without a group a scheme has none. */
  shownCodes: readonly OutletOptionKind[];
  location: { lat: number | string; long: number | string };
}

/** Takes the choice of a field. What depended on the one before is cleared: a code then shows `noneName`. */
export function pickOption(
  state: OutletFormState,
  kind: OutletOptionKind,
  item: OptionItem,
  noneName: string,
): OutletFormState {
  const chosen = chosenOption(kind, item);
  const cleared = fieldsBelow(kind);
  const options = { ...state.options, [kind]: chosen };
  let { shownCodes } = state;
  for (const field of cleared) {
    const isCode = field.endsWith('_scheme_code');
    options[field] = { id: '', name: isCode ? noneName : '', code: '' };
    if (!isCode) continue;
    shownCodes = shownCodes.filter((other) => other !== field);
    if (chosen.id || kind === 'outlet_discount_scheme_group') shownCodes = [...shownCodes, field];
  }
  return { ...state, options, shownCodes };
}

/** A branch of the company and a depot exclude each other. */
export function under_change(state: OutletFormState, id_select_under: string): OutletFormState {
  const none = { id: '', name: '', code: '' };
  return {
    ...state,
    id_select_under,
    id_select_branch_store: '',
    list_branch_store: undefined,
    options: { ...state.options, company_s_branch: none, distributor: none },
  };
}

export function hasPosition({ location: { lat, long } }: OutletFormState): boolean {
  return lat !== '' && long !== '';
}
