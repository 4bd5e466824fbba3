import type { SavedRecord } from './keyed';
import { outletKey } from './places';

/**
 * What a saved record marks as visited: the task of the user's own route plan, or the outlet of a visit without
 * one. A task of an employee below has no mark: the record itself counts there. The report of a closed shop marks
 * tasks only.
 */
export function markedPlace({
  task_id,
  id_outlet,
  is_shop_close,
}: SavedRecord): string | undefined {
  if (task_id) return taskMark(task_id);
  return is_shop_close === 1 || !id_outlet ? undefined : outletKey(String(id_outlet));
}

export function taskMark(task_id: unknown): string {
  return `task_${String(task_id)}`;
}
