import type { LabelTable } from '../core/labels/label-table';
import type { LoginRecord } from '../records/login-record';
import { codedVisit, type CodedVisit } from '../records/visit-codes';

/** Where the code of a visit names a superior of each level, and what is said to whom it does not name. */
const levels: Record<string, [keyof CodedVisit, keyof LabelTable] | undefined> = {
  1: ['director_id', 'invalid_your_regional_id'],
  2: ['reginal_id', 'invalid_your_supervisor_id'],
  3: ['sup_id', 'invalid_your_sale_rep_id'],
};

/** Why the user cannot rate the visit of a scanned code; nothing when it is one of a representative below. */
export function faultOfCode(
  qrcode_task: string,
  { group_id, emp_id }: Pick<LoginRecord, 'group_id' | 'emp_id'>,
): keyof LabelTable | undefined {
  const visit = codedVisit(qrcode_task);
  const [slot, fault] = levels[group_id] ?? [];
  if (!slot || !visit[slot] || visit[slot] !== String(emp_id)) return fault ?? 'invalid_qr_code';
  // Without one of them the server could not find the visit.
  const isWhole = visit.emp_id && visit.id_outlet && visit.stamp;
  return isWhole ? undefined : 'invalid_qr_code';
}
