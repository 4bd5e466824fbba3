/*
 * Checks what `DeliveryInProgress.save` leaves in the shared `AppState`, with a small fake store
 * in place of the real one. The fake applies the change through a real `Change`, so the assertions
 * look at the state itself and not at calls. The tests go through a failed and a repeated save,
 * the change of a saved delivery, and an order whose earlier delivery was deleted after a try.
 * State, clock and store switch are set anew before each of them, as all are shared.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, vi } from 'vitest';

import { Navigation } from '../core/navigation/navigation';
import { AppState, resetAppState } from '../core/state/app-state';
import { Change } from '../core/store/change';
import { Store } from '../core/store/store';
import { deletedDelivery } from '../records/deleted-delivery';
import type { DeliveredPlace } from '../records/delivered-goods';
import type { AnyDeliveryRecord, DeliveryRecord } from '../records/delivery';
import { DeliveryInProgress } from './delivery-in-progress';

/**
 * Its id 7 is what the tests find again as the key `_7` in `list_items`.
 */
const soap: DeliveredPlace = {
  status: 'product',
  data: { id: 7, code: 'S', name: 'Soap', qty: 5, qty_in: 5, qty_out: '' },
};
/**
 * Read only when `saveWork` has made its change, so a test can flip it between two saves.
 */
let isFull = false;
const store = {
  save: () => {},
  // A full phone is played by making the change and undoing it: what `make` did outside the change
  // would survive and show up in the first test.
  async saveWork(make: (change: Change) => void) {
    const change = new Change(AppState);
    make(change);
    if (isFull) change.undo();
    return !isFull;
  },
};

beforeEach(() => {
  resetAppState();
  isFull = false;
  // Months count from 0, so this is 5 March, which the last test expects as '05-03-2027 10:15:00'.
  vi.useFakeTimers({ now: new Date(2027, 2, 5, 10, 15) });
  TestBed.configureTestingModule({
    providers: [
      { provide: Store, useValue: store },
      { provide: Navigation, useValue: {} },
    ],
  });
  // Vitest runs a function returned from `beforeEach` after the test, which gives the real clock
  // back.
  return () => vi.useRealTimers();
});

/**
 * Hands back what it is given, so the record holds just the goods, `uploaded`, the id and the
 * time.
 */
const save = (delivery: DeliveryInProgress) => delivery.save((taken) => taken as DeliveryRecord);

it('a delivery that cannot be stored goes on, and a stored one ends', async () => {
  const delivery = TestBed.inject(DeliveryInProgress);
  delivery.begin();
  delivery.deliver(soap, '3');
  isFull = true;
  expect(await save(delivery)).toBe(false);
  // Both halves matter: the entered quantity is still there for another try, and no half-stored
  // record stays behind.
  expect([delivery.quantityOf(soap), AppState.checkedTaskDelivery]).toEqual(['3', {}]);
  isFull = false;
  AppState.last_qr_code = 'ORD-1';
  expect(await save(delivery)).toBe(true);
  expect([delivery.quantityOf(soap), AppState.last_qr_code]).toEqual([undefined, '']);
  const [record] = Object.values(AppState.checkedTaskDelivery);
  expect(record).toMatchObject({ uploaded: 0, list_items: { _7: { qty: '3' } } });
});

it.each([
  // So it is on a full phone also after it was sent.
  ['without a note that it was sent', {}],
  ['that the server may have', { first_sent: 'then', is_deducted: 1 }],
])('a changed delivery %s keeps its id, its place and its time', async (_, tried) => {
  const saved = { idCheckTask: 1, datetime: 'then', ...tried, list_items: { _7: { qty: '3' } } };
  AppState.checkedTaskDelivery = { task_1: saved, task_2: {} };
  const delivery = TestBed.inject(DeliveryInProgress);
  delivery.reopen(saved as unknown as DeliveryRecord);
  delivery.deliver(soap, '4');
  // The same object, not an equal one: typing a new quantity must not reach the saved record
  // before the save.
  expect(AppState.checkedTaskDelivery['task_1']).toBe(saved);
  await save(delivery);
  // Keys keep the order in which they were added, so a record that was removed and added again
  // would come after `task_2`.
  expect(Object.keys(AppState.checkedTaskDelivery)).toEqual(['task_1', 'task_2']);
  const changed = { ...tried, idCheckTask: 1, datetime: 'then', list_items: { _7: { qty: '4' } } };
  expect(AppState.checkedTaskDelivery['task_1']).toMatchObject(changed);
  expect(AppState.id_saved_task_update).toBe('');
});

it('an order whose delivery was sent in vain and deleted is delivered in its place', async () => {
  const sent = { idCheckTask: 1, inv_id: 5, first_sent: 'then' } as DeliveryRecord;
  AppState.checkedTaskDelivery = { task_1: deletedDelivery(sent)! };
  const delivery = TestBed.inject(DeliveryInProgress);
  // Only the third matches the deleted delivery: the first has its order id but belongs to a
  // depot, the second has another id. That 5 and '5' match shows that the type of the id does not
  // count.
  for (const order of [{ inv_id: '5', is_depo: 1 }, { inv_id: '6' }, { inv_id: '5' }]) {
    await delivery.save((taken) => ({ ...taken, ...order }) as AnyDeliveryRecord);
  }
  // The first entry is what the deletion left under `task_1`; the three saves follow in their
  // order.
  const [, ...saved] = Object.values(AppState.checkedTaskDelivery);
  const now = '05-03-2027 10:15:00';
  expect(saved.map(({ datetime }) => datetime)).toEqual([now, now, 'then']);
  expect(saved[2]).toMatchObject({ uploaded: 0, first_sent: 'then' });
});
