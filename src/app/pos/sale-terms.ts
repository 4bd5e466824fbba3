import type { Outlet } from '../records/places';
import type { StoredDataSet } from '../records/stored-data-set';
import { outletTerms } from '../schemes/engine/outlet-terms';
import { pricingTerms, type PricingTerms } from '../schemes/engine/pricing-terms';

/** All that decides the prices of a van sale. */
export interface SaleTerms extends PricingTerms {
  customer: Outlet;
}

/** Van sales use schemes whatever their dates. */
export function saleTerms(
  data: StoredDataSet,
  customer: Outlet,
  domestic_trade_id: number,
): SaleTerms {
  const outlet = outletTerms(customer, 'Outlet');
  return { ...pricingTerms({ data, outlet, domestic_trade_id }), customer };
}
