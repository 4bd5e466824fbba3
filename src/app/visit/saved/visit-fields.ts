import { appFields, credentialFields, type Fields } from '../../core/server/request';
import type { AppStateFields } from '../../core/state/app-state';
import { inBaseUnitAtItemPrice } from '../../records/base-unit';
import { hasMembers } from '../../records/keyed';
import type { LoginRecord } from '../../records/login-record';
import type { StoredDataSet } from '../../records/stored-data-set';
import { taskLists } from '../../records/task-lists';
import type { VisitRecord } from '../../records/visit';

type App = Pick<
  AppStateFields,
  'version_api' | 'version_app_number' | 'version_app' | 'app_name' | 'device'
>;

/**
 * A saved visit as the server takes it, in the order of its fields. The codes and times are those of the record:
 * by them the server knows a visit that comes again, because its answer was lost.
 */
export function visitFields(
  record: VisitRecord,
  login: LoginRecord,
  { data_product }: StoredDataSet,
  app: App,
): Fields {
  const { po_amount_info, invoice_ref } = record;
  return {
    action: 'access',
    version_api: app.version_api,
    event_post: 'api_postdata_upload_task',
    check_in_by: record.task_id ? 'task' : 'outlet',
    version: app.version_app_number,
    ...credentialFields(login),
    place_id: record.id_outlet,
    is_sale: textOf(record.is_sale),
    order_code: textOf(record.order_code),
    task_id: textOf(record.task_id),
    coord_lat: textOf(record.coord_lat),
    coord_lng: textOf(record.coord_lng),
    place_lat: textOf(record.place_lat),
    place_lng: textOf(record.place_lng),
    date_check_in_app: record.dateTime_start_task,
    date_time: record.dateTime_finish_task,
    code_transaction: textOf(record.code_transaction),
    inv_code: textOf(record.inv_code),
    check_in_id: textOf(record.check_in_id),
    ...taskLists(record, (line) => inBaseUnitAtItemPrice(line, data_product)),
    ...appFields(app),
    credit_term_id: textOf(po_amount_info?.credit_term_fee.id),
    post_date_back: textOf(record.post_date_back),
    ...(invoice_ref && { invoice_ref }),
    ...(hasMembers(po_amount_info) && { po_amount_info: JSON.stringify(po_amount_info) }),
    consumer_info: JSON.stringify(record.consumer_info ?? {}),
  };
}

/** Reports of closed shops and van sales lack some members. */
function textOf(value: unknown): string {
  return String(value ?? '');
}
