/*
 * Answers the questions of RoutePlan from the user's own part of AppState. TaskList asks it for
 * tasks and the visited rule at each build, and TaskCheckIn for the terms of a check-in.
 */
import { inject, Injectable } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { AppState } from '../core/state/app-state';
import { valuesOf } from '../records/keyed';
import type { RoutePlanTask } from '../records/places';
import { RoutePlan } from './route-plan';
import { ownTaskCard } from './task-card';
import { taskSortKeys } from './task-rows';
import { isVisitedOwnTask } from './visited-tasks';

@Injectable()
export class OwnRoutePlan extends RoutePlan {
  override readonly isCompleteStatus = true;
  override readonly sortKeys = taskSortKeys;
  override readonly rowCard = ownTaskCard;
  override readonly locatesFirst = false;
  override readonly limit = 60_000;
  override readonly isDownLineTask = undefined;
  override readonly photoRequired = inject(LanguageService).current().msg_68;
  override readonly noPhoto = 'Unable to open camera';

  /**
   * Read anew at each call, so a later download shows at the next build. Without data or without
   * success the plan is empty, and hasTools is then false.
   */
  override tasks(): RoutePlanTask[] {
    const { success, mytask_list } = AppState.dataInfo ?? {};
    return success ? valuesOf(mytask_list) : [];
  }

  override visitedRule() {
    return isVisitedOwnTask;
  }

  override hasTools(): boolean {
    return this.tasks().length > 0;
  }

  override lastFields(isUpdate: boolean) {
    // For an update this gives status_id, then isUpdatelatlng; RoutePlanBelow sends the same two
    // the other way round.
    return { status_id: 1, ...(isUpdate ? { isUpdatelatlng: 1 } : {}) };
  }
}
