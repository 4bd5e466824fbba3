import type { Failure } from '../../core/failure';
import { english } from '../../core/labels/english';
import type { LabelTable } from '../../core/labels/label-table';
import { markup, type Markup } from '../../core/overlays/markup';
import type { SuccessMessage } from '../../core/ui/success-panel';
import type { OutletCheck } from './outlet-checks';
import { noneText } from './outlet-options';

/** In what the forms of an outlet differ. */
export interface OutletFormTerms {
  /** What is needed for Save, in the order in which it is asked for. */
  checks: readonly OutletCheck[];
  /** The form keeps these texts in every language. */
  fixedTexts?: OutletFormTexts;
  /** What the code of a scheme shows when another group was chosen. */
  noneName: string;
  priceCodeSetting: 'is_allow_update_price_scheme' | 'is_allow_update_offer_scheme';
  phoneDigits?: 'any';
  /** An outlet that has a position keeps it. One without may also get it from a fix. */
  isPositionFinal?: boolean;
  /** What the user is told when the camera has given no photo, if not as everywhere. */
  noPhoto?: (failure: Failure, value_label: LabelTable) => string | Markup;
  /** Discard closes the form without a question, and so does Save without a word. */
  closesAtOnce?: boolean;
  success?: (value_label: LabelTable) => SuccessMessage;
}

export type OutletFormTexts = Pick<
  LabelTable,
  | OutletCheck
  | 'type'
  | 'under'
  | 'distributor_branch'
  | 'outlet_name'
  | 'contact_name'
  | 'contact_phone'
  | 'contact_email'
  | 'address'
  | 'discard'
  | 'save'
>;

const ownerChecks = ['invalid_geolocation', 'invalid_under', 'invalid_distribution'] as const;
const areaChecks = ['invalid_city', 'invalid_district', 'invalid_commune'] as const;
const newOutletChecks = [
  'invalid_type',
  'invalid_outlet_day',
  ...ownerChecks,
  'invalid_outlet_name',
  'invalid_contact_phone',
  'invalid_address',
  ...areaChecks,
] as const;

export const correctionTerms: OutletFormTerms = {
  checks: [
    'invalid_outlet_name',
    'invalid_contact_name',
    'invalid_contact_phone',
    'invalid_address',
    ...ownerChecks,
    ...areaChecks,
  ],
  noneName: '',
  priceCodeSetting: 'is_allow_update_price_scheme',
  phoneDigits: 'any',
  isPositionFinal: true,
  success: ({ update, this_outlet_is_completed, ok }) => ({
    title: update,
    message: this_outlet_is_completed,
    button: ok,
  }),
};

export const registrationTerms: OutletFormTerms = {
  checks: [...newOutletChecks, 'msg_76'],
  noneName: noneText,
  priceCodeSetting: 'is_allow_update_price_scheme',
  phoneDigits: 'any',
  noPhoto: ({ message }, { unable_open_camera }) => markup`${unable_open_camera}<br/>(${message}).`,
  success: ({ create, msg_77, ok }) => ({ title: create, message: msg_77, button: ok }),
};

const savedOutletTexts: OutletFormTexts = {
  ...english,
  invalid_distribution: 'invalid depo',
  type: 'TYPE',
  under: 'UNDER',
  distributor_branch: "DISTRIBUTOR'S BRANCH",
  outlet_name: 'OUTLET NAME',
  contact_name: 'CONTACT NAME',
  contact_phone: 'CONTACT PHONE',
  contact_email: 'CONTACT EMAIL',
  address: 'ADDRESS',
  discard: 'DISCARD',
  save: 'Save',
};

export const savedOutletTerms: OutletFormTerms = {
  checks: newOutletChecks,
  fixedTexts: savedOutletTexts,
  noneName: '',
  priceCodeSetting: 'is_allow_update_offer_scheme',
  noPhoto: ({ message }) => markup`${message}`,
  closesAtOnce: true,
};

export const savedOutletDetailTerms: OutletFormTerms = {
  ...savedOutletTerms,
  fixedTexts: { ...savedOutletTexts, discard: 'CLOSE' },
};
