import { isWholeOne } from '../../records/flags';
import { entries } from '../../records/keyed';
import type { CodedChoice } from '../../records/lookups';
import type { MerchantSettings } from '../../records/merchant-settings';
import type { StoredDataSet } from '../../records/stored-data-set';
import type { SaleOrOrder } from '../../records/visit';

/** What the user may change about the terms of a sale or an order. */
export interface AllowedTerms {
  allow_update_dt: boolean;
  allow_update_ct: boolean;
  allow_post_date_back: boolean;
}

/** Nothing before the choice between sale and order; a date only in a visit without a route plan. */
export function allowedTerms(
  settings: MerchantSettings,
  visit: { lbl_order: SaleOrOrder; task_id: string; is_edit_po?: number },
): AllowedTerms {
  if (visit.is_edit_po === 1) return termsAllowedDuring('delivery', settings);
  const phase = phases[visit.lbl_order];
  if (!phase)
    return { allow_update_dt: false, allow_update_ct: false, allow_post_date_back: false };
  const allowed = termsAllowedDuring(phase, settings);
  return visit.task_id ? { ...allowed, allow_post_date_back: false } : allowed;
}

/** What the merchant lets employees change in a kind of work. What is delivered has its date already. */
export function termsAllowedDuring(
  phase: 'sale' | 'order' | 'delivery' | 'pos',
  settings: MerchantSettings,
): AllowedTerms {
  return {
    allow_update_dt: isWholeOne(settings[`allow_update_dt_during_${phase}`]),
    allow_update_ct: isWholeOne(settings[`allow_update_ct_during_${phase}`]),
    allow_post_date_back:
      phase !== 'delivery' && isWholeOne(settings[`allow_post_back_date_during_${phase}`]),
  };
}

const phases: Partial<Record<SaleOrOrder, 'sale' | 'order'>> = { SALE: 'sale', ORDER: 'order' };

/** The trades of the employee's store; all of them for an employee without a store. */
export function load_domestic_trade({
  employee_info,
  store,
  domestic_trade,
}: StoredDataSet): CodedChoice[] {
  const store_id = employee_info?.store_id ?? null;
  if (store_id === null) return entries(domestic_trade).map(([, trade]) => trade);
  return entries(store?.[`_${store_id}`]?.list_domestic_trade).map(
    ([, { domestic_trade_id, code, name }]) => ({ id: domestic_trade_id, code, name }),
  );
}
