import type { LooseSwitch, NumberSwitch, TextSwitch, WholeSwitch } from './flags';

/**
 * The merchant's identity, money settings and feature switches. The type of a switch tells the form in which
 * the server sends it, and with it the test that reads it: see flags.ts.
 */
export interface MerchantSettings {
  pk_i_id?: string;
  account?: string;
  name?: string;
  address?: string;
  country?: string;
  phone?: string;
  /** Address of the merchant's logo; empty: none. */
  logo?: string;
  /** The merchant's code in the sister system; credit notes are matched by such codes. */
  api_code?: string;

  currency_symbol?: string;
  currency_code?: string;
  /** A whole number; absent or empty: 2. */
  digit_format_after_decimal?: string;
  /** The currency in which a converted total is shown as well. */
  local_currency_symbol?: string;
  local_currency_name?: string;
  local_currency_code?: string;
  /** From the main currency to the local one; empty: no converted total. */
  exchange_rate_reils?: string;
  /** Empty: no VAT. */
  vat_percent?: string;
  service_charge_percent?: string;

  /** The country on which maps open. */
  country_code?: string;
  /** JSON text of the hours in which the phone leaves its location trail. */
  tracking_time?: string;

  /** What a visit takes: "0" orders, "1" sales, "2" what the user chooses. */
  is_auto_place_order?: string;
  /** Payments, deliveries and the choice of sale or order follow the rights of each employee. */
  isPmEm?: TextSwitch;
  /** Prices come from the outlet's schemes (the number 1) or from its domestic trade (the number 0). */
  is_price_scheme?: NumberSwitch;
  /** The invoice discount comes from the outlet's scheme, not from the outlet itself. */
  is_outlet_discount_scheme?: LooseSwitch;
  /** A price may be typed. */
  is_edit_price_order?: TextSwitch;

  check_stock_photo_require?: TextSwitch;
  /** "0": each counted product needs its own photo; "1": one does for the whole visit; else none is needed. */
  isOnlyOnePhotoStock?: string;
  take_photo_required_sale?: WholeSwitch;
  take_photo_required_order?: WholeSwitch;
  take_photo_required_pos?: WholeSwitch;

  /** The domestic trade may be changed. */
  allow_update_dt_during_sale?: WholeSwitch;
  allow_update_dt_during_order?: WholeSwitch;
  allow_update_dt_during_delivery?: WholeSwitch;
  allow_update_dt_during_pos?: WholeSwitch;
  /** The credit term may be changed. */
  allow_update_ct_during_sale?: WholeSwitch;
  allow_update_ct_during_order?: WholeSwitch;
  allow_update_ct_during_delivery?: WholeSwitch;
  allow_update_ct_during_pos?: WholeSwitch;
  /** An earlier date may be chosen. */
  allow_post_back_date_during_sale?: WholeSwitch;
  allow_post_back_date_during_order?: WholeSwitch;
  allow_post_back_date_during_pos?: WholeSwitch;
  /** Sales and orders need the reference of an invoice. */
  require_invoice_ref_during_sale?: NumberSwitch;

  /** A visit may record the consumer to whom something was sold. */
  is_has_ba?: WholeSwitch;
  /** A visit must record the consumer. */
  ba_sale_in_outlet_need_consumer_info?: WholeSwitch;
  ba_required_consumer_phone?: LooseSwitch;
  /** Hides the consumer when a visit is finished. */
  ba_gcwt_sale?: WholeSwitch;

  /** A check-in needs a photo of the shop sign. Deliveries take the number 1 for on as well. */
  isRequiredImageCheckIn?: string | number;
  /** An outlet without coordinates gets those of the check-in, without a way round it. */
  is_requiredPlaceLatLng?: TextSwitch;
  /** Check-ins and reports of closed shops need the phone's position. */
  is_required_lat_lng?: TextSwitch;
  /** Refuses a check-in without the needed position, which is otherwise only recorded as such. */
  isDisableAbuseFunction?: TextSwitch;
  /** New coordinates of an outlet are chosen on a map. */
  isShowMapDuringUpdateOutlet?: LooseSwitch;

  allow_sale_rep_create_outlet?: WholeSwitch;
  allow_sale_rep_update_outlet?: WholeSwitch;
  /** The forms of an outlet offer its schemes. */
  is_allow_update_offer_scheme?: NumberSwitch;
  is_allow_update_price_scheme?: NumberSwitch;
  is_allow_update_outlet_discount_scheme?: LooseSwitch;
  is_allow_update_product_discount_scheme?: LooseSwitch;

  /** Who sells or delivers sees the stock of the van. */
  isStockDirectSale?: TextSwitch;
  /** A payment must name its invoice. */
  instant_receive_payment_by_invoice?: LooseSwitch;
  /** Which customers a van seller may download. */
  isDownloadOutletPOSByBranch?: WholeSwitch;
  isDownloadOutletPOSByDistance?: WholeSwitch;
  /** The scanner opens again after each product. */
  allow_auto_scan_sku_code_pos?: WholeSwitch;
}
