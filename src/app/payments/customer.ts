import { funFormatPhone } from '../core/text/phone-number';
import type { Outlet } from '../records/places';

/** An outlet with its phone number as it is shown. A number that cannot be shown is empty, none has no member. */
export type Customer = Outlet & { contact_phone_formate?: string };

export function customerOf(outlet: Outlet): Customer {
  const { contact_phone } = outlet;
  const shown = contact_phone ? { contact_phone_formate: funFormatPhone(contact_phone) } : {};
  return { ...outlet, ...shown };
}
