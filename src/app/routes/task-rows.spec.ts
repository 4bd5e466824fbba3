/*
 * Checks which tasks count as visited under either rule, and how rows are ordered by key and
 * direction. Both tables run over the same four tasks.
 */
import { sortedPlaces } from '../places/sorted-places';
import type { RoutePlanTask } from '../records/places';
import { sortValue, taskRows } from './task-rows';
import { isVisitedOwnTask, visitedBelow } from './visited-tasks';

/**
 * Tasks 9 and 11 share outlet 8 and a name that differs in case alone, which makes ties; task 8
 * has no status.
 */
const tasks = [
  { task_id: '10', p_id: '7', p_name: 'b', status_visited: 'Pending', checked: 1 },
  { task_id: '9', p_id: '8', p_name: 'A', status_visited: 'Missed', checked: '1' },
  { task_id: '11', p_id: '8', p_name: 'a', status_visited: 'Pending', checked_task: 1 },
  { task_id: '8', p_id: '12', p_name: 'c', p_place_business_id: '3' },
] as unknown as RoutePlanTask[];

describe('the tasks of a route plan', () => {
  // The waiting visit names task 77, which is not in the plan, yet it marks 9 and 11 through
  // outlet 8. Task 10 counts by its own mark.
  it.each([
    ['by the server or by the phone', isVisitedOwnTask, ['10', '11']],
    [
      'below by a waiting visit of any task at the outlet',
      visitedBelow({ task_1: { id_outlet: '8', task_id: '77' } }),
      ['10', '9', '11'],
    ],
    [
      'below, but not by a visit without a plan',
      visitedBelow({ task_1: { id_outlet: '8', task_id: '' } }),
      ['10'],
    ],
  ])('count as visited %s', (_, isVisited, expected) => {
    expect(tasks.filter(isVisited).map(({ task_id }) => task_id)).toEqual(expected);
  });

  // Ids compare as numbers, so 8 precedes 10. Ties keep the stored order in both directions: 9
  // stays before 11 under z_a, too. With done as complete, 10 and 11 become "complete" and precede
  // "missed"; otherwise they are "pending" and follow it.
  it.each([
    ['task_id', 'a_z', true, '8 9 10 11'],
    ['outlet_id', 'a_z', true, '10 9 11 8'],
    ['outlet_name', 'a_z', true, '9 11 10 8'],
    ['outlet_name', 'z_a', true, '8 10 9 11'],
    ['outlet_business', 'z_a', true, '8 10 9 11'],
    ['status', 'a_z', true, '8 10 11 9'],
    ['status', 'a_z', false, '8 9 10 11'],
  ] as const)('are sorted by %s, %s, done as complete: %s', (key, direction, isComplete, ids) => {
    const businesses = { biz_3: { id: '3', code: 'B', name: 'Bakery' } };
    const terms = { isVisited: isVisitedOwnTask, isCompleteStatus: isComplete, businesses };
    const sorted = sortedPlaces(taskRows(tasks, terms), { key, direction }, sortValue);
    expect(sorted.map(({ task_id }) => task_id).join(' ')).toBe(ids);
  });
});
