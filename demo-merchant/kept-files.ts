import { Refusal } from './call.ts';
import type { ReceivedFile, RequestFields } from './request-fields.ts';

/** A photo or a voice note that has come for a record. */
export interface KeptFile extends ReceivedFile {
  event: string;
  fields: Record<string, string>;
}

/** Adds the file of a call to those of its record. One that comes again, as its answer was lost, counts once. */
export function keepFile(files: KeptFile[], fields: RequestFields): void {
  const [file] = fields.files;
  if (!file?.size) throw new Refusal('No file has come.');
  const kept = { ...file, event: fields.text('event_post'), fields: fields.withoutSecrets() };
  if (!files.some((other) => sameness(other) === sameness(kept))) files.push(kept);
}

/** All that is the same when a file is sent once more: only the time of sending differs. */
function sameness(file: KeptFile): string {
  return JSON.stringify(file, (name, value: unknown) =>
    name === 'date_time_upload_offline' ? undefined : value,
  );
}
