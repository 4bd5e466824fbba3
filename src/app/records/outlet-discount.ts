import { amountOf, percentOf } from '../core/text/numbers';
import { isLooselyOne, isWholeOne } from './flags';
import { valuesOf } from './keyed';
import { datesIncludeToday } from './scheme-dates';
import { matchTier, rateInFull, valueBounds, type Bounds } from './scheme-tiers';
import type { OutletDiscountScheme, OutletDiscountTier } from './schemes';
import { selectScheme, type SchemeKeys } from './select-scheme';
import type { StoredDataSet } from './stored-data-set';
import type { OutletSnapshot } from './visit';

/** A discount on an invoice as a whole. */
export interface InvoiceDiscount {
  percent: number;
  amount: number;
  /** The percentage for a customer who pays in full, where there is one. */
  percentInFull?: number;
}

const none: InvoiceDiscount = { percent: 0, amount: 0 };

/** The merchant decides whether the outlets' schemes count or what each outlet is granted itself. */
export function invoiceDiscount(
  total: number,
  qty: number,
  outlet: OutletSnapshot,
  data: StoredDataSet,
  today: Date,
): InvoiceDiscount {
  if (!isLooselyOne(data.merchant_info?.is_outlet_discount_scheme)) {
    return ownDiscount(total, qty, outlet);
  }
  const { outlet_discount_scheme_group, outlet_discount_scheme_code } = outlet;
  const keys = [outlet_discount_scheme_group, outlet_discount_scheme_code] as const;
  return schemeDiscount(total, outletDiscountScheme(data, keys), today);
}

/** What the outlet's own record grants: a percentage, else an amount for each unit or for the invoice. */
export function ownDiscount(total: number, qty: number, outlet: OutletSnapshot): InvoiceDiscount {
  if (!isWholeOne(outlet.is_discount)) return none;
  const percent = amountOf(outlet.discount_percent);
  if (percent > 0) return { percent, amount: (total * percent) / 100 };
  const amount =
    amountOf(outlet.discount_amount) * (isWholeOne(outlet.is_discount_byQty) ? qty : 1);
  return amount > 0 ? { percent: percentOf(amount, total), amount } : none;
}

/** The outlet's scheme, whatever the day; none where the merchant does not use such schemes. */
export function outletDiscountScheme(
  { merchant_info, list_outlet_discount_scheme }: StoredDataSet,
  keys: SchemeKeys,
): OutletDiscountScheme | undefined {
  return isLooselyOne(merchant_info?.is_outlet_discount_scheme)
    ? selectScheme(list_outlet_discount_scheme, keys)
    : undefined;
}

/** What the tier for a total grants today; of several rates in a tier the last one counts. */
function schemeDiscount(
  total: number,
  scheme: OutletDiscountScheme | undefined,
  today: Date,
): InvoiceDiscount {
  if (!scheme || !datesIncludeToday(scheme, today) || total <= 0) return none;
  const rate = valuesOf(matchTier(scheme.list, totalBounds, total)?.list).at(-1);
  const percent = amountOf(rate?.discount_value);
  if (percent <= 0) return none;
  const inFull = rateInFull(rate);
  return {
    percent,
    amount: (total * percent) / 100,
    ...(inFull > 0 && { percentInFull: inFull }),
  };
}

/** A tier is for a range of totals or for any total; one that says neither is for none. */
function totalBounds(tier: OutletDiscountTier): Bounds {
  const byAmount = String(tier.is_by_amount);
  if (byAmount === '1') return valueBounds(tier);
  return byAmount === '0' ? [0, 0] : [NaN, NaN];
}
