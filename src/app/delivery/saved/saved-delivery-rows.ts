/*
 * Makes the rows of the saved deliveries list out of the stored records. Records that do not wait
 * are skipped; each other one becomes a row with its key, its record, the face to show and the
 * actions on either side.
 */
import type { ListedRecord } from '../../core/ui/saved-record-list';
import type { RecordAction } from '../../core/ui/saved-record-row';
import { initialAvatar } from '../../places/list-marks';
import type { AnyDeliveryRecord } from '../../records/delivery';
import { entries, type Keyed, type SavedRecord } from '../../records/keyed';

export type DeliveryAction = 'upload' | 'detail' | 'update' | 'delete';

export interface SavedDeliveryRow extends ListedRecord<DeliveryAction> {
  record: AnyDeliveryRecord;
}

const upload: RecordAction<DeliveryAction> = {
  name: 'upload',
  caption: 'UPLOAD',
  picture: 'upload',
  main: true,
};
const detail: RecordAction<DeliveryAction> = {
  name: 'detail',
  caption: 'DETAIL',
  picture: 'detail',
};
const update: RecordAction<DeliveryAction> = { name: 'update', caption: 'UPDATE', picture: 'edit' };
/**
 * The constant cannot be called delete, a reserved word, but its name must be, since the screen
 * finds its method by it.
 */
const remove: RecordAction<DeliveryAction> = {
  name: 'delete',
  caption: 'DELETE',
  picture: 'delete',
  red: true,
};

/** The deliveries that are still to be sent, in the order in which they were first saved. */
export function savedDeliveryRows(checkedTaskDelivery: Keyed<SavedRecord>): SavedDeliveryRow[] {
  return entries(checkedTaskDelivery as Keyed<AnyDeliveryRecord>).flatMap(
    ([key, record], position): SavedDeliveryRow[] => {
      // Sent deliveries stay stored until a download drops them, so they are passed over here.
      // They still count in position: if the first is sent, the second gets its avatar for
      // position 1, not 0.
      if (record.uploaded !== 0) return [];
      const { outlet_info, invoice_info, datetime, description } = record;
      // Without a time, the filter below leaves 'P.O' and the date, with no trailing space.
      const { date, time } = invoice_info as { date: string; time?: string };
      return [
        {
          key,
          record,
          face: {
            dateTime: datetime,
            dateOf: 'DELIVERED',
            ...initialAvatar(outlet_info.name, position),
            name: outlet_info.name,
            code: ['P.O', date, time].filter(Boolean).join(' '),
            note: description as string | undefined,
          },
          left: record.is_depo === 1 ? [upload, detail] : [upload, detail, update],
          right: [remove],
        },
      ];
    },
  );
}
