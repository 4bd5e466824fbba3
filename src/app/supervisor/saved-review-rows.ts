/*
 * Makes the rows of the list in which finished work waits to be sent. Reviews and closed shop
 * reports lie in one stored collection but keep their outlet's details in different places, so
 * each has its own function that brings them into the same facts. The row also carries the
 * untouched record, for the actions offered on it.
 */
import type { LabelTable } from '../core/labels/label-table';
import type { ListedRecord } from '../core/ui/saved-record-list';
import type { RecordAction, SavedRecordFace } from '../core/ui/saved-record-row';
import { initialAvatar } from '../places/list-marks';
import { entries, type Keyed, type SavedRecord } from '../records/keyed';
import type { StoredDataSet } from '../records/stored-data-set';
import type { ClosedShop, SavedReview, WorkReviewRecord } from '../records/work-review';

export type SavedReviewAction = 'upload' | 'delete';

export interface SavedReviewRow extends ListedRecord<SavedReviewAction> {
  record: SavedReview;
}

/** The saved reviews and reports of closed shops, the oldest first. */
export function savedReviewRows(
  checkedTaskWorkReview: Keyed<SavedRecord>,
  cities: StoredDataSet['data_city'],
  value_label: LabelTable,
): SavedReviewRow[] {
  const left: RecordAction<SavedReviewAction>[] = [
    { name: 'upload', caption: value_label.upload, picture: 'upload', main: true },
    { name: 'delete', caption: value_label.delete, picture: 'delete', red: true },
  ];
  // The position among the saved records goes into the avatar. Only the number 1 in is_shop_close
  // selects the report; anything else is read as a review.
  return entries(checkedTaskWorkReview as Keyed<SavedReview>).map(([key, record], position) => ({
    key,
    record,
    face: {
      ...initialAvatar(record.outlet_name, position),
      name: record.outlet_name,
      ...(record.is_shop_close === 1 ? closedShop(record, cities) : review(record)),
    },
    left,
    right: [],
  }));
}

type Facts = Pick<SavedRecordFace, 'dateTime' | 'mark' | 'address' | 'phone'>;

function review(record: WorkReviewRecord): Facts {
  return {
    dateTime: record.dateTime,
    address: addressLine(record.outlet_address, record.outlet_city),
    phone: record.contact_phone,
  };
}

/** Its snapshot of the outlet names the city by its id. */
function closedShop(record: ClosedShop, cities: StoredDataSet['data_city']): Facts {
  // City 9 is looked up as _9. If the cities are not loaded or the id is unknown, the address
  // stands without a city.
  const { s_address, city, contact_phone } = record.outlet_info;
  return {
    dateTime: record.dateTime_finish_task,
    mark: 'Shop Close',
    address: addressLine(String(s_address ?? ''), cities?.[`_${city}`]?.s_name),
    phone: String(contact_phone ?? ''),
  };
}

/**
 * "Street 2" and "Kep" give "Street 2, Kep". Without an address the city is dropped too, so it
 * never stands alone.
 */
function addressLine(address: string, city = ''): string {
  return [address, address && city].filter(Boolean).join(', ');
}
