import { AppState } from '../core/state/app-state';
import type { Change } from '../core/store/change';
import type { Keyed } from '../records/keyed';
import {
  receivedPayment,
  type PaidInvoice,
  type PaymentMethodAmount,
  type ReceivedPayment,
} from '../records/received-payment';

/** Adds a payment to those that wait to be sent, in the place of an earlier one with its id. */
export function putPayment(
  change: Change,
  paid: PaidInvoice,
  amounts: Keyed<PaymentMethodAmount>,
): ReceivedPayment {
  const record = receivedPayment(paid, amounts, AppState.dataInfo ?? {});
  change.set(['dataReceivedPayment', `_${record.id}`], record);
  return record;
}
