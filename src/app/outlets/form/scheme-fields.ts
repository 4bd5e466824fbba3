/*
 * Lists the scheme fields to draw, in a fixed order, from what the merchant's settings allow and
 * which codes the form's state shows.
 */
import { isLooselyOne, isNumberOne } from '../../records/flags';
import type { MerchantSettings } from '../../records/merchant-settings';
import type { OutletFormState } from './outlet-form-state';
import type { OutletFormTerms } from './outlet-form-terms';
import type { OutletOptionKind } from './outlet-options';

/** The schemes that the merchant lets the user choose, each with its group and then its code. */
export function schemeFields(
  { shownCodes }: Pick<OutletFormState, 'shownCodes'>,
  settings: MerchantSettings,
  { priceCodeSetting }: Pick<OutletFormTerms, 'priceCodeSetting'>,
): OutletOptionKind[] {
  // The discounts go through the loose test, while offers and prices go through `isNumberOne`; a
  // setting moved from one test to the other may be read differently.
  const hasOutletDiscount = isLooselyOne(settings.is_allow_update_outlet_discount_scheme);
  const hasProductDiscount = isLooselyOne(settings.is_allow_update_product_discount_scheme);
  const hasOffer = isNumberOne(settings.is_allow_update_offer_scheme);
  const fields: [OutletOptionKind, boolean][] = [
    ['outlet_discount_scheme_group', hasOutletDiscount],
    ['outlet_discount_scheme_code', hasOutletDiscount],
    ['product_discount_scheme_group', hasProductDiscount],
    ['product_discount_scheme_code', hasProductDiscount],
    ['offer_scheme_group', hasOffer],
    ['offer_scheme_code', hasOffer],
    ['price_scheme_group', isNumberOne(settings.is_allow_update_price_scheme)],
    ['price_scheme_code', isNumberOne(settings[priceCodeSetting])],
  ];
  // An allowed group always passes, a code only when it is also in `shownCodes`. With offers
  // allowed and `shownCodes` empty, only `offer_scheme_group` remains; once `offer_scheme_code` is
  // listed, both show, group first.
  return fields
    .filter(
      ([kind, isAllowed]) => isAllowed && (kind.endsWith('_group') || shownCodes.includes(kind)),
    )
    .map(([kind]) => kind);
}
