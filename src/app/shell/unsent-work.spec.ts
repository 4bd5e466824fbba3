import { expect, it } from 'vitest';

import { initialAppState } from '../core/state/app-state';
import { firstUnsentWork } from './unsent-work';

const waiting = { task_1: { uploaded: 0 } };
const sent = { task_1: { uploaded: 1 } };

const order = [
  ['checkedTaskDelivery', 'saved_delivery'],
  ['checkedTaskWorkReview', 'work_review'],
  ['checkedTaskWorkWith', 'work_with'],
  ['dataReceivedPayment', 'received_payment'],
  ['dataExpenses', 'expenses'],
  ['checkedTask', ''],
  ['savedOutlet', ''],
  ['outletUpdated', ''],
] as const;

it.each(order.map(([queue, label], index) => ({ queue, label, index })))(
  'unsent work in $queue comes before all that follows',
  ({ label, index }) => {
    const queues = order.slice(index).map(([queue]) => [queue, waiting]);
    expect(firstUnsentWork({ ...initialAppState(), ...Object.fromEntries(queues) })).toBe(label);
  },
);

it('sent deliveries, payments and expenses hold nobody back', () => {
  const queues = { checkedTaskDelivery: sent, dataReceivedPayment: sent, dataExpenses: sent };
  expect(firstUnsentWork({ ...initialAppState(), ...queues })).toBeUndefined();
});
