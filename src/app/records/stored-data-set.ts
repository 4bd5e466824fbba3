import type { Keyed, PlainRecord } from './keyed';
import type { LoginRecord } from './login-record';

/**
 * The merchant's identity, money settings and feature switches. A switch is tested with the one of the
 * tests in flags.ts that its comment names; without a comment it is the text "1".
 */
export interface MerchantSettings extends PlainRecord {
  pk_i_id?: string;
  account?: string;
  name?: string;
  address?: string;
  country?: string;
  phone?: string;
  /** Address of the merchant's logo; empty: none. */
  logo?: string;
  api_code?: string;
  currency_symbol?: string;
  currency_code?: string;
  digit_format_after_decimal?: string;
  local_currency_symbol?: string;
  local_currency_name?: string;
  local_currency_code?: string;
  exchange_rate_reils?: string;
  vat_percent?: string;
  service_charge_percent?: string;
  country_code?: string;
  /** JSON text of the hours in which the phone leaves its location trail. */
  tracking_time?: string;
  /** "0" order only, "1" sale only, "2" the user chooses. */
  is_auto_place_order?: string;
  isPmEm?: string;
  /** Exactly the number 0 or 1. */
  is_price_scheme?: unknown;
  /** Loose. */
  is_outlet_discount_scheme?: unknown;
}

/** The signed-in employee's type, level, store and grants. */
export interface EmployeeProfile extends PlainRecord {
  /** The text "5" is a van seller. */
  type_id?: unknown;
  em_type_id?: unknown;
  group_id?: string;
  store_id?: string;
  ust_type?: string;
  PMS_isSale?: string;
  PMS_isDelivery?: string;
  /** JSON text of the granted modules; empty: none. */
  permission?: string;
  working_under?: string;
  /** Loosely 2: the store's money settings replace the merchant's. */
  is_working_under?: unknown;
}

/** The seller as printed on documents. */
export interface SalespersonInfo extends PlainRecord {
  name?: string;
  phone?: string;
  api_code?: string;
}

/** The store whose money settings replace the merchant's when the employee works under one. */
export interface BranchStoreInfo extends PlainRecord {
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
 * The signed-in user and all master data that the field work runs against. Members are whatever the
 * server sent for them; one that it did not send is absent. After a log-out the set is empty.
 */
export interface StoredDataSet {
  data_login?: LoginRecord;
  /** Marks the set as complete and usable. */
  success?: unknown;
  employee_info?: EmployeeProfile;
  employee_name?: string;
  merchant_info?: MerchantSettings;
  sale_info?: SalespersonInfo;
  store_info?: BranchStoreInfo;
  month?: string;
  year?: string;
  data_product?: Keyed;
  current_using_brand?: Keyed;
  data_outlet?: Keyed;
  [member: string]: unknown;
}

/** The home screen that fits the employee. */
export function homeOf({ employee_info }: StoredDataSet = {}) {
  return isVanSeller(employee_info) ? 'PosHomeScreen' : 'IndividualWorkHomeScreen';
}

/** Van sellers have a home screen and a pricing of their own. Only the text "5" marks them. */
export function isVanSeller(employee: EmployeeProfile | undefined): boolean {
  return employee?.type_id === '5' || employee?.em_type_id === '5';
}
