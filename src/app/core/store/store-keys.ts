import type { AppStateFields } from '../state/app-state';

/** The key under which each field of the state is stored. Callers name the field, never the key. */
export const keyOfField = {
  dataInfo: 'data_get_from_server',
  dataLanguage: 'dataLanguage',
  checkedTask: 'dataCheckTask',
  dataReceivedPayment: 'dataReceivedPayment',
  checkedTaskDelivery: 'dataCheckTaskDelivery',
  dataDelivery: 'dataDelivery',
  checkedTaskWorkReview: 'datacheckedTaskWorkReview',
  checkedTaskWorkWith: 'datacheckedTaskWorkWith',
  dataSavedSale: 'dataSavedSale',
  dataExpenses: 'dataExpenses',
  savedOutlet: 'dataSavedOutlet',
  outletUpdated: 'dataOutletUpdated',
  editPO: 'data_editPO',
  summary_list: 'dataSummary',
  OutletListToCheckWorkReview: 'OutletListToCheckWorkReview',
  data_previous_stock_sale: 'data_previous_stock_sale',
  total_new_and_updated_outlet: 'dataTotalNewAndUpdatedOutlets',
  summary_perform_work: 'dataSummaryPerformWork',
  clearance_and_settlement: 'dataClearanceAndSettlement',
  unfinishedWork: 'dataUnfinishedWork',
} as const satisfies Partial<Record<keyof AppStateFields, string>>;

export type StoredField = keyof typeof keyOfField;

/** Keys that mirror no field of the state. */
export type KeyWithoutField =
  'data_consignment_checked' | 'dataUnsentFiles' | 'data_config_printer' | 'is_optionworkwith';

export type StoreKey = (typeof keyOfField)[StoredField] | KeyWithoutField;

export const dataSetKey = keyOfField.dataInfo;

/** What outlives a log-out: the language, the printer set-up and the work-with marker. */
const keptAtLogOut: readonly StoreKey[] = [
  'dataLanguage',
  'data_config_printer',
  'is_optionworkwith',
];

export const allKeys: readonly StoreKey[] = [
  ...Object.values(keyOfField),
  'data_consignment_checked',
  'dataUnsentFiles',
  'data_config_printer',
  'is_optionworkwith',
];

export const keysRemovedAtLogOut = allKeys.filter((key) => !keptAtLogOut.includes(key));
