import { freeId } from '../text/ids';
import { AppState } from './app-state';

/**
 * The id of a new visit, sale, delivery or payment: a payment has the id of what it pays, so no two of them may share one.
 * Take it inside the change of `Store.saveWork`.
 */
export function newId(): number {
  const { checkedTask, checkedTaskDelivery, dataReceivedPayment, dataSavedSale } = AppState;
  return freeId(
    (id) =>
      `task_${id}` in checkedTask ||
      `task_${id}` in checkedTaskDelivery ||
      `_${id}` in dataReceivedPayment ||
      `_${id}` in dataSavedSale,
  );
}
