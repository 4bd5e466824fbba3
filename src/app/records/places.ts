import type { LooseSwitch, NumberSwitch, WholeSwitch } from './flags';
import type { Keyed, PlainRecord, Value } from './keyed';
import type { OpenInvoice } from './open-invoice';

/** The keys of the outlet's prices and discounts: the one part with the same names in every record. */
export interface OutletSchemeKeys {
  price_scheme_group_id?: Value;
  price_scheme_code_id?: Value;
  product_discount_scheme_group?: Value;
  product_discount_scheme_code?: Value;
  outlet_discount_scheme_group?: Value;
  outlet_discount_scheme_code?: Value;
}

/** What an outlet and a route-plan task have under the same names; a purchase order puts "p_" before them. */
interface PlaceFields {
  api_code?: string;
  city?: string;
  district_name?: string;
  commune_name?: string;
  branch_name?: string;
  branch_code?: string;
  branch_address?: string;
  branch_phone?: string;
  ds_id?: string;
  ds_name?: string;
  ds_phone?: string;
  credit_term_group_id?: string;
  credit_term_id?: string;
  is_vat?: Value;
  /** On: the rate is shown, but the amount is 0. */
  is_vat_option?: LooseSwitch;
  vat_reg?: string;
  is_discount?: Value;
  is_discount_byQty?: Value;
  discount_by?: string;
  discount_amount?: string;
  discount_percent?: string;
  isServiceCharge?: Value;
}

/** What else an outlet and a route-plan task have in common. */
interface VisitedFields extends PlaceFields, OutletSchemeKeys {
  /** Its address. */
  photo?: string;
  emp_name?: string;
  emp_phone?: string;
  ps_name?: string;
  pst_name?: string;
  history?: PlainRecord;
  /** The app's own mark: exactly the number 1 once a visit is saved on the phone. */
  checked_task?: NumberSwitch;
}

/** For each unit, else in percent, else one amount for the whole line. */
export interface SkuDiscount {
  item_id?: Value;
  is_discount_byQty?: WholeSwitch;
  discount_percent?: Value;
  discount_amount?: Value;
}

export interface SkuVat {
  item_id?: Value;
  vat_percent?: Value;
}

/** A shop that the user serves, as the server sends it. An empty text, or 0 for an id, means none. */
export interface Outlet extends VisitedFields {
  pk_i_id: string;
  s_name: string;
  key_code?: string;
  /** "0" an actual outlet, "1" a POSM outlet. */
  type?: string;
  s_address?: string;
  city_id?: string;
  district_id?: string;
  commune_id?: string;
  contact_name?: string;
  contact_phone?: string;
  contact_email?: string;
  coord_lat?: string | number;
  coord_lng?: string | number;
  place_day_id?: string;
  group_id?: string;
  place_business_id?: string;
  place_geo_id?: string;
  place_range_id?: string;
  census_id?: string;
  by_from_id?: string;
  /** "1": the outlet is under a company store, "2": under a distributor's depot. */
  ust_type?: string;
  store_id?: string;
  branch_id?: string;
  branch_store_id?: string;
  domestic_trade_id?: string;
  item_promotion_group_id?: string;
  gratis_chart_id?: string;
  /** The outlet's own discount and VAT on single products, under "_" and the product's id; only van sales use them. */
  discount_sku?: Keyed<SkuDiscount>;
  vat_sku?: Keyed<SkuVat>;
  /** The visits that the server knows. */
  number_task?: number;
  /** Under "_" and the invoice's id. */
  invoice_list?: Keyed<OpenInvoice>;
}

/** The outlet in the names of the route plans. */
interface PlannedOutlet {
  p_id: string;
  p_code?: string;
  p_name: string;
  p_type?: string;
  p_address?: string;
  p_contact_name?: string;
  p_contact_phone?: string;
  p_contact_email?: string;
  p_coord_lat?: string | number;
  p_coord_lng?: string | number;
  /** The day as it is shown, not its id. */
  p_day?: string;
  p_city_id?: string;
  p_district_id?: string;
  p_commune_id?: string;
  p_census_id?: string;
  p_group_id?: string;
  p_range_id?: string;
  p_geo_id?: string;
  p_place_business_id?: string;
  p_by_from_id?: string;
  p_branch_id?: string;
  p_domestic_trade_id?: string;
  p_item_promotion_group_id?: string;
  p_gratis_chart_id?: string;
}

/** A planned visit with its outlet. */
export interface RoutePlanTask extends VisitedFields, PlannedOutlet {
  task_id: string;
  task_emp_id: string;
  date_schedule_day?: string;
  date_schedule_month?: string;
  date_schedule_year?: string;
  status_visited?: string;
  /** Exactly the number 1 when the server counts the task as done. */
  checked?: NumberSwitch;
}

/** The outlet of a purchase order. */
export interface DeliveryOutletInfo extends PlannedOutlet, Prefixed<PlaceFields>, OutletSchemeKeys {
  p_district?: string;
  p_commune?: string;
  p_s_address?: string;
}

type Prefixed<T> = { [K in keyof T & string as `p_${K}`]: T[K] };

/** A stop of the depot collection route. */
export interface DepotRouteStop {
  task_id: string;
  depo_id: string;
  depo_name: string;
  depo_code?: string;
  depo_contact_name?: string;
  depo_phone?: string;
  depo_address?: string;
  depo_lat?: string;
  depo_lng?: string;
  status_visited?: string;
  date_schedule_day?: string;
  date_schedule_month?: string;
  date_schedule_year?: string;
}

/** Both may have the same id: only its `task_id` tells a task. */
export function isTask(record: object): record is RoutePlanTask {
  return Boolean((record as { task_id?: unknown }).task_id);
}

export function outletKey(id: string): string {
  return `outlet_${id}`;
}
