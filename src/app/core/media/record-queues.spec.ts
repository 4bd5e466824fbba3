import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { BrowserFiles, Files } from '../../platform/files';
import { Dialogs } from '../overlays/dialogs';
import { ServerCalls, type ServerCall } from '../server/server-calls';
import { AppState, resetAppState } from '../state/app-state';
import { Store } from '../store/store';
import { allKeys } from '../store/store-keys';
import { RecordQueues, type RecordCall } from './record-queues';

const photo = { path: 'data/', name: '1.jpg' };
const collection = { uploaded: 0, amount_receive: 5, list_photo: [photo] };
const call: RecordCall = { operation: { event_post: 'collect' }, failure: () => '' };
const send = vi.fn(async ({ whenAccepted }: ServerCall) => {
  const reply = { success: true, id: 9 };
  await whenAccepted?.(reply);
  return reply;
});
const isConnected = vi.fn(async () => false);
let queues: RecordQueues;
let store: Store;

beforeEach(async () => {
  resetAppState();
  send.mockClear();
  TestBed.configureTestingModule({
    providers: [
      { provide: Files, useValue: new BrowserFiles() },
      { provide: Dialogs, useValue: { alert: async () => {} } },
      { provide: ServerCalls, useValue: { send, isConnected } },
    ],
  });
  queues = TestBed.inject(RecordQueues);
  store = TestBed.inject(Store);
  await store.removeAll(allKeys);
  AppState.dataReceivedPayment = { _1: collection };
});

afterEach(() => (globalThis.velmoraWorld = {}));

it('a record that stays after it was sent is marked in the step that hands over its files', async () => {
  const isSent = await queues.send('dataReceivedPayment', '_1', {
    ...call,
    left: { ...collection, list_photo: [] },
    files: ({ id }) => [
      {
        event: 'upload_photo_collect_payment_depo_offline',
        folder: photo.path,
        name: photo.name,
        fields: { task_id: id as number },
        kind: 'photo',
      },
    ],
  });
  expect(isSent).toBe(true);
  expect(await store.readAll(['dataReceivedPayment', 'dataUnsentFiles'])).toMatchObject({
    dataReceivedPayment: { _1: { uploaded: 1, amount_receive: 5, list_photo: [] } },
    dataUnsentFiles: [{ name: '1.jpg', fields: { task_id: 9 } }],
  });
});

it('the first try is noted before the record goes, on a full phone in the state, and never without a line', async () => {
  const tried: unknown[] = [];
  const look = async () => {
    tried.push(AppState.dataReceivedPayment['_1']?.['tried']);
    return { success: true, id: 9 };
  };
  send.mockImplementationOnce(look).mockImplementationOnce(look);
  globalThis.velmoraWorld = { storeFails: { write: true } };
  const sendNow = () =>
    queues.send('dataReceivedPayment', '_1', { ...call, firstTry: { tried: 1 } });
  await sendNow();
  isConnected.mockResolvedValueOnce(true);
  await sendNow();
  expect(tried).toEqual([undefined, 1]);
  globalThis.velmoraWorld = {};
  expect(await store.isWorkWritten()).toBe(true);
  expect(await store.read('dataReceivedPayment')).toEqual({ _1: { ...collection, tried: 1 } });
});
