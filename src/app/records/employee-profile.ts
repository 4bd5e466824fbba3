import type { TextSwitch } from './flags';
import { hasMembers } from './keyed';
import type { StoredDataSet } from './stored-data-set';

/** The signed-in employee's type, level, store and grants. */
export interface EmployeeProfile {
  pk_i_id?: string;
  /** The text "5" is a van seller, in either of the two. */
  type_id?: string | number | null;
  em_type_id?: string | number | null;
  /** The level as the home names it; what the employee may do follows the login record's own. */
  group_id?: string;
  store_id?: string;
  /** What the store is: "1" the company's, "2" a distributor's depot. */
  ust_type?: string;
  PMS_isSale?: TextSwitch;
  PMS_isDelivery?: TextSwitch;
  /** JSON text of the granted modules; empty: none. */
  permission?: string;
  /** "company", "branch" or "depo". */
  working_under?: string;
  /** Loosely 2: the store's money settings replace the merchant's. */
  is_working_under?: string | number;
}

/** The seller as printed on documents. */
export interface SalespersonInfo {
  name?: string;
  phone?: string;
  api_code?: string;
}

/** The store whose money settings replace the merchant's when the employee works under one. */
export interface BranchStoreInfo {
  s_name?: string;
  s_address?: string;
  commune_name?: string;
  district_name?: string;
  city?: string;
  contact_phone?: string;
  exchange_rate?: string;
  service_charge?: string;
  vat_percent?: string;
}

/**
 * By their profile van sellers have a home screen and a pricing of their own. Only the text "5" marks them. What
 * they may do in the main menu follows from how they signed in: see `signedInAsVanSeller`.
 */
export function hasVanSellerProfile(employee: EmployeeProfile | undefined): boolean {
  return employee?.type_id === '5' || employee?.em_type_id === '5';
}

/** The store that the employee works under; its rates, its name and its address replace the merchant's. */
export function employingStore({
  employee_info,
  store_info,
}: Pick<StoredDataSet, 'employee_info' | 'store_info'>): BranchStoreInfo | undefined {
  const isUnderStore = Number(employee_info?.is_working_under) === 2;
  return isUnderStore && hasMembers(store_info) ? store_info : undefined;
}
