import { inject, Injectable } from '@angular/core';

import { RecordQueues } from '../../core/media/record-queues';
import type { UnsentFile } from '../../core/media/unsent-files';
import { encodeFields, serverAddresses } from '../../core/server/request';
import { noConnectionInEnglish, refusalLines, withStatus } from '../../core/server/server-calls';
import { AppState } from '../../core/state/app-state';
import { login } from '../../core/state/login';
import type { AnyDeliveryRecord, DeliveryRecord } from '../../records/delivery';
import type { Value } from '../../records/keyed';
import type { EditedPurchaseOrder } from '../../records/visit';
import { depotDelivery, outletDeliveryFields } from './delivery-fields';

const reactions = {
  noConnection: noConnectionInEnglish,
  failure: withStatus('Sorry, unable to Upload. Please check your internet connection.'),
};

/** Sends saved deliveries. The photo of a shop sign follows by itself. */
@Injectable({ providedIn: 'root' })
export class DeliveryUpload {
  private readonly queues = inject(RecordQueues);

  /** True when the server has it; otherwise the user has been told why not. */
  send(key: string, record: AnyDeliveryRecord): Promise<boolean> {
    if (record.is_depo !== 1) return this.sendToOutlet(key, record);
    return this.queues.send('checkedTaskDelivery', key, {
      operation: depotDelivery(record, AppState),
      firstTry: firstTryOf(record),
      left: record,
      refusal: ({ error_message, message }) => refusalLines(reasonIn(error_message), message),
      ...reactions,
    });
  }

  private async sendToOutlet(key: string, record: DeliveryRecord): Promise<boolean> {
    const user = login();
    if (!user) return false;
    const edit = record.is_has_edit === 1 ? AppState.editPO[`_${record.task_id}`] : undefined;
    return this.queues.send('checkedTaskDelivery', key, {
      request: () => ({
        address: `${serverAddresses(AppState).urlBasePostDelivery}api_post_delivery_place_save_PO_json`,
        body: encodeFields(
          outletDeliveryFields(
            record,
            user,
            AppState.dataInfo ?? {},
            edit as EditedPurchaseOrder | undefined,
            AppState,
          ),
        ),
      }),
      firstTry: firstTryOf(record),
      // Without the server's id of the delivery it would not know whose it is.
      files: ({ delivery_place_id: id }) => (id ? shopSign(record, id as Value) : []),
      // The photo may be that of other deliveries, too: it stays as long as one of them names it.
      left: { ...record, objectImageShopSign: {} },
      refusal: ({ error_message, message }) =>
        refusalLines(reasonIn(error_message)) || refusalLines(message),
      ...reactions,
    });
  }
}

/** The time by which the server knows the delivery from now on. */
function firstTryOf({ first_sent, datetime }: AnyDeliveryRecord) {
  return first_sent ? undefined : { first_sent: datetime };
}

function shopSign({ objectImageShopSign }: DeliveryRecord, delivery_place_id: Value): UnsentFile[] {
  const { path: folder = '', fileName: name = '' } = objectImageShopSign;
  return [
    {
      event: 'upload_photo_shop_sign_delivery_offline',
      ...{ folder, name },
      fields: { delivery_place_id },
      kind: 'photo(Shop Sign) Delivery',
    },
  ];
}

/** Other members of the record are not for the user. */
function reasonIn(error_message: unknown): unknown {
  const { message } = (error_message ?? {}) as { message?: unknown };
  const isReason = typeof error_message === 'string' || Array.isArray(error_message);
  return message ?? (isReason ? error_message : undefined);
}
