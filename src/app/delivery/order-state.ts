import type { LabelTable } from '../core/labels/label-table';
import type { DeliveryInvoice } from '../records/delivery';

export interface OrderState {
  state: 'open' | 'partly' | 'done';
  text: string;
  /** On this phone. */
  isDelivered: boolean;
}

/** What the badge of an order says; none for a state that the server does not name. */
export function orderState(
  { status_f, delivery, delivery_status_f, is_has_edit }: DeliveryInvoice,
  { edited }: LabelTable,
): OrderState | undefined {
  const word = delivery ? delivery_status_f : status_f;
  const states = { FULLY: 'done', PARTIAL: 'partly', PENDING: 'open' } as const;
  if (!word) return undefined;
  const text = is_has_edit ? `${word} . ${edited}` : word;
  return { state: states[word], text, isDelivered: delivery === 1 };
}
