import { Refusal, type Call, type Operation } from './call.ts';
import { downline } from './employees.ts';
import { findOutlet } from './find-outlet.ts';
import { keepFile, type KeptFile } from './kept-files.ts';

/** How a superior has rated a visit, with the voice note that has followed. */
export interface ReceivedRating {
  task_id: string;
  username: string;
  fields: Record<string, string>;
  files: KeptFile[];
}

export const RATING_UPLOADS: Record<string, Operation> = {
  work_with_palce_save_json_offline: takeRating,
  upload_voice_record_work_with_offline: takeVoiceNote,
};

/**
 * Takes the rating of a visit, which itself may come later. One that comes again, as its answer was lost, keeps its
 * id: the visit and the time tell them apart.
 */
function takeRating({ merchant, memory, employee, fields, now }: Call) {
  const outlet = findOutlet(merchant, fields.text('place_id'));
  const visit = fields.text('code_transaction');
  const isOfTeam = downline(employee).some(({ id }) => visit.startsWith(id + outlet.pk_i_id));
  if (!isOfTeam) throw new Refusal('This visit is of nobody below you.');
  if (!['1', '2'].includes(fields.text('rate_id'))) throw new Refusal('This is no rating.');
  const datetime = fields.text('datetime');
  if (!datetime) throw new Refusal('The time of this rating is missing.');

  const key = [employee.id, visit, datetime].join();
  const earlier = memory.ratings.get(key);
  const task_id = earlier?.task_id ?? `${now.getFullYear()}7${memory.ratings.size + 1}`;
  const files = earlier?.files ?? [];
  const { username } = employee;
  memory.ratings.set(key, { task_id, username, fields: fields.withoutSecrets(), files });
  return { task_id, message: 'The rating has arrived.' };
}

function takeVoiceNote({ memory, fields }: Call) {
  const task_id = fields.text('task_id');
  const rating = [...memory.ratings.values()].find((rating) => rating.task_id === task_id);
  if (!rating) throw new Refusal('This rating is not known.');
  keepFile(rating.files, fields);
  return {};
}
