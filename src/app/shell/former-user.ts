import { AppState, resetAppState, type AppStateFields } from '../core/state/app-state';

/** What belongs to the user who works with the app. Everything else outlives a log-out. */
const fieldsOfUser = [
  'last_outlet_check_task',
  'your_group_id',
  'stock_list',
  'order_list',
  'survey_list',
  'posm_list',
  'promotion_list',
  'brand_material_list',
  'brand_material',
  'feedback_list',
  'r_and_o_list',
  'consignment_list',
  'consignment_list_sale',
  'consignment_list_return',
  'gratis_item_list',
  'gratis_item_list_cross_sku',
  'checkedTask',
  'outletUpdated',
  'savedOutlet',
  'checkedTaskWorkWith',
  'checkedTaskWorkReview',
  'summary_list',
  'summary_perform_work',
  'clearance_and_settlement',
  'total_saved_tasks',
  'total_new_outlets',
  'total_updated_outlets',
  'total_new_and_updated_outlet',
  'data_previous_stock_sale',
  'OutletListToCheckWorkReview',
  'dataReceivedPayment',
  'dataSavedSale',
  'dataExpenses',
  'dataDelivery',
  'checkedTaskDelivery',
  'editPO',
  'is_show_menu_report_pos',
  'is_show_menu_upload_pos',
  'is_showing_option_delivery',
] as const satisfies (keyof AppStateFields)[];

/** Leaves nothing of a user who has signed out to the next one. Timers then find no login and do nothing. */
export function forgetUser(): void {
  resetAppState(...fieldsOfUser);
  AppState.optionworkreview = '';
  AppState.dataInfo = {};
}
