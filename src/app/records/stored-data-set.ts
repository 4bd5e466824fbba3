import {
  hasVanSellerProfile,
  type BranchStoreInfo,
  type EmployeeProfile,
  type SalespersonInfo,
} from './employee-profile';
import type { Keyed } from './keyed';
import type { LoginRecord } from './login-record';
import type {
  BranchStore,
  Choice,
  City,
  CodedChoice,
  Commune,
  ConsumerBrand,
  ConsumerGroup,
  CreditTermGroup,
  DepotBranch,
  District,
  OutletRank,
  OutletSet,
  OwnBranch,
  SchemeCode,
} from './lookups';
import type { MerchantSettings } from './merchant-settings';
import type { DepotRouteStop, Outlet, RoutePlanTask } from './places';
import type { PrinterConfig } from './printer-config';
import type {
  CrossSkuDiscountScheme,
  CrossSkuOfferScheme,
  CrossSkuPriceScheme,
  DomesticTradeCrossSkuPrice,
  OfferScheme,
  OutletDiscountScheme,
  PriceScheme,
  Product,
  ProductDiscountScheme,
  SchemeGroups,
} from './schemes';
import type { DownloadedVideo } from './training-video';
import type { CreditNote, VanStock } from './van-stock';
import type {
  AuditBrand,
  BrandMaterials,
  ConsignedStock,
  ReturnableProduct,
} from './visit-lookups';

/**
 * The signed-in user and all master data that the field work runs against. Members are whatever the
 * server sent for them; one that it did not send is absent. After a log-out the set is empty.
 *
 * Entries are under "_" and their id where the member names no other prefix.
 */
export interface StoredDataSet {
  data_login?: LoginRecord;
  /** Marks the set as complete and usable. */
  success?: boolean | number;

  employee_info?: EmployeeProfile;
  employee_name?: string;
  merchant_info?: MerchantSettings;
  sale_info?: SalespersonInfo;
  store_info?: BranchStoreInfo;
  emp_depo?: OwnBranch;
  emp_branch?: OwnBranch;

  /** The month and year of the retention rate. */
  month?: string;
  year?: string;
  /** A text whose last three characters are not shown. */
  data_place_retention?: { retention_rate?: string };

  /** "outlet_": the outlets of the last download, and the visit day that it was for, or "all". */
  data_outlet?: Keyed<Outlet>;
  outlet_day_id?: string;
  mytask_list?: Keyed<RoutePlanTask>;
  /** The route plans of the employees below, under "_" and the employee's id. */
  downline_task_list?: Keyed<DownlinePlan>;
  routePlanReceivePaymentDepo?: Keyed<DepotRouteStop>;

  /** All visit days, and those that have outlets. */
  outlet_day_full?: Keyed<CodedChoice>;
  outlet_day?: Keyed<CodedChoice>;
  /** "biz_" */
  outlet_business?: Keyed<CodedChoice>;
  /** "group_" */
  outlet_group?: Keyed<OutletSet>;
  /** "geo_" */
  outlet_geo?: Keyed<OutletSet>;
  /** "rank_" */
  outlet_rank?: Keyed<OutletRank>;
  /** Where an outlet buys from. */
  data_buy_from?: Keyed<Choice>;
  /** What an outlet is under: "1" a store of the company, "2" a distributor's depot. */
  type_under?: Keyed<Choice>;
  store?: Keyed<BranchStore>;
  data_branch?: Keyed<DepotBranch>;
  data_city?: Keyed<City>;
  data_district?: Keyed<District>;
  data_commune?: Keyed<Commune>;
  /** Channels, and the segments above them. */
  PlaceSegment?: Keyed<CodedChoice>;
  PlaceSegmentTop?: Keyed<CodedChoice>;

  /** "pro_": the products. The second member is the same collection. */
  data_product?: Keyed<Product>;
  current_using_brand?: Keyed<Product>;
  sku_group?: Keyed<Choice>;
  domestic_trade?: Keyed<CodedChoice>;
  credit_term?: Keyed<CreditTermGroup>;
  payment_method?: Keyed<Choice>;
  expenses_group?: Keyed<CodedChoice>;

  /** "brand_" */
  data_brand_audit?: Keyed<AuditBrand>;
  /** "brand_audit_" */
  data_brand_materail?: Keyed<BrandMaterials>;
  /** How visible a material is. */
  visibleLevel?: Keyed<CodedChoice>;
  feedback?: Keyed<CodedChoice>;
  R_and_O?: Keyed<ReturnableProduct>;
  /** Under "_" and the outlet's id. */
  list_consignment?: Keyed<ConsignedStock>;
  age_rank?: Keyed<Choice>;
  consumer_segmentation?: Keyed<ConsumerGroup>;
  current_smoking_brand?: Keyed<ConsumerBrand>;

  price_scheme_group?: Keyed<CodedChoice>;
  price_scheme_code?: Keyed<SchemeCode>;
  list_price_scheme?: SchemeGroups<PriceScheme>;
  list_price_scheme_cross_sku?: SchemeGroups<CrossSkuPriceScheme>;
  /** Prices of product sets by domestic trade. */
  data_price_scheme_cross_sku?: Keyed<DomesticTradeCrossSkuPrice>;
  gratis_group?: Keyed<CodedChoice>;
  gratis_chart?: Keyed<SchemeCode>;
  gratis_promotion_item?: SchemeGroups<OfferScheme>;
  gratis_promotion_cross_sku?: SchemeGroups<CrossSkuOfferScheme>;
  list_product_discount_scheme_group?: Keyed<CodedChoice>;
  list_product_discount_scheme_code?: Keyed<SchemeCode>;
  list_product_discount_scheme?: SchemeGroups<ProductDiscountScheme>;
  list_product_discount_scheme_cross?: SchemeGroups<CrossSkuDiscountScheme>;
  list_outlet_discount_scheme_group?: Keyed<CodedChoice>;
  list_outlet_discount_scheme_code?: Keyed<SchemeCode>;
  list_outlet_discount_scheme?: SchemeGroups<OutletDiscountScheme>;

  stock_inventory?: VanStock;
  pending_credit_note?: Keyed<CreditNote>;
  videos_list?: Keyed<DownloadedVideo>;
  modal_printer_star?: Keyed<Choice>;
  /** Kept under a key of its own, which outlives a log-out. */
  config_printer?: PrinterConfig;

  /** Kept as they came; no screen reads them. */
  day?: unknown;
  num_month?: unknown;
  message?: unknown;
  data_place_group?: unknown;
  user_cash_register?: unknown;
}

export type DataSetMember = keyof StoredDataSet;

/** The tasks under "_" and their id. */
export interface DownlinePlan {
  list_task: Keyed<RoutePlanTask>;
}

/** The home screen that fits the employee. */
export function homeOf({ employee_info }: StoredDataSet = {}) {
  return hasVanSellerProfile(employee_info) ? 'PosHomeScreen' : 'IndividualWorkHomeScreen';
}
