import { Injectable } from '@angular/core';

import { AppState } from '../core/state/app-state';
import type { Value } from '../records/keyed';

interface Visited {
  outlet_id: Value;
  /** Empty without a route plan. */
  task_id: Value;
}

/**
 * Keeps to which place the server's id of the last check-in (`AppState.check_in_id`) belongs. A record takes
 * its id from here, and a saved visit ends the check-in:
 *
 *     check_in_id: checkIns.idFor({ outlet_id, task_id })
 */
@Injectable({ providedIn: 'root' })
export class CheckInIds {
  private current?: Visited;

  /**
   * A check-in begins: the id is empty until the given function gets the server's answer. An answer that
   * comes after a later check-in has begun, or after the visit was saved, belongs to nothing any more.
   */
  begin(place: Visited): (id: unknown) => void {
    AppState.check_in_id = '';
    this.current = place;
    return (id) => {
      if (this.current === place) AppState.check_in_id = String(id ?? '');
    };
  }

  /** The id for a record of this outlet and task; empty when the last check-in was at another one. */
  idFor({ outlet_id, task_id }: Visited): string {
    const { current } = this;
    const isSame =
      String(current?.outlet_id) === String(outlet_id) &&
      String(current?.task_id) === String(task_id);
    return isSame ? AppState.check_in_id : '';
  }

  end(): void {
    AppState.check_in_id = '';
    this.current = undefined;
  }
}
