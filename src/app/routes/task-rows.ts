import type { MapPoint } from '../core/map/map-marker';
import { convertObject } from '../core/text/copy';
import { funFormatPhone } from '../core/text/phone-number';
import { businessName, type Businesses } from '../places/business-name';
import { kilometresTo } from '../places/distance-label';
import { listMarks, type ListMarks } from '../places/list-marks';
import { lowerCase } from '../places/sorted-places';
import type { RoutePlanTask } from '../records/places';
import type { VisitedRule } from './visited-tasks';

/** A task in the list or on the map, with what sorting needs. */
export interface TaskRow {
  task_id: string;
  /** The stored record itself. */
  task: RoutePlanTask;
  /** Among the stored tasks, or among those on the map. */
  position: number;
  checked: boolean;
  /** The server's word, or that the task is done. */
  status_visited: string;
  /** Its kind of business. */
  p_place_business: string;
  /** How far away it is; unknown without the phone's or the outlet's position. */
  kilometres?: number;
}

/** A task with what the lists and the other screens show of it. */
export interface ShownTask extends RoutePlanTask, ListMarks {
  checked: 0 | 1;
  p_contact_phone_f: string;
  p_place_business: string;
}

interface RowTerms {
  isVisited: VisitedRule;
  /** A task that is done counts as "Complete", whatever the server says. */
  isCompleteStatus: boolean;
  businesses?: Businesses;
  /** Where the phone is, if that is known. */
  from?: MapPoint;
}

export function taskRows(
  tasks: readonly RoutePlanTask[],
  { isVisited, isCompleteStatus, businesses, from }: RowTerms,
): TaskRow[] {
  return tasks.map((task, position) => {
    const checked = isVisited(task);
    return {
      task_id: task.task_id,
      task,
      position,
      checked,
      status_visited: checked && isCompleteStatus ? 'Complete' : (task.status_visited ?? ''),
      p_place_business: businessName(task.p_place_business_id, businesses),
      kilometres: kilometresTo(task, from),
    };
  });
}

/** The keys by which tasks can be sorted, with what each compares. */
const sortKeys = {
  task_id: ({ task_id }) => Number(task_id),
  outlet_id: ({ task }) => Number(task.p_id),
  outlet_code: ({ task }) => lowerCase(task.p_code),
  outlet_name: ({ task }) => lowerCase(task.p_name),
  outlet_contact: ({ task }) => lowerCase(task.p_contact_name),
  phone_number: ({ task }) => lowerCase(task.p_contact_phone),
  status: ({ status_visited }) => lowerCase(status_visited),
  city: ({ task }) => lowerCase(task.city),
  district: ({ task }) => lowerCase(task.district_name),
  commune: ({ task }) => lowerCase(task.commune_name),
  outlet_business: ({ p_place_business }) => lowerCase(p_place_business),
} satisfies Record<string, (row: TaskRow) => string | number>;

export type TaskSortKey = keyof typeof sortKeys;
/** In the order in which the own plan offers them. */
export const taskSortKeys = Object.keys(sortKeys) as TaskSortKey[];

export function sortValue(row: TaskRow, key: TaskSortKey): string | number {
  return sortKeys[key](row);
}

export function shownTask(row: TaskRow): ShownTask {
  const { task, checked, status_visited, p_place_business } = row;
  return {
    ...task,
    ...listMarks(task.p_name, row),
    p_contact_phone_f: funFormatPhone(task.p_contact_phone),
    checked: checked ? 1 : 0,
    status_visited,
    p_place_business,
  };
}

/** A copy to work on: what the user does there never reaches the stored plan. */
export function openedTask(row: TaskRow): ShownTask {
  return convertObject(shownTask(row));
}
