/** A small merchant for the specs of this folder. */
import type { FreeItem, OfferTier, Product, SchemeGroups, Validity } from '../../records/schemes';
import type { StoredDataSet } from '../../records/stored-data-set';
import type { VisitOrder } from '../../records/visit-order';
import { outletTerms } from './outlet-terms';
import { pricingTerms, type PricingTerms } from './pricing-terms';

/** The outlet has the group 1 and the code 1 of every kind of scheme. */
const outlet = outletTerms(
  {
    price_scheme_group_id: '1',
    price_scheme_code_id: '1',
    item_promotion_group_id: '1',
    gratis_chart_id: '1',
    product_discount_scheme_group: '1',
    product_discount_scheme_code: '1',
    outlet_discount_scheme_group: '1',
    outlet_discount_scheme_code: '1',
  },
  'Outlet',
);

/**
 * Evening of the last day of currentDates, in local time as the text has no offset: a scheme must
 * still hold late on its end date.
 */
export const today = new Date('2024-01-31T18:00:00');
export const currentDates: Validity = { date_start: '01-01-2024', date_end: '31-01-2024' };
/**
 * Ended the day before today, the closest a scheme can come to holding still.
 */
export const pastDates: Validity = { date_start: '01-01-2024', date_end: '30-01-2024' };

/**
 * The given terms are spread last, so a spec can replace the outlet, the trade or the day.
 */
export function testTerms(data: StoredDataSet, terms: Partial<PricingTerms> = {}): PricingTerms {
  return pricingTerms({ data, outlet, domestic_trade_id: 0, today, ...terms });
}

/**
 * Both keys are _1 to fit the group 1 and code 1 of the outlet above; they have to change
 * together.
 */
export function scheme<T>(record: T): SchemeGroups<T> {
  return { _1: { list: { _1: record } } };
}

/**
 * Comes in the base unit, with 24 cans to a case; spread it with is_EA: 1 to order single items.
 */
export function product(id: string, price = '10'): Product & { is_EA: number } {
  const names = { id, code: `P${id}`, name: `Product ${id}`, api_code: `A${id}`, ean: `E${id}` };
  return { ...names, unit: 'Case', price, measurement_code: 'Can', EA_Calculate: '24', is_EA: 0 };
}

/**
 * The keys need the prefix pro_, by which reopenedOrder looks up the unit. Of two products with
 * one id the last stays.
 */
export function products(...list: Product[]): StoredDataSet['data_product'] {
  return Object.fromEntries(list.map((entry) => [`pro_${entry.id}`, entry]));
}

export const mug: FreeItem = { id: '90', code: 'M', name: 'Mug', qty: '2', unit: 'Piece' };

export function offer(id: string, qty_from: number, qty_to: number, item = mug): OfferTier {
  return { id, qty_from, qty_to, list: { [`_${item.id}`]: item } };
}

/**
 * Shared by the specs that import it, so nothing may write into it: a line left behind would turn
 * up in the next case.
 */
export const noOrder: VisitOrder = {
  order_list: {},
  gratis_item_list: {},
  gratis_item_list_before_cross_sku: {},
  gratis_item_list_cross_sku: {},
};
