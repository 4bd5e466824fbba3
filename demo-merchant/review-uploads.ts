import { Refusal, type Call, type Operation } from './call.ts';
import { findOutlet } from './find-outlet.ts';
import { keepFile, type KeptFile } from './kept-files.ts';
import { isVisitAt } from './last-visits.ts';
import { readList } from './sent-records.ts';

/** A superior's review of a visit, with the photos and voice notes that have followed it. */
export interface ReceivedReview {
  task_id: string;
  employee_task_feedback_id: string;
  username: string;
  fields: Record<string, string>;
  files: KeptFile[];
}

export const REVIEW_UPLOADS: Record<string, Operation> = {
  work_review_place_save_json: takeReview,
  upload_photo_work_review: takeFile,
  upload_voice_record_work_review: takeFile,
};

/** Takes a review. One that comes again, as its answer was lost, has its ids already. */
function takeReview(call: Call) {
  const { memory, employee, fields, now } = call;
  const outlet = findOutlet(call.merchant, fields.text('place_id'));
  const [visit, datetime] = [fields.text('task_id_ref'), fields.text('datetime')];
  if (!isVisitAt(call, outlet, visit)) throw new Refusal('The reviewed visit is not known.');
  if (!datetime) throw new Refusal('The time of this review is missing.');
  const comments = readList(fields.text('listCommentPost')) ?? [];
  if (!comments.length || !comments.every(({ status }) => [1, 2].includes(Number(status)))) {
    throw new Refusal('A review needs a smile or a sad face for each kind of work.');
  }
  const key = [visit, datetime].join();
  const number = `${now.getFullYear()}${memory.visits.size + memory.reviews.size + 1}`;
  const review: ReceivedReview = memory.reviews.get(key) ?? {
    task_id: number,
    employee_task_feedback_id: `7${number}`,
    username: employee.username,
    fields: fields.withoutSecrets(),
    files: [],
  };
  memory.reviews.set(key, review);
  const { task_id, employee_task_feedback_id } = review;
  return { task_id, employee_task_feedback_id, message: 'The review has arrived.' };
}

function takeFile({ memory, fields }: Call) {
  const ids = ['task_id', 'employee_task_feedback_id'] as const;
  const review = [...memory.reviews.values()].find((review) =>
    ids.every((id) => review[id] === fields.text(id)),
  );
  if (!review) throw new Refusal('This review is not known.');
  keepFile(review.files, fields);
  return {};
}
