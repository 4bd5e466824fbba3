import { isNumberOne } from '../records/flags';
import { entries, type Keyed, type SavedRecord } from '../records/keyed';
import type { RoutePlanTask } from '../records/places';

export type VisitedRule = (task: RoutePlanTask) => boolean;

/** A task of the own plan is done when the server counts it so, or the phone has marked it. */
export const isVisitedOwnTask: VisitedRule = ({ checked, checked_task }) =>
  isNumberOne(checked) || isNumberOne(checked_task);

/**
 * Tasks of an employee below have no mark of the phone: as long as a visit waits to be sent, all tasks at its
 * outlet are done. A visit without a route plan counts for none.
 */
export function visitedBelow(checkedTask: Keyed<SavedRecord>): VisitedRule {
  const outlets = new Set(
    entries(checkedTask)
      .filter(([, { task_id }]) => task_id)
      .map(([, { id_outlet }]) => String(id_outlet)),
  );
  return ({ checked, p_id }) => isNumberOne(checked) || outlets.has(String(p_id));
}
