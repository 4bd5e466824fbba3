import type { Operation } from '../core/server/request';
import type { PlaceCardView } from '../places/place-card-view';
import type { RoutePlanTask } from '../records/places';
import type { ShownTask, TaskSortKey } from './task-rows';
import type { VisitedRule } from './visited-tasks';

/** What differs between the user's own route plan and that of an employee below. */
export abstract class RoutePlan {
  /** Undefined when none was downloaded. */
  abstract tasks(): RoutePlanTask[];
  abstract visitedRule(): VisitedRule;
  /** Whether there is something to search, to sort and to find the nearest of. */
  abstract hasTools(): boolean;
  /** When sorting by status, a task that is done is "Complete". */
  abstract readonly isCompleteStatus: boolean;
  abstract readonly sortKeys: readonly TaskSortKey[];
  abstract readonly rowCard: (task: ShownTask) => PlaceCardView;

  /** The position is taken before the user is asked about an outlet without coordinates. */
  abstract readonly locatesFirst: boolean;
  /** The last fields of a check-in, in their order. */
  abstract lastFields(isUpdate: boolean): Operation['fields'];
  /** How long the answer may take, if not as long as any. */
  abstract readonly limit?: number;
  /** 1: the visit is done for the employee below. */
  abstract readonly isDownLineTask?: 1;
  abstract readonly photoRequired: string;
  abstract readonly noPhoto?: string;
}
