/*
 * Turns the stored visit records into the rows of the list, each with a face to show, the record
 * itself, and buttons to its left and right. The names of the buttons are keys of
 * SavedVisitActions, so a tap can be passed on by name. savedVisitRows drops what is already
 * uploaded and gives the upload button to one row; savedVisitRow decides the other buttons from
 * the record alone.
 */
import type { LabelTable } from '../../core/labels/label-table';
import type { ListedRecord } from '../../core/ui/saved-record-list';
import type { RecordAction } from '../../core/ui/saved-record-row';
import { initialAvatar } from '../../places/list-marks';
import type { Keyed, SavedRecord } from '../../records/keyed';
import type { VisitRecord } from '../../records/visit';
import { hasLine } from '../../records/visit-work';
import type { SavedVisitActions } from './saved-visit-actions';

export type SavedVisitAction = keyof SavedVisitActions;

/** A saved visit, report of a closed shop or van sale. */
export interface SavedVisitRow extends ListedRecord<SavedVisitAction> {
  record: VisitRecord;
  left: RecordAction<SavedVisitAction>[];
}

/** What waits to be sent, the oldest first. The server gets it in this order: only one row can be uploaded. */
export function savedVisitRows(
  checkedTask: Keyed<SavedRecord>,
  value_label: LabelTable,
): SavedVisitRow[] {
  // Keys such as task_12 are not integer keys, so Object.entries yields them in the order of
  // insertion. The index is taken before the filter and therefore counts uploaded records too.
  const rows = Object.entries(checkedTask)
    .map(([key, record], index) => savedVisitRow(key, record as VisitRecord, index, value_label))
    .filter(({ record }) => record.uploaded === 0);
  // What has lost its outlet can never be sent. It must not hold up the others.
  const first = rows.find(({ record }) => record.id_outlet);
  // Goes in front of viewDetail. With the outlets '', '7', '7' only the second row gets it; when
  // no row has an outlet, none does.
  first?.left.unshift({
    name: 'uploadTask',
    caption: value_label.upload,
    picture: 'upload',
    main: true,
  });
  return rows;
}

function savedVisitRow(
  key: string,
  record: VisitRecord,
  position: number,
  value_label: LabelTable,
): SavedVisitRow {
  const { s_name, s_address, contact_phone } = record.outlet_info;
  // Only the value 2 allows an update. The value 1 puts the closed mark on the face instead.
  const isVisit = record.is_shop_close === 2;
  const isSale = record.order_or_sale === 'SALE';
  const left: SavedVisitRow['left'] = [
    { name: 'viewDetail', caption: value_label.detail, picture: 'detail' },
  ];
  const right: RecordAction<SavedVisitAction>[] = [
    { name: 'show_qr_code', caption: 'QR', picture: 'scanCode' },
    { name: 'deleteTask', caption: value_label.delete, picture: 'delete', red: true },
  ];
  if (isVisit) left.push({ name: 'update', caption: value_label.update, picture: 'edit' });
  // An order whose lines were emptied, such as { pro_1: {} }, has no line and so gets no button.
  if (isVisit && hasLine(record.order)) {
    const picture = isSale ? 'invoice' : 'purchaseOrder';
    right.push({ name: 'show_po', caption: isSale ? 'Inv' : 'P.O', picture });
  }
  // Some records have no consignment member at all, hence the empty object.
  if (hasLine(record.consignment ?? {})) {
    right.push({ name: 'show_consignment', caption: value_label.consignment, picture: 'product' });
  }
  return {
    key,
    record,
    face: {
      dateTime: record.dateTime_start_task,
      mark: record.is_shop_close === 1 ? value_label.shop_close : '',
      ...initialAvatar(textOf(s_name), position),
      name: record.outlet_name,
      address: textOf(s_address),
      phone: textOf(contact_phone),
    },
    left,
    right,
  };
}

/**
 * Null and undefined become an empty text instead of the words 'null' and 'undefined', while 0
 * stays '0'.
 */
function textOf(value: unknown): string {
  return String(value ?? '');
}
