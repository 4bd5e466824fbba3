import type { LabelKey } from '../core/labels/label-table';
import type { AppStateFields } from '../core/state/app-state';
import { recordCount, unsentCount } from '../records/pending-work';

/** The queues that a log-out names when they hold unsent work, in the order in which it looks at them. */
const namedQueues = [
  ['checkedTaskDelivery', unsentCount, 'saved_delivery'],
  ['checkedTaskWorkReview', recordCount, 'work_review'],
  ['checkedTaskWorkWith', recordCount, 'work_with'],
  ['dataReceivedPayment', unsentCount, 'received_payment'],
  ['dataExpenses', unsentCount, 'expenses'],
] as const;

/** Visits, van sales and outlets: these leave their queue once they are sent. */
const otherQueues = ['checkedTask', 'savedOutlet', 'outletUpdated'] as const;

type Queues = Pick<AppStateFields, (typeof namedQueues)[number][0] | (typeof otherQueues)[number]>;

/** What a log-out would lose first: the label of its queue, "" for one without a name, undefined for none. */
export function firstUnsentWork(state: Queues): LabelKey | '' | undefined {
  const named = namedQueues.find(([queue, count]) => count(state[queue]) > 0);
  if (named) return named[2];
  return otherQueues.some((queue) => recordCount(state[queue]) > 0) ? '' : undefined;
}
