/*
 * Prepares discount tiers for display, from a product's own scheme and from the sets that contain
 * the product. Both loaders select the outlet's scheme, let `discountRows` add formatted texts to
 * the tiers, and use `hasFullPay` to narrow the rows to those with a rate for payment in full. The
 * scheme's dates are passed on beside the lists and not tested here, and no order is read or
 * changed.
 */
import { isLooselyOne } from '../../records/flags';
import { type Collection, type Value, valuesOf } from '../../records/keyed';
import type { MoneyText } from '../../records/money-text';
import { rateInFull } from '../../records/scheme-tiers';
import type { CrossSkuDiscountSet, DiscountTier, SetProduct } from '../../records/schemes';
import { selectScheme } from '../../records/select-scheme';
import type { PricingTerms } from './pricing-terms';

/** A discount tier as the product check dialog lists it. */
export interface DiscountTierRow extends DiscountTier {
  value_from_formate: string;
  value_to_formate: string;
  discount_value_formate: string;
  /** Only on tiers with a rate for payment in full. */
  discount_value_full_pay_formate?: string;
}

/** The lists for payment in full hold the very tiers of the lists beside them that have such a rate. */
export interface DiscountSlides {
  list_discount_scheme: DiscountTierRow[];
  list_discount_scheme_full_pay: DiscountTierRow[];
  list_discount_scheme_ea: DiscountTierRow[];
  list_discount_scheme_ea_full_pay: DiscountTierRow[];
  date_discount_scheme_from: string;
  date_discount_scheme_to: string;
}

/**
 * A product without an entry in the scheme gets empty lists but still the scheme's dates; without
 * a scheme the dates are empty texts too.
 */
export function load_discount_scheme(
  { data, outlet, money }: PricingTerms,
  product: Value,
): DiscountSlides {
  const scheme = selectScheme(data.list_product_discount_scheme, outlet.product_discount);
  const item = scheme?.list?.[`_${product}`];
  const list_discount_scheme = discountRows(item?.list, money);
  const list_discount_scheme_ea = discountRows(item?.list_ea, money);
  return {
    list_discount_scheme,
    list_discount_scheme_full_pay: list_discount_scheme.filter(hasFullPay),
    list_discount_scheme_ea,
    list_discount_scheme_ea_full_pay: list_discount_scheme_ea.filter(hasFullPay),
    date_discount_scheme_from: scheme?.date_start ?? '',
    date_discount_scheme_to: scheme?.date_end ?? '',
  };
}

/**
 * NaN from `rateInFull` marks a tier without such a rate. The test also works on finished rows,
 * because they keep the raw fields of their tier.
 */
const hasFullPay = (tier: DiscountTier) => !Number.isNaN(rateInFull(tier));

function discountRows(
  tiers: Collection<DiscountTier> | undefined,
  money: MoneyText,
): DiscountTierRow[] {
  // For a tier without a rate for payment in full the spread value is false and adds nothing, so
  // the field is absent and not merely undefined.
  return valuesOf(tiers).map((tier) => ({
    ...tier,
    value_from_formate: money(tier.value_from),
    value_to_formate: money(tier.value_to),
    discount_value_formate: money(tier.discount_value),
    ...(hasFullPay(tier) && {
      discount_value_full_pay_formate: money(rateInFull(tier)),
    }),
  }));
}

/** What the bounds of a tier are counted in. */
export function discountUnit(
  { is_by_amount, is_by_qty }: DiscountTier,
  currency: string,
  unit: string,
): string {
  // A tier flagged both ways gets both words: with "USD" and "box" the result is "USD box". With
  // neither flag it is an empty text.
  return [isLooselyOne(is_by_amount) && currency, isLooselyOne(is_by_qty) && unit]
    .filter(Boolean)
    .join(' ');
}

/** A set of products that earns a discount together, with its tiers in one unit. */
export interface CrossDiscountRow {
  id: Value;
  _list_items: SetProduct[];
  _list_discounts: DiscountTierRow[];
}

/**
 * The same sets in four views: base unit or single items, with every tier or just those with a
 * rate for payment in full. A set can appear in several of them.
 */
export interface CrossDiscountSlides {
  list_discount_scheme_cross: CrossDiscountRow[];
  list_discount_scheme_cross_full_pay: CrossDiscountRow[];
  list_discount_scheme_ea_cross: CrossDiscountRow[];
  list_discount_scheme_ea_cross_full_pay: CrossDiscountRow[];
  date_discount_scheme_cross_from: string;
  date_discount_scheme_cross_to: string;
}

export function load_discount_scheme_cross(
  { data, outlet, money }: PricingTerms,
  product: Value,
): CrossDiscountSlides {
  const schemes = data.list_product_discount_scheme_cross;
  const scheme = selectScheme(schemes, outlet.product_discount);
  // Ids may be numbers or texts, so both sides are compared as text: 12 finds '12'.
  const sets = valuesOf(scheme?.list).filter(({ list_item }) =>
    valuesOf(list_item).some(({ id }) => String(id) === String(product)),
  );
  // Tiers are filtered before sets, so a set with no tier left disappears. With two tiers, one of
  // which has a rate for payment in full, a set shows two rows in the plain list and one in the
  // other.
  const rowsOf = (
    tiersOf: (set: CrossSkuDiscountSet) => Collection<DiscountTier> | undefined,
    isShown: (tier: DiscountTier) => boolean = () => true,
  ): CrossDiscountRow[] =>
    sets
      .map((set) => ({
        id: set.id,
        _list_items: valuesOf(set.list_item),
        _list_discounts: discountRows(tiersOf(set), money).filter(isShown),
      }))
      .filter(({ _list_discounts }) => _list_discounts.length > 0);
  // Each call formats its rows anew, so unlike in `load_discount_scheme` the lists for payment in
  // full hold equal rows, not the same objects.
  return {
    list_discount_scheme_cross: rowsOf((set) => set.list_discount),
    list_discount_scheme_cross_full_pay: rowsOf((set) => set.list_discount, hasFullPay),
    list_discount_scheme_ea_cross: rowsOf((set) => set.list_discount_ea),
    list_discount_scheme_ea_cross_full_pay: rowsOf((set) => set.list_discount_ea, hasFullPay),
    date_discount_scheme_cross_from: scheme?.date_start ?? '',
    date_discount_scheme_cross_to: scheme?.date_end ?? '',
  };
}
