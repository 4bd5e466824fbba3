import type { ScannerOptions } from '../../platform/scanner';
import type { DailySkuSummary } from '../../records/daily-summary';
import type { DeliveredGoods, DeliveryDataSet } from '../../records/delivery';
import type { EmployeePermissions } from '../../records/employee-permissions';
import type { Empty, Keyed, PlainRecord, SavedRecord } from '../../records/keyed';
import type { DownlineEmployee, LoginRecord } from '../../records/login-record';
import type {
  CurrentStockEntry,
  OutletStockSaleHistory,
  SafeStockEntry,
} from '../../records/outlet-stock-history';
import type { NewOutletRecord } from '../../records/new-outlet';
import type { ReviewOutletBundle } from '../../records/outlet-to-review';
import type { Outlet } from '../../records/places';
import type { StoredDataSet } from '../../records/stored-data-set';
import type { UpdatedOutletRecord } from '../../records/updated-outlet';
import type { CrossSkuFreeGoodsEntry, FreeGoodsEntry, OrderEntry } from '../../records/visit-order';
import type { MaterialCheck, VisitSections } from '../../records/visit';
import type { OpenCreditNote } from '../../records/visit-lookups';
import type { WorkWithRecord } from '../../records/work-with-rating';
import type { LanguageCode } from '../labels/language-service';
import type { DeviceDescription } from '../text/device-info';
import type { DownloadFilter, SaleRevenueReportFilter, TaskSummaryReportFilter } from './hand-over';
import type { StoredWork } from './stored-work';

/**
 * The one state that all screens share: plain data, read and assigned directly. No template reads it:
 * a screen builds its signals from it (see `viewOf`). What must outlive the app goes to the store in
 * the same step as the change (see `Store`).
 */
export interface AppStateFields {
  /** Settings of the installation; see `installation.ts`. */
  domain: string;
  s_token: string;
  urlTileLayerMap: string;
  copy_right: string;

  readonly api_version: 3;
  readonly version_app: string;
  readonly version_app_number: string;
  readonly version_api: string;
  readonly app_name: string;
  readonly basePathIconBtnEvent: string;
  /** Colours of the initial-letter circles: row n takes entry n modulo 8. */
  readonly list_color: readonly string[];
  /** Colours of the SKU-group buttons: the groups take entries 1 to 6 in turn. */
  readonly list_color_sku_group: readonly string[];
  /** Milliseconds, as a text. */
  readonly max_duration_record_voice: string;
  readonly msg_unable_to_get_location: string;
  readonly message_no_internet_connection: string;

  dataInfo?: StoredDataSet;
  data_login?: LoginRecord;
  your_group_id: string;
  /** "1" while a supervisor works in review mode. */
  optionworkreview?: string;
  dataLanguage: { using?: LanguageCode };
  emp_permission: EmployeePermissions;
  device: DeviceDescription;
  device_id?: string;
  statusLocationService: LocationServiceStatus;

  /** The visit in progress, section by section: see `VisitSections`. */
  stock_list: VisitSections['stock'];
  /** Under "pro_" and the product's id. */
  order_list: Keyed<OrderEntry>;
  survey_list: VisitSections['survey'];
  promotion_list: VisitSections['promotion'];
  posm_list: VisitSections['posm'];
  brand_material_list: VisitSections['brand_audit_material'];
  /** The checks of the brand whose audit is open, under "brand_", its id, "_material_" and the material's id. */
  brand_material: Keyed<MaterialCheck | Empty>;
  feedback_list: VisitSections['feedback'];
  r_and_o_list: VisitSections['r_and_o'];
  consignment_list: VisitSections['consignment'];
  consignment_list_sale: VisitSections['sale_consignment'];
  consignment_list_return: VisitSections['return_consignment'];
  /** Free goods under "_" and the product's id, and those of a set of products under "_m" and the set's id. */
  gratis_item_list: Keyed<FreeGoodsEntry>;
  gratis_item_list_cross_sku: Keyed<CrossSkuFreeGoodsEntry>;
  /** A product's own free goods, set aside while those of a set replace them. */
  gratis_item_list_before_cross_sku: Keyed<FreeGoodsEntry>;
  /** Of this visit and this outlet, under "_" and the product's id. */
  current_stock: Keyed<CurrentStockEntry>;
  safeStockLevel: Keyed<SafeStockEntry>;
  /** Under "_" and the outlet's id. */
  data_previous_stock_sale: Keyed<OutletStockSaleHistory>;
  check_in_id: string;
  last_id_checkedTask: string;
  status_sale_order?: string;
  is_order_choose?: string;
  temp_credit_note: { list_items?: Keyed<OpenCreditNote> };

