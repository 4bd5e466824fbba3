import { valuesOf } from '../../records/keyed';
import { outletDiscountScheme } from '../../records/outlet-discount';
import { datesIncludeToday } from '../../records/scheme-dates';
import { rateInFull } from '../../records/scheme-tiers';
import type { DiscountRate, OutletDiscountTier } from '../../records/schemes';
import type { PricingTerms } from './pricing-terms';

export interface DiscountRateRow extends DiscountRate {
  discount_value_format: string;
  /** Empty without a rate for payment in full. */
  discount_value_full_pay_format: string;
}

/** A tier of an outlet's invoice discount, ready to be shown. */
export interface OutletDiscountRow extends Omit<OutletDiscountTier, 'list'> {
  value_from_format: string;
  value_to_format: string;
  list: DiscountRateRow[];
}

/** The tiers that hold today: all of them, and those that have a rate for payment in full. */
export function load_outlet_discount_scheme(terms: PricingTerms): {
  _list_discount_scheme: OutletDiscountRow[];
  _list_discount_scheme_fully_payment: OutletDiscountRow[];
} {
  const { data, outlet, money, today } = terms;
  const scheme = outletDiscountScheme(data, outlet.outlet_discount);
  const isValid = scheme && datesIncludeToday(scheme, today);
  const rows = valuesOf(isValid ? scheme.list : undefined).map((tier) => ({
    ...tier,
    value_from_format: money(tier.value_from),
    value_to_format: money(tier.value_to),
    list: valuesOf(tier.list).map((rate) => ({
      ...rate,
      discount_value_format: money(rate.discount_value),
      discount_value_full_pay_format: money(rateInFull(rate)),
    })),
  }));
  return {
    _list_discount_scheme: rows,
    _list_discount_scheme_fully_payment: rows.filter(({ list }) =>
      list.some((rate) => rate.discount_value_full_pay_format),
    ),
  };
}
