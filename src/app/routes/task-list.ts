import { computed, inject, Injectable, signal } from '@angular/core';

import { AppState } from '../core/state/app-state';
import { sortedPlaces } from '../places/sorted-places';
import { PlaceSearch } from '../places/place-search';
import { coordsOf } from '../places/place-view';
import { RouteList } from '../places/route-list';
import type { RoutePlanTask } from '../records/places';
import { RoutePlan } from './route-plan';
import { sortValue, taskRows, type TaskRow, type TaskSortKey } from './task-rows';

const search = new PlaceSearch<RoutePlanTask>(
  ({ p_name, p_code, p_contact_name, p_contact_phone, p_id, p_address, p_day }) => [
    p_name,
    p_code,
    p_contact_name,
    p_contact_phone,
    p_id,
    p_address,
    p_day,
  ],
);

/** The tasks of a route plan as they were last built, and what the user looks for among them. */
@Injectable()
export class TaskList extends RouteList<TaskSortKey> {
  private readonly plan = inject(RoutePlan);

  private readonly data_task = signal<readonly TaskRow[]>([]);
  readonly list_items = computed(() => {
    const passes = search.passes(this.filter());
    return this.data_task().filter(({ task }) => passes(task));
  });
  /** The tasks that are still to be done at outlets with a position. */
  readonly list_task_map = signal<readonly TaskRow[]>([]);

  readonly hasTools = signal(false);
  /** The last build had no task to show. */
  readonly isEmpty = signal(false);

  override load_task(): void {
    const tasks = this.plan.tasks();
    const rows = taskRows(tasks, {
      isVisited: this.plan.visitedRule(),
      isCompleteStatus: this.plan.isCompleteStatus,
      businesses: AppState.dataInfo?.outlet_business,
      from: this.position,
    });
    this.data_task.set(sortedPlaces(rows, this.order(), sortValue));
    const open = rows.filter(({ checked, task }) => !checked && coordsOf(task));
    this.list_task_map.set(open.map((row, position) => ({ ...row, position })));
    this.total_task.set(tasks.length);
    this.hasTools.set(this.plan.hasTools());
    this.isLoaded.set(true);
    this.noteEmpty();
  }

  /** The footer offers what fits the tasks that are shown now, also when the search leaves others later. */
  noteEmpty(): void {
    this.isEmpty.set(this.list_items().length === 0);
  }

  showAll(): void {
    this.search_outlet.set('');
    this.check_actual.set(false);
    this.check_posm.set(false);
    this.noteEmpty();
  }

  override prepareSearch(): void {
    search.prepare(this.data_task().map(({ task }) => task));
  }
}
