import { appFields, credentialFields, type Fields } from '../../core/server/request';
import type { AppStateFields } from '../../core/state/app-state';
import type { LoginRecord } from '../../records/login-record';
import type { PosSaleRecord } from '../../records/pos-sale';
import { taskLists } from '../../records/task-lists';

type App = Pick<AppStateFields, 'version_app_number' | 'version_app' | 'app_name' | 'device'>;

/**
 * A van sale as the server takes it, in the order of its fields. By its codes, which a correction keeps, the server
 * knows a sale that comes again, because its answer was lost.
 */
export function saleFields(record: PosSaleRecord, login: LoginRecord, app: App): Fields {
  const {
    task_consignment: _,
    task_consignment_sale: _sold,
    task_consignment_return: _back,
    ...lists
  } = taskLists(record);
  return {
    action: 'access',
    event_post: 'submit_place_save_json_offline',
    version: app.version_app_number,
    ...credentialFields(login),
    is_pos: 1,
    is_sale: 1,
    place_id: record.id_outlet,
    order_code: record.order_code,
    task_id: record.task_id,
    coord_lat: textOf(record.coord_lat),
    coord_lng: textOf(record.coord_lng),
    place_lat: textOf(record.place_lat),
    place_lng: textOf(record.place_lng),
    date_time: record.dateTime_finish_task,
    code_transaction: record.code_transaction,
    date_check_in_app: record.dateTime_start_task,
    inv_code: record.inv_code,
    check_in_id: record.check_in_id,
    ...lists,
    ...appFields(app),
    credit_term_id: record.po_amount_info.credit_term_fee.id,
    post_date_back: record.post_date_back,
  };
}

/** The phone, or the customer, may have had no position. */
function textOf(position: unknown): string {
  return String(position ?? '');
}
