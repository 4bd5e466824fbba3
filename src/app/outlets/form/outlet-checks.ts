import type { LabelKey } from '../../core/labels/label-table';
import { hasPosition, type OutletFormState } from './outlet-form-state';

/** What an outlet needs, by the label that tells what is missing. */
const checks = {
  invalid_type: ({ id_select_outlet_type }) => id_select_outlet_type,
  invalid_outlet_day: ({ options }) => options.outlet_day.id,
  invalid_geolocation: (form) => isPosm(form) || form.options.geo_location.id,
  invalid_under: (form) => isPosm(form) || form.id_select_under,
  invalid_distribution: (form) =>
    isPosm(form) || form.id_select_under !== '2' || form.options.distributor.id,
  invalid_outlet_name: ({ id_txt_outlet_name }) => id_txt_outlet_name,
  invalid_contact_name: ({ id_txt_contact_name }) => id_txt_contact_name,
  invalid_contact_phone: ({ id_txt_contact_phone }) => id_txt_contact_phone,
  invalid_address: ({ id_txt_address }) => id_txt_address,
  invalid_city: ({ options }) => options.city.id,
  invalid_district: ({ options }) => options.district.id,
  invalid_commune: ({ options }) => options.commune.id,
  msg_76: hasPosition,
} satisfies Partial<Record<LabelKey, (form: OutletFormState) => string | boolean>>;

export type OutletCheck = keyof typeof checks;

/** The first of the checks that the form does not pass. */
export function missingIn(
  form: OutletFormState,
  order: readonly OutletCheck[],
): OutletCheck | undefined {
  return order.find((name) => !checks[name](form));
}

/** A check that the form has failed once, as long as it does not pass it. */
export function stillMissing(
  form: OutletFormState,
  asked: OutletCheck | undefined,
): OutletCheck | undefined {
  return asked && !checks[asked](form) ? asked : undefined;
}

/** The field that the check asks for, by the key of its label. */
export function fieldOf(check: OutletCheck): string {
  const others: Partial<Record<OutletCheck, string>> = {
    invalid_geolocation: 'geo_location',
    invalid_distribution: 'distributor',
    msg_76: 'gps',
  };
  return others[check] ?? check.replace('invalid_', '');
}

function isPosm({ id_select_outlet_type }: OutletFormState): boolean {
  return id_select_outlet_type === '1';
}
