/*
 * Turns a saved delivery into the fields of a server request: bare fields for an outlet, a whole
 * operation with its event name for a depot. Both copy plain values from the record, pass the
 * nested lists through texts, which makes each a JSON string, and end with what appFields takes
 * from the app state. Nothing is sent here; that is left to the caller.
 */
import { appFields, type Fields, type Operation } from '../../core/server/request';
import type { AppStateFields } from '../../core/state/app-state';
import { inBaseUnit } from '../../records/base-unit';
import type { DeliveryRecord } from '../../records/delivery';
import type { DepotDeliveryRecord } from '../../records/depot-delivery';
import { valuesOf } from '../../records/keyed';
import type { LoginRecord } from '../../records/login-record';
import type { StoredDataSet } from '../../records/stored-data-set';
import { taskLists } from '../../records/task-lists';
import type { EditedPurchaseOrder } from '../../records/visit';
import { linesOf } from '../../records/visit-work';

type App = Pick<AppStateFields, 'device' | 'version_app' | 'app_name'>;

/**
 * A delivery to an outlet as the server takes it, in the order of its fields. By its purchase order and time the
 * server knows one that comes again, because its answer was lost. An order that was edited before goes with it.
 */
export function outletDeliveryFields(
  record: DeliveryRecord,
  { account, username, password }: LoginRecord,
  { data_product }: StoredDataSet,
  edit: EditedPurchaseOrder | undefined,
  app: App,
): Fields {
  // Without an edit taskLists runs on an empty object, so the four members are taken from its
  // result either way.
  const { task_order, task_r_and_o, task_gratis, task_gratis_cross_sku } = taskLists(
    edit ?? {},
    (line) => inBaseUnit(line, data_product),
  );
  // A later spread wins over an earlier member of the same name, so appFields has the last word.
  // The credit term is sent as empty text when there is no edit, or when any step on the way to
  // its id is missing.
  return {
    merchant: account,
    username,
    password,
    order_code: record.order_code,
    datetime: record.datetime,
    invoice_id: record.inv_id,
    task_id: record.task_id,
    outlet_id: record.outlet_id,
    is_has_edit: record.is_has_edit,
    ...texts({
      list_items: linesOf(record.list_items).map((line) => inBaseUnit(line, data_product)),
      list_gratis: valuesOf(record.list_gratis).map(linesOf),
      list_redemption: linesOf(record.list_redemption).map((group) => ({
        ...group,
        list_redemption: linesOf(group.list_redemption),
      })),
      list_gratis_cross_sku: linesOf(record.list_gratis_cross_sku).map((set) => ({
        ...set,
        list_sku: linesOf(set.list_sku),
        list_gratis: linesOf(set.list_gratis),
      })),
    }),
    ...{ task_order, task_r_and_o, task_gratis, task_gratis_cross_sku },
    credit_term_id: edit?.po_amount_info?.credit_term_fee?.id ?? '',
    ...appFields(app),
  };
}

/** A delivery to a depot goes as it is stored. */
export function depotDelivery(record: DepotDeliveryRecord, app: App): Operation {
  // Unlike those of an outlet, these lists skip linesOf and inBaseUnit, so keys and units stay as
  // stored.
  const { datetime, idCheckTask, inv_id, is_depo } = record;
  const { list_gratis, list_gratis_cross_sku, list_items } = record;
  return {
    event_post: 'api_postdata_po_deliver_to_depo',
    fields: {
      ...{ datetime, idCheckTask, inv_id, is_depo },
      ...texts({ list_gratis, list_gratis_cross_sku, list_items }),
      depo_id: record.outlet_info.id,
      ...appFields(app),
    },
  };
}

/**
 * An empty list under list_items becomes the text '[]'. An undefined value stays undefined,
 * because JSON.stringify gives no text for it.
 */
function texts(members: Record<string, object>): Fields {
  return Object.fromEntries(
    Object.entries(members).map(([name, value]) => [name, JSON.stringify(value)]),
  );
}
