import type { LabelTable } from '../core/labels/label-table';
import type { UnsentFile } from '../core/media/unsent-files';
import type { Fields } from '../core/server/request';
import { funGetDeviceInfo, type DeviceDescription } from '../core/text/device-info';
import type { ListedRecord } from '../core/ui/saved-record-list';
import { entries, type Keyed, type Value } from '../records/keyed';
import type { WorkWithRecord } from '../records/work-with-rating';

export interface RatingRow extends ListedRecord<'upload' | 'delete'> {
  record: WorkWithRecord;
}

/** The saved ratings in the order in which they were saved. */
export function ratingRows(
  checkedTaskWorkWith: Keyed<WorkWithRecord>,
  value_label: LabelTable,
): RatingRow[] {
  const left: RatingRow['left'] = [
    { name: 'upload', caption: value_label.upload, picture: 'upload', main: true },
    { name: 'delete', caption: value_label.delete, picture: 'delete', red: true },
  ];
  return entries(checkedTaskWorkWith).map(([key, record]) => ({
    key,
    record,
    face: {
      dateTime: record.datetime,
      name: record.outlet_name,
      rating: record.rate_id,
      note: record.description,
    },
    left,
    right: [],
  }));
}

/** By the code of the visit and the time, the server knows a rating that comes again. */
export function ratingFields(record: WorkWithRecord, device: DeviceDescription): Fields {
  const { place_id, task_id, task_id_ref, coord_lat, coord_lng } = record;
  const { code_transaction, code_submit, rate_id, description, datetime } = record;
  return {
    place_id,
    task_id,
    task_id_ref,
    coord_lat,
    coord_lng,
    code_transaction,
    code_submit,
    rate_id,
    description,
    datetime,
    device_info: JSON.stringify(funGetDeviceInfo(device)),
  };
}

/** The voice note of a rating to which the server has given this id. */
export function voiceNoteFile(record: WorkWithRecord, task_id: Value): UnsentFile {
  return {
    kind: 'audio(WORK WITH)',
    event: 'upload_voice_record_work_with_offline',
    folder: record.path_voice,
    name: record.file_name_voice,
    fields: { task_id },
  };
}