  /** The delivery in progress: see `DeliveryInProgress`. */
  list_items: DeliveredGoods['list_items'];
  list_gratis: DeliveredGoods['list_gratis'];
  list_redemption: DeliveredGoods['list_redemption'];
  list_gratis_cross_sku: DeliveredGoods['list_gratis_cross_sku'];
  /** The `idCheckTask` of the saved delivery that is changed. */
  id_saved_task_update: number | '';
  /** The code of the purchase order that was scanned last; it needs no second scan. */
  last_qr_code: string;
  dataDelivery: DeliveryDataSet;

  checkedTask: Keyed<SavedRecord>;
  checkedTaskWorkWith: Keyed<WorkWithRecord>;
  checkedTaskWorkReview: Keyed<SavedRecord>;
  checkedTaskDelivery: Keyed<SavedRecord>;
  dataSavedSale: Keyed<SavedRecord>;
  dataReceivedPayment: Keyed<SavedRecord>;
  dataExpenses: Keyed<SavedRecord>;
  savedOutlet: Keyed<NewOutletRecord>;
  outletUpdated: Keyed<UpdatedOutletRecord>;
  editPO: Keyed;
  /** Under "_" and the day as DDMMYYYY. */
  summary_list: Keyed<DailySkuSummary>;
  /** Under "_" and the outlet's id. */
  OutletListToCheckWorkReview: Keyed<ReviewOutletBundle>;
  clearance_and_settlement: PlainRecord;
  /** As it was when the app went to the back: see `UnfinishedWork`. */
  unfinishedWork: Keyed<StoredWork>;

  total_saved_tasks: number;
  total_new_outlets: number;
  total_updated_outlets: number;
  summary_perform_work: Partial<PendingWorkCounts>;
  /** Outlets uploaded since the last outlet download. */
  total_new_and_updated_outlet: number;
  is_accept_credit_note: number;
  is_show_menu_report_pos: number;
  is_show_menu_upload_pos: number;
  isClickButtonMainUpload: number;
  is_showing_option_delivery: number;
  isRouteByOutletDetail: number;
  id_videos_downloaded: string;

  outlet_info: Outlet | Empty;
  /** The employee whose route plan is shown; without members the user. */
  temp_emp: Partial<DownlineEmployee>;
  filter: { filterData?: DownloadFilter };
  last_outlet_check_task: string;
  /** Without members: no filter. */
  filterSearchAnalyticSaleRevenue: SaleRevenueReportFilter | Empty;
  filterSearchReportPerformTaskSummary: TaskSummaryReportFilter | Empty;

  /** No photo depends on it: `PhotoCapture` asks the camera for the same each time. */
  option_take_photo: PlainRecord;
  optionScanBarcode: ScannerOptions;
  option_get_lat_long: { timeout: number; enableHighAccuracy: boolean };
}

/** The unsent records that the home shows on its badges. */
export interface PendingWorkCounts {
  total_saved_tasks: number;
  total_new_outlets: number;
  total_updated_outlets: number;
}

/** The outcome of the location-settings check; empty while none is settled. */
export interface LocationServiceStatus {
  state?: boolean;
  /** 0: the authorisation was just requested; 1: a setting is off; 2: a question failed. */
  error?: 0 | 1 | 2;
  step_error?: 'check_location_turn_on' | 'check_location_method' | 'check_wifi';
  title?: string;
  message?: string;
  button?: string;
  isGoTo?: 'location_setting' | 'wifi_setting' | 'app_setting';
}

