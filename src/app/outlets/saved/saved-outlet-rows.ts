/*
 * Prepares the waiting outlets for display: each queue entry becomes a row with its key, its
 * record, a face of texts and an avatar, and the actions offered on either side. The key and
 * record travel with the row so that an action can work on the queue entry without looking it up.
 */
import type { LabelTable } from '../../core/labels/label-table';
import type { ListedRecord } from '../../core/ui/saved-record-list';
import type { RecordAction } from '../../core/ui/saved-record-row';
import { initialAvatar } from '../../places/list-marks';
import { entries, type Keyed } from '../../records/keyed';
import type { NewOutletRecord } from '../../records/new-outlet';
import type { UpdatedOutletRecord } from '../../records/updated-outlet';

export type UpdatedOutletAction = 'uploadOutlet' | 'deleteOutlet';
/**
 * These names double as the method names on the screen for new outlets, which calls the chosen one
 * by its name.
 */
export type NewOutletAction = UpdatedOutletAction | 'updateOutlet' | 'detailOutlet';

export interface NewOutletRow extends ListedRecord<NewOutletAction> {
  record: NewOutletRecord;
}

export interface UpdatedOutletRow extends ListedRecord<UpdatedOutletAction> {
  record: UpdatedOutletRecord;
}

/** The list of new outlets is in English in every language. */
const newOutletActions: Pick<NewOutletRow, 'left' | 'right'> = {
  left: [{ name: 'uploadOutlet', caption: 'Upload', picture: 'upload', main: true }],
  right: [
    { name: 'deleteOutlet', caption: 'Delete', picture: 'delete', red: true },
    { name: 'updateOutlet', caption: 'Update', picture: 'edit' },
    { name: 'detailOutlet', caption: 'Detail', picture: 'detail' },
  ],
};

/**
 * Number keys are stored as text, so a `type_id` of '0' finds 'ACTUAL'. An outlet without a type
 * gets no kind.
 */
const outletTypes: Record<string, string> = { 0: 'ACTUAL', 1: 'PSOM' };

/** The new outlets in the order in which they were first saved. */
export function newOutletRows(savedOutlet: Keyed<NewOutletRecord>): NewOutletRow[] {
  // The position is the place in the queue as it is now: once the first of three is removed, the
  // last moves from 2 to 1.
  return entries(savedOutlet).map(([key, record], position) => ({
    key,
    record,
    face: {
      dateTime: record.date_time,
      ...initialAvatar(record.name, position),
      name: record.name,
      address: record.address,
      kind: outletTypes[record.type_id],
    },
    ...newOutletActions,
  }));
}

/** The corrected outlets in the order in which they were first corrected. */
export function updatedOutletRows(
  outletUpdated: Keyed<UpdatedOutletRecord>,
  { upload, delete_ }: LabelTable,
): UpdatedOutletRow[] {
  // Built once for each call and shared by its rows, so do not alter it for a single row. The
  // captions are those of the labels passed in; another language needs new rows.
  const left: RecordAction<UpdatedOutletAction>[] = [
    { name: 'uploadOutlet', caption: upload, picture: 'upload', main: true },
    { name: 'deleteOutlet', caption: delete_, picture: 'delete', red: true },
  ];
  return entries(outletUpdated).map(([key, record], position) => ({
    key,
    record,
    face: {
      dateTime: record.dateUpdate,
      employee: record.emp_name,
      ...initialAvatar(record.s_name, position),
      name: record.s_name,
      address: record.s_address,
      code: record.key_code,
    },
    left,
    right: [],
  }));
}
