import type { AppStateFields } from '../core/state/app-state';
import { recordCount, unsentCount } from '../records/pending-work';

export type BadgeCounts = ReturnType<typeof badgeCounts>;

/** The numbers on the tiles of the homes and of the section menu. All but one count what is to be sent. */
export function badgeCounts(state: AppStateFields) {
  return {
    /** Visits, reports of closed shops and van sales. */
    number_notifi_saved_task: recordCount(state.checkedTask),
    number_notifi_new_outlet: recordCount(state.savedOutlet),
    number_notifi_updated_outlet: recordCount(state.outletUpdated),
    number_notifi_received_payment: unsentCount(state.dataReceivedPayment),
    number_notifi_expenses: unsentCount(state.dataExpenses),
    number_notifi_saved_task_delivery: unsentCount(state.checkedTaskDelivery),
    number_notifi_saved_task_work_with: recordCount(state.checkedTaskWorkWith),
    number_notifi_saved_task_work_review: recordCount(state.checkedTaskWorkReview),
    /** Outlets sent since the outlets were last downloaded. */
    number_notifi_new_and_updated_outlets: state.total_new_and_updated_outlet,
  };
}

/** What the Upload tile of representatives counts, and what must be sent before the summary may be cleared. */
export function savedTasks(counts: BadgeCounts): number {
  return (
    counts.number_notifi_saved_task +
    counts.number_notifi_new_outlet +
    counts.number_notifi_updated_outlet +
    counts.number_notifi_received_payment
  );
}
