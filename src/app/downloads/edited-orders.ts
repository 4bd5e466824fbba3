import type { AppStateFields } from '../core/state/app-state';
import { entries } from '../records/keyed';

/** The edited purchase orders whose delivery still waits: the edit is sent with it. */
export function editsStillToSend({
  editPO,
  checkedTaskDelivery,
}: Pick<AppStateFields, 'editPO' | 'checkedTaskDelivery'>): AppStateFields['editPO'] {
  const waiting = Object.values(checkedTaskDelivery ?? {}).filter(
    ({ uploaded, is_has_edit }) => uploaded === 0 && is_has_edit === 1,
  );
  const keys = new Set(waiting.map(({ task_id }) => `_${task_id}`));
  return Object.fromEntries(entries(editPO).filter(([key]) => keys.has(key)));
}
