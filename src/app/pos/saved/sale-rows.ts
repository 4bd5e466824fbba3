import type { LabelTable } from '../../core/labels/label-table';
import { isGiven } from '../../core/text/numbers';
import type { ListedRecord } from '../../core/ui/saved-record-list';
import type { SavedRecordFace } from '../../core/ui/saved-record-row';
import { initialAvatar } from '../../places/list-marks';
import { entries, type Keyed, type SavedRecord } from '../../records/keyed';
import { moneyTextOf, type MoneyText } from '../../records/money-text';
import { isPosSale, type PosSaleRecord } from '../../records/pos-sale';
import type { StoredDataSet } from '../../records/stored-data-set';
import { hasLine } from '../../records/visit-work';
import { savedVisitRows, type SavedVisitRow } from '../../visit/saved/saved-visit-rows';

export type SaleAction = 'uploadTask' | 'update' | 'deletePOS' | 'show_po';

export interface SaleRow extends ListedRecord<SaleAction> {
  record: PosSaleRecord;
}

export function isSaleRow(row: SaleRow | SavedVisitRow): row is SaleRow {
  return isPosSale(row.record);
}

const left: SaleRow['left'] = [
  { name: 'uploadTask', caption: 'Upload', picture: 'upload', main: true },
  { name: 'update', caption: 'Update', picture: 'edit' },
];
const right: SaleRow['right'] = [
  { name: 'deletePOS', caption: 'Delete', picture: 'delete', red: true },
];
const withReceipt: SaleRow['right'] = [
  ...right,
  { name: 'show_po', caption: 'RECEIPT', picture: 'invoice' },
];

/** What a van seller has still to send, the oldest first. Visits are from before he sold from a van. */
export function waitingRows(
  checkedTask: Keyed<SavedRecord>,
  data: StoredDataSet,
  value_label: LabelTable,
): (SaleRow | SavedVisitRow)[] {
  const queue = entries(checkedTask);
  const visits = queue.filter(([, record]) => !isPosSale(record));
  const money = moneyTextOf(data, 1);
  const sales = queue.flatMap(([key, record], position): SaleRow[] => {
    if (!isPosSale(record) || record.uploaded !== 0) return [];
    const face = {
      ...saleFace(record, data, money),
      ...initialAvatar(record.outlet_name, position),
      address: String(record.outlet_info.s_address ?? ''),
    };
    return [{ key, record, face, left, right: hasLine(record.order) ? withReceipt : right }];
  });
  return [...savedVisitRows(Object.fromEntries(visits), value_label), ...sales];
}

/** A sale without them is listed all the same. */
export function hasAmounts({ po_amount_info }: Pick<PosSaleRecord, 'po_amount_info'>): boolean {
  return isGiven(po_amount_info?.amount_due);
}

/** When, to whom and for how much something was sold. */
export function saleFace(
  { dateTime_start_task, outlet_name, outlet_info, po_amount_info }: PosSaleRecord,
  { merchant_info = {} }: StoredDataSet,
  money: MoneyText,
): SavedRecordFace {
  return {
    dateTime: dateTime_start_task,
    name: outlet_name,
    phone: String(outlet_info.contact_phone ?? ''),
    amount: hasAmounts({ po_amount_info })
      ? (merchant_info.currency_symbol ?? '') + money(po_amount_info.amount_due)
      : undefined,
  };
}
