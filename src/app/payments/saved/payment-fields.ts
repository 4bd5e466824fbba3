import type { UnsentFile } from '../../core/media/unsent-files';
import { appFields, type Operation } from '../../core/server/request';
import type { AppStateFields } from '../../core/state/app-state';
import { isDepotCollection, type DepotCollection } from '../../records/depot-collection';
import { valuesOf } from '../../records/keyed';
import type { ReceivedPayment } from '../../records/received-payment';
import type { SavedPayment } from './payment-rows';

type App = Pick<AppStateFields, 'version_app_number' | 'version_app' | 'app_name' | 'device'>;

/** By its code and time the server knows a payment that comes again, because its answer was lost. */
export function paymentOperation(payment: SavedPayment, app: App): Operation {
  return isDepotCollection(payment) ? collection(payment, app) : outletPayment(payment, app);
}

function outletPayment(payment: ReceivedPayment, app: App): Operation {
  return {
    event_post: 'post_pos_receive_payment',
    fields: {
      version: app.version_app_number,
      invoice_id: payment.invoice_id,
      invoice_code: payment.invoice_code,
      receipt_code: payment.inv_code,
      place_id: (payment.outlet_info as { pk_i_id?: string }).pk_i_id ?? '',
      date_time: payment.dateTime,
      payment_method: payment.id_payment_method,
      type_received_id: payment.type_received_id,
      amount_receive: payment.amount_receive,
      payment_method_multiple: JSON.stringify(valuesOf(payment.payment_method)),
      ...appFields(app),
    },
  };
}

function collection(payment: DepotCollection, app: App): Operation {
  const { depo_id, depo_lat = '', depo_lng = '' } = payment.outlet_info;
  return {
    event_post: 'api_postdata_receive_payment_depo',
    fields: {
      version: app.version_app_number,
      ...appFields(app),
      date_end: payment.dateTime,
      date_start: payment.dateTime_start,
      currentLat: payment.currentLat,
      currentLng: payment.currentLng,
      task_id: payment.task_id,
      amount_receive: payment.amount_receive,
      inv_code: payment.inv_code,
      store_id: depo_id,
      depo_lat,
      depo_lng,
      invCollected: JSON.stringify(payment.invCollected),
    },
  };
}

/** The photos that belong to the invoices of a collection. */
export function paymentPhotos(payment: SavedPayment): UnsentFile[] {
  if (!isDepotCollection(payment)) return [];
  const { task_id, outlet_info, invCollected } = payment;
  return valuesOf(invCollected).flatMap(({ invoice_id: inv_id, list_photo }) =>
    list_photo.map(({ path, name }, index) => ({
      event: 'upload_photo_collect_payment_depo_offline',
      folder: path,
      name,
      fields: { inv_id, task_id, index, store_id: outlet_info.depo_id },
      kind: 'photo',
    })),
  );
}

/** What stays of a payment that was sent: a photo that it still names would never leave the phone. */
export function withoutPhotos(payment: SavedPayment): SavedPayment {
  if (!isDepotCollection(payment)) return payment;
  const invCollected = Object.fromEntries(
    Object.entries(payment.invCollected).map(([key, paid]) => [key, { ...paid, list_photo: [] }]),
  );
  return { ...payment, invCollected };
}
