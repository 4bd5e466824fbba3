/*
 * Checks what a download of purchase orders does to the saved deliveries, edits and payments
 * beside the new list itself. Each test fills AppState, downloads one kind and looks at what was
 * removed or marked. The server's reply is fixed, and isStored decides whether the store keeps the
 * change or undoes it. PaymentUpload is not replaced, so a download for outlets first passes
 * through its real settleTried.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, vi } from 'vitest';

import { MediaFiles } from '../core/media/media-files';
import { ServerCalls } from '../core/server/server-calls';
import { AppState, resetAppState } from '../core/state/app-state';
import { Change } from '../core/store/change';
import { Store } from '../core/store/store';
import { deletedDelivery } from '../records/deleted-delivery';
import type { AnyDeliveryRecord } from '../records/delivery';
import { DeliveryDownload } from './delivery-download';

/**
 * One object serves all tests. Orders that a test puts into data stay there for those after it, as
 * resetAppState does not touch them.
 */
const reply = {
  success: true,
  data: { _1: {} } as object,
  delivery_info: {},
  branch_info: {},
  list: [],
};
let isStored: boolean;
let download: (kind: 'outlets' | 'depots') => Promise<boolean>;

beforeEach(() => {
  resetAppState();
  isStored = true;
  // The change works on AppState at once, as the code under test relies on when it reads the new
  // orders back; a failed save has to undo it.
  const saveDownload = async (make: (change: Change) => void) => {
    const change = new Change(AppState);
    make(change);
    if (!isStored) change.undo();
    return isStored;
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: ServerCalls, useValue: { send: async () => reply } },
      { provide: Store, useValue: { saveDownload } },
      { provide: MediaFiles, useValue: { discardFilesOf: vi.fn() } },
    ],
  });
  const downloads = TestBed.inject(DeliveryDownload);
  download = (kind) => downloads.download(kind, { failure: () => '' });
});

it('an edit goes with the delivery that it was sent with, and no other does', async () => {
  const edited = { is_has_edit: 1 };
  // One task_id is text and the other a number: both must lead to an edit's key, _81 and _82. Only
  // the first delivery was sent, the third belongs to a depot, and _83 has no delivery at all.
  AppState.checkedTaskDelivery = {
    task_1: { uploaded: 1, task_id: '81', ...edited },
    task_2: { uploaded: 0, task_id: 82, ...edited },
    task_3: { uploaded: 1, is_depo: 1 },
  };
  AppState.editPO = { _81: { order: {} }, _82: { order: {} }, _83: { order: {} } };
  isStored = false;
  expect(await download('outlets')).toBe(false);
  expect(Object.keys(AppState.checkedTaskDelivery)).toEqual(['task_1', 'task_2', 'task_3']);
  expect(Object.keys(AppState.editPO)).toEqual(['_81', '_82', '_83']);

  isStored = true;
  // A download for depots drops only the sent depot delivery; task_1 waits for that of outlets.
  expect(await download('depots')).toBe(true);
  expect(Object.keys(AppState.checkedTaskDelivery)).toEqual(['task_1', 'task_2']);
  expect(await download('outlets')).toBe(true);
  expect(Object.keys(AppState.checkedTaskDelivery)).toEqual(['task_2']);
  expect(Object.keys(AppState.editPO)).toEqual(['_82', '_83']);
});

it('an edit goes when its order comes back delivered in part, unless its own delivery still waits', async () => {
  const partly = { status: 'Partial', status_num: '6' };
  // All three orders have an edit, but only _81 goes: the delivery of 82 is still unsent, and 83
  // has another status_num, although its status is the same.
  const list_invoices = [
    { task_id: '81', ...partly },
    { task_id: '82', ...partly },
    { task_id: '83', status: 'Partial', status_num: '1' },
  ];
  reply.data = { _1: { list_invoices } };
  AppState.checkedTaskDelivery = { task_2: { uploaded: 0, task_id: 82, is_has_edit: 1 } };
  AppState.editPO = { _81: { order: {} }, _82: { order: {} }, _83: { order: {} } };
  await download('outlets');
  expect(Object.keys(AppState.editPO)).toEqual(['_82', '_83']);
});

it('a delivery that may have arrived gives way to the next one only until its order comes anew', async () => {
  const tried = { uploaded: 0, inv_id: 5, first_sent: 'then' };
  AppState.checkedTaskDelivery = { task_1: tried, task_2: { ...tried, is_depo: 1 } };
  const isReplaced = () =>
    Object.values(AppState.checkedTaskDelivery).map(
      (record) => deletedDelivery(record as AnyDeliveryRecord) !== undefined,
    );
  // Both were tried and are not yet marked, so deleting either would leave a replacement. Each
  // download then sets is_deducted on its own kind alone.
  expect(isReplaced()).toEqual([true, true]);
  await download('outlets');
  expect(isReplaced()).toEqual([false, true]);
  await download('depots');
  expect(isReplaced()).toEqual([false, false]);
});

it('new amounts are less by the payments that the server had, and only by those', async () => {
  // Only the first payment qualifies: the second is not uploaded, and the third names no invoice.
  AppState.dataReceivedPayment = {
    _1: { uploaded: 1, invoice_id: '51' },
    _2: { uploaded: 0, invoice_id: '51' },
    _3: { uploaded: 1, invoice_id: '' },
  };
  const marked = () =>
    Object.values(AppState.dataReceivedPayment).map((payment) => payment['is_deducted']);
  // The download for depots returns before payments are marked, so it must leave them all alone.
  await download('depots');
  expect(marked()).toEqual([undefined, undefined, undefined]);
  await download('outlets');
  expect(marked()).toEqual([1, undefined, undefined]);
});
