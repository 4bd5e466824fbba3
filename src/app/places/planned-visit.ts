import { markup, type Markup } from '../core/overlays/markup';
import type { DepotRouteStop, RoutePlanTask } from '../records/places';
import type { PlannedVisit, VisitState } from './place-card-view';

const states: Record<string, VisitState> = {
  Pending: { text: 'Pending', look: 'pending' },
  Missed: { text: 'Missed', look: 'missed' },
};

/** When a place is to be visited, and what has become of it. */
export function plannedVisit(
  {
    task_id,
    date_schedule_day = '',
    date_schedule_month = '',
    date_schedule_year = '',
    status_visited = '',
  }: RoutePlanTask | DepotRouteStop,
  isDone: boolean,
): PlannedVisit {
  return {
    day: date_schedule_day,
    month: date_schedule_month,
    year: date_schedule_year,
    task_id,
    state: isDone ? { text: 'Complete', look: 'complete' } : states[status_visited],
  };
}

/** Nobody does the same visit twice. */
export function isDoneText(task_id: string): Markup {
  return markup`This Route Plan (${task_id}) is perform already.`;
}