export function initialAppState(): AppStateFields {
  return {
    domain: '/',
    s_token: '',
    urlTileLayerMap: '',
    copy_right: '',

    api_version: 3,
    version_app: 'v 2.5.9',
    version_app_number: '259',
    version_api: 'v_5',
    app_name: 'Velmora KQ',
    basePathIconBtnEvent: 'assets/icon/full_color/',
    list_color: ['16A085', '1ABC9C', '27AE60', '2ECC71', '7F8C8D', '95A5A6', 'BDC3C7', 'ECF0F1'],
    list_color_sku_group: ['BDC3C7', '95A5A6', '7F8C8D', '2ECC71', '27AE60', '1ABC9C', '16A085'],
    max_duration_record_voice: '60000',
    msg_unable_to_get_location:
      'Unable to get location.<br/><b>Please Enabled Location or check your internet connection' +
      '\u200b and set Mode location to "High accuracy".</b>',
    message_no_internet_connection:
      'Sorry, unable to proceed. Please check your internet connection.',

    your_group_id: '',
    dataLanguage: {},
    emp_permission: {},
    device: {},
    statusLocationService: {},

    stock_list: {},
    order_list: {},
    survey_list: {},
    promotion_list: {},
    posm_list: {},
    brand_material_list: {},
    brand_material: {},
    feedback_list: {},
    r_and_o_list: {},
    consignment_list: {},
    consignment_list_sale: {},
    consignment_list_return: {},
    gratis_item_list: {},
    gratis_item_list_cross_sku: {},
    gratis_item_list_before_cross_sku: {},
    current_stock: {},
    safeStockLevel: {},
    data_previous_stock_sale: {},
    check_in_id: '',
    last_id_checkedTask: '',
    temp_credit_note: {},

    list_items: {},
    list_gratis: {},
    list_redemption: {},
    list_gratis_cross_sku: {},
    id_saved_task_update: '',
    last_qr_code: '',
    dataDelivery: {},

    checkedTask: {},
    checkedTaskWorkWith: {},
    checkedTaskWorkReview: {},
    checkedTaskDelivery: {},
    dataSavedSale: {},
    dataReceivedPayment: {},
    dataExpenses: {},
    savedOutlet: {},
    outletUpdated: {},
    editPO: {},
    summary_list: {},
    OutletListToCheckWorkReview: {},
    clearance_and_settlement: {},
    unfinishedWork: {},

    total_saved_tasks: 0,
    total_new_outlets: 0,
    total_updated_outlets: 0,
    summary_perform_work: {},
    total_new_and_updated_outlet: 0,
    is_accept_credit_note: 0,
    is_show_menu_report_pos: 0,
    is_show_menu_upload_pos: 0,
    isClickButtonMainUpload: 0,
    is_showing_option_delivery: 0,
    isRouteByOutletDetail: 0,
    id_videos_downloaded: '',

    outlet_info: {},
    temp_emp: {},
    filter: {},
    last_outlet_check_task: '',
    filterSearchAnalyticSaleRevenue: {},
    filterSearchReportPerformTaskSummary: {},

    option_take_photo: {
      saveToPhotoAlbum: false,
      correctOrientation: true,
      cameraDirection: 'back',
    },
    optionScanBarcode: {
      orientation: 'portrait',
      showTorchButton: true,
      showFlipCameraButton: false,
      resultDisplayDuration: 100,
      prompt: 'Scanning',
    },
    option_get_lat_long: { timeout: 10000, enableHighAccuracy: false },
  };
}

export const AppState: AppStateFields = initialAppState();

/** Puts fields back to their defaults; without names every field, as at the start of the app. */
export function resetAppState(...fields: (keyof AppStateFields)[]): void {
  const initial = initialAppState();
  const all = [...Object.keys(AppState), ...Object.keys(initial)] as (keyof AppStateFields)[];
  const names = fields.length ? fields : all;
  for (const name of names) {
    if (name in initial) Object.assign(AppState, { [name]: initial[name] });
    else delete (AppState as Partial<AppStateFields>)[name];
  }
}
