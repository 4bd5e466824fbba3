import { entries, valuesOf, type Keyed, type SavedRecord } from '../records/keyed';
import { markedPlace, taskMark } from '../records/marked-place';
import type { DepotRouteStop, RoutePlanTask } from '../records/places';
import type { DownlinePlan, StoredDataSet } from '../records/stored-data-set';

/** The own plan as it is stored: tasks that a saved visit or report has done stay done. */
export function ownPlan(data: unknown, checkedTask: Keyed<SavedRecord>): Keyed<RoutePlanTask> {
  const done = new Set(valuesOf(checkedTask).map(markedPlace));
  const tasks = planEntries<RoutePlanTask>(data);
  for (const task of Object.values(tasks)) {
    if (done.has(taskMark(task.task_id))) task.checked_task = 1;
  }
  return tasks;
}

/** All downline plans, with that of one employee replaced; the others stay as they are. */
export function downlinePlans(
  stored: StoredDataSet['downline_task_list'],
  employee: string,
  data: unknown,
): Keyed<DownlinePlan> {
  const plans = Object.fromEntries(entries(stored));
  delete plans[`_${employee}`];
  for (const task of Object.values(planEntries<RoutePlanTask>(data))) {
    const plan = (plans[`_${task.task_emp_id}`] ??= { list_task: {} });
    plan.list_task[`_${task.task_id}`] = task;
  }
  return plans;
}

/** An empty plan comes as a list, which would lose every entry that is added by its key. */
export function planEntries<T extends RoutePlanTask | DepotRouteStop>(data: unknown): Keyed<T> {
  return Object.fromEntries(entries(data as Keyed<T>));
}
