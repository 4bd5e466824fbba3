import { AppState } from '../core/state/app-state';
import type { Change } from '../core/store/change';
import { entries, type SavedRecord } from '../records/keyed';
import { markedPlace, taskMark } from '../records/marked-place';

/** Marks the place of a record that joins the queue of saved visits. */
export function markVisited(change: Change, record: SavedRecord): void {
  setMark(change, record, 1);
}

/** Takes the mark away when a record has left the queue without being sent, unless another one has set it, too. */
export function unmarkVisited(change: Change, record: SavedRecord): void {
  const place = markedPlace(record);
  const isMarked = Object.values(AppState.checkedTask).some(
    (other) => markedPlace(other) === place,
  );
  if (!isMarked) setMark(change, record, 0);
}

function setMark(change: Change, record: SavedRecord, checked_task: 0 | 1): void {
  const { mytask_list, data_outlet } = AppState.dataInfo ?? {};
  const place = markedPlace(record);
  if (!place) return;
  if (data_outlet?.[place]) {
    change.set(['dataInfo', 'data_outlet', place, 'checked_task'], checked_task);
  }
  for (const [key, task] of entries(mytask_list)) {
    if (taskMark(task.task_id) === place) {
      change.set(['dataInfo', 'mytask_list', key, 'checked_task'], checked_task);
    }
  }
}
