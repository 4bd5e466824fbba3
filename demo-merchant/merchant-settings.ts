import { ACCOUNT } from './employees.ts';
import { PICTURE_HOST } from './pictures-address.ts';

/**
 * The merchant's record. Each switch has the form that the server gives it: some are texts, some
 * numbers, and readers tell the two apart.
 */
export const MERCHANT_SETTINGS = {
  pk_i_id: '77',
  account: ACCOUNT,
  name: 'Mekong Sunrise Distribution',
  address: '128 Street 271, Stueng Mean Chey, Phnom Penh',
  country: 'Cambodia',
  phone: '023000100',
  logo: `${PICTURE_HOST}/logo.png`,
  api_code: 'TX77',
  currency_symbol: '$',
  currency_code: 'USD',
  digit_format_after_decimal: '2',
  local_currency_symbol: '៛',
  local_currency_name: 'Riel',
  local_currency_code: 'KHR',
  exchange_rate_reils: '4100',
  vat_percent: '10',
  service_charge_percent: '5',
  country_code: 'KH',
  tracking_time: JSON.stringify({
    start: '07:00:00',
    end: '18:00:00',
    weekday: { _1: '1', _2: '1', _3: '1', _4: '1', _5: '1', _6: '1', _7: '1' },
  }),

  is_auto_place_order: '2',
  isPmEm: '1',
  is_price_scheme: 0,
  is_outlet_discount_scheme: '1',
  is_edit_price_order: '0',
  check_stock_photo_require: '0',
  isOnlyOnePhotoStock: '1',
  take_photo_required_sale: '0',
  take_photo_required_order: '0',
  take_photo_required_pos: '0',

  allow_update_dt_during_sale: '1',
  allow_update_dt_during_order: '1',
  allow_update_dt_during_delivery: '0',
  allow_update_dt_during_pos: '1',
  allow_update_ct_during_sale: '1',
  allow_update_ct_during_order: '1',
  allow_update_ct_during_delivery: '0',
  allow_update_ct_during_pos: '1',
  allow_post_back_date_during_sale: '0',
  allow_post_back_date_during_order: '1',
  allow_post_back_date_during_pos: '1',

  is_has_ba: '1',
  ba_sale_in_outlet_need_consumer_info: '0',
  ba_required_consumer_phone: 0,
  ba_gcwt_sale: '0',

  isRequiredImageCheckIn: '0',
  is_requiredPlaceLatLng: '0',
  is_required_lat_lng: '1',
  isDisableAbuseFunction: '0',
  isShowMapDuringUpdateOutlet: '1',
  allow_sale_rep_create_outlet: '1',
  allow_sale_rep_update_outlet: '1',

  isStockDirectSale: '1',
  instant_receive_payment_by_invoice: '0',
  require_invoice_ref_during_sale: 0,
  isDownloadOutletPOSByBranch: '1',
  isDownloadOutletPOSByDistance: '1',
  allow_auto_scan_sku_code_pos: '0',
  is_allow_update_offer_scheme: 1,
  is_allow_update_price_scheme: 1,
  is_allow_update_outlet_discount_scheme: '1',
  is_allow_update_product_discount_scheme: '1',
};

export type MerchantSettings = typeof MERCHANT_SETTINGS;

/** Settings to try out in place of the usual ones; a number stays a number, a text a text. */
export type SettingChanges = Partial<Record<keyof MerchantSettings, string | number>>;
