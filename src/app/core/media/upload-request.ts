import type { Upload } from '../../platform/file-transfer';
import type { StoredFile } from '../../platform/files';
import type { LoginRecord } from '../../records/login-record';
import type { VisitFileEvent } from '../../records/visit-files';
import { credentialFields, encodeFields, serverAddresses, type Fields } from '../server/request';
import type { AppStateFields } from '../state/app-state';
import { funGetDateTime } from '../text/dates';

/** The server's operations for files, spelt as it expects them. */
export type UploadEvent =
  | VisitFileEvent
  | 'upload_photo_outlet_offline'
  | 'upload_photo_collect_payment_depo_offline'
  | 'upload_photo_shop_sign_delivery_offline'
  | 'upload_photo_work_review'
  | 'upload_voice_record_work_with_offline'
  | 'upload_voice_record_work_review';

/** A file whose record the server has, with the ids that the server gave for it. */
export interface FileToSend extends StoredFile {
  event: UploadEvent;
  /** The event's own fields, in their order. */
  fields: Fields;
}

/** The request for one file. Credentials join it here only: no stored list holds them. */
export function uploadRequest(
  installation: Pick<AppStateFields, 'domain' | 'api_version' | 's_token'>,
  login: LoginRecord,
  { event, folder, name, fields }: FileToSend,
  now = new Date(),
): Upload {
  const { urlBasePost } = serverAddresses(installation);
  const credentials = credentialFields(login);
  const upload = (query: Fields, params: Fields): Upload => ({
    address: `${urlBasePost}&${encodeFields(query)}`,
    file: { folder, name },
    fileKey: 'file',
    params,
  });
  const named = { action: 'access', event_post: event };
  switch (event) {
    case 'upload_voice_record_work_with_offline':
      return upload({ ...credentials, ...named, ...fields }, { fileName: name });
    case 'upload_photo_work_review':
    case 'upload_voice_record_work_review':
      return upload(
        { action: 'access', ...fields },
        { ...credentials, fileName: name, event_post: event },
      );
    case 'upload_photo_outlet_offline':
      return upload(named, {
        ...credentials,
        ...fields,
        date_time_upload_offline: funGetDateTime(now),
      });
    default:
      return upload(named, { ...credentials, ...fields });
  }
}
