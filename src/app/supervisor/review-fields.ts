import { filesNamedIn } from '../core/media/named-files';
import type { UnsentFile } from '../core/media/unsent-files';
import type { Operation } from '../core/server/request';
import type { AppStateFields } from '../core/state/app-state';
import { funGetDeviceInfo } from '../core/text/device-info';
import { type PlainRecord, type Value, valuesOf } from '../records/keyed';
import { taskLists } from '../records/task-lists';
import { visitFiles } from '../records/visit-files';
import type { ClosedShop, SavedReview, WorkReviewRecord } from '../records/work-review';

type App = Pick<AppStateFields, 'version_app_number' | 'device'>;

/** By its visit and time the server knows a review that comes again, because its answer was lost. */
export function reviewOperation(record: WorkReviewRecord, { device }: App): Operation {
  return {
    event_post: 'work_review_place_save_json',
    fields: {
      place_id: record.place_id,
      coord_lat: record.coord_lat,
      coord_lng: record.coord_lng,
      datetime: record.dateTime,
      task_id_ref: record.task_id_ref,
      listCommentPost: JSON.stringify(valuesOf(record.listComment)),
      device_info: JSON.stringify(funGetDeviceInfo(device)),
    },
  };
}

export function closedShopOperation(record: ClosedShop, app: App): Operation {
  return {
    event_post: 'submit_place_save_json_offline',
    namedIn: 'address',
    fields: {
      version: app.version_app_number,
      task_feedback: taskLists(record).task_feedback,
      place_id: record.id_outlet,
      order_code: record.order_code ?? '',
      task_id: record.task_id,
      coord_lat: record.coord_lat ?? '',
      coord_lng: record.coord_lng ?? '',
      place_lat: '',
      place_lng: '',
      date_time: record.dateTime_finish_task,
      code_transaction: record.code_transaction,
      date_check_in_app: record.dateTime_start_task,
      inv_code: record.inv_code,
      check_in_id: String(record['check_in_id'] ?? ''),
      device_info: JSON.stringify(funGetDeviceInfo(app.device)),
    },
  };
}

/**
 * Whether the server has said in its reply under which ids the files of a record are to follow. Without them it
 * would not know whose they are: the record has to go again.
 */
export function namesOwner(reply: PlainRecord, record: SavedReview): boolean {
  if (!filesNamedIn(record).length) return true;
  const isClosedShop = record.is_shop_close === 1;
  return Boolean(reply['task_id'] && (isClosedShop || reply['employee_task_feedback_id']));
}

/** With the ids that the server has given in its reply. */
export function reviewFiles(record: SavedReview, reply: PlainRecord): UnsentFile[] {
  const task_id = reply['task_id'] as Value;
  if (record.is_shop_close === 1) {
    return visitFiles(record, task_id).map((file) => ({
      ...file,
      kind: `${file.kind} upload task work review`,
    }));
  }
  const { fileName: name = '', path: folder = '' } = record.objectImageShopSign;
  const sign: UnsentFile = {
    event: 'upload_photo_shop_sign_offline',
    folder,
    name,
    fields: { task_id },
    kind: 'photo(Shop Sign) task work review',
    missingKind: 'photo(Shop Sign) upload task work review',
  };
  const employee_task_feedback_id = String(reply['employee_task_feedback_id'] ?? '');
  return [
    sign,
    ...valuesOf(record.listComment).flatMap((comment): UnsentFile[] => {
      const fields = { task_id, employee_task_feedback_id, typeAction: comment.event_status_id };
      return [
        {
          event: 'upload_photo_work_review',
          folder: comment.path_image,
          name: comment.file_name_image,
          fields,
          kind: 'image(Work Review) task work review',
          missingKind: 'photo(Work Review) upload task work review',
        },
        {
          event: 'upload_voice_record_work_review',
          folder: comment.path_voice,
          name: comment.file_name_voice,
          fields,
          kind: 'audio(Work Review) task work review',
          missingKind: 'audio(Work Review) upload task work review',
        },
      ];
    }),
  ];
}
