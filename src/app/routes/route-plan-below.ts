/*
 * Answers the questions of RoutePlan for one employee below, out of the downloaded plans that
 * AppState keeps by employee. The screen has to set the employee before the list is built.
 */
import { Injectable } from '@angular/core';

import { AppState } from '../core/state/app-state';
import { valuesOf } from '../records/keyed';
import type { DownlineEmployee } from '../records/login-record';
import type { RoutePlanTask } from '../records/places';
import { RoutePlan } from './route-plan';
import { taskCard } from './task-card';
import { visitedBelow } from './visited-tasks';

@Injectable()
export class RoutePlanBelow extends RoutePlan {
  /** Whose plan it is. */
  employee?: DownlineEmployee;

  override readonly isCompleteStatus = false;
  override readonly sortKeys = [
    'outlet_name',
    'outlet_contact',
    'status',
    'outlet_id',
    'outlet_code',
    'task_id',
    'phone_number',
  ] as const;
  override readonly rowCard = taskCard;
  override readonly locatesFirst = true;
  override readonly limit = undefined;
  override readonly isDownLineTask = 1;
  override readonly photoRequired = 'Shop Sign Photo Required.';
  override readonly noPhoto = undefined;

  override tasks(): RoutePlanTask[] {
    const { success, downline_task_list } = AppState.dataInfo ?? {};
    // Entries are keyed by an underscore and the employee's id: for id 12 the tasks are in "_12".
    return success ? valuesOf(downline_task_list?.[`_${this.employee?.pk_i_id}`]?.list_task) : [];
  }

  override visitedRule() {
    // The rule is made from the waiting visits at this moment, so it has to be fetched again for
    // each build.
    return visitedBelow(AppState.checkedTask);
  }

  /**
   * Counts the entries of the employees, not this one's tasks: the tools stay when this plan is
   * empty but another entry exists.
   */
  override hasTools(): boolean {
    return valuesOf(AppState.dataInfo?.downline_task_list).length > 0;
  }

  override lastFields(isUpdate: boolean) {
    return { ...(isUpdate ? { isUpdatelatlng: 1 } : {}), status_id: 1 };
  }
}
