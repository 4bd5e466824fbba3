import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it } from 'vitest';

import { ServerClient, type ServerReply } from '../core/server/server-client';
import { AppState, resetAppState } from '../core/state/app-state';
import { Change } from '../core/store/change';
import { Store } from '../core/store/store';
import type { CreditNote } from '../records/van-stock';
import { CreditNotes } from './credit-notes';

const [first, second] = [{ id: '1' }, { id: '2' }] as [CreditNote, CreditNote];
/**
 * Set as soon as download is called, because the request is made before its first await; calling
 * it earlier would fail or settle an older request.
 */
let answer: (reply: ServerReply) => void;
let notes: CreditNotes;

beforeEach(() => {
  AppState.dataInfo = { pending_credit_note: { _1: first, _2: second } };
  TestBed.configureTestingModule({
    providers: [
      {
        provide: ServerClient,
        useValue: { ask: () => new Promise((resolve) => (answer = resolve)) },
      },
      {
        provide: Store,
        useValue: {
          save: () => {},
          saveAccepted: async (make: (change: Change) => void) => make(new Change(AppState)),
        },
      },
    ],
  });
  notes = TestBed.inject(CreditNotes);
});

afterEach(() => resetAppState('dataInfo'));

it('an accepted answer replaces the notes on the phone, also by none', async () => {
  const download = notes.download();
  answer({ success: true, list: [], total_row: 0 });
  expect(await download).toBe(true);
  expect(notes.pending()).toEqual([]);
});

it('notes that come as a list can be decided, too', async () => {
  const download = notes.download();
  // The empty note has no id and is dropped. The others are stored under _1 and _2, which is how
  // remove finds the second.
  answer({ success: true, list: [first, {}, second] });
  await download;
  await notes.remove(second);
  expect(AppState.dataInfo?.pending_credit_note).toEqual({ _1: first });
});

it('an answer from before a decision brings only the others', async () => {
  const download = notes.download();
  // The key _1 is noted as decided after the download began, so the late answer loses that note
  // and keeps only _3.
  await notes.remove(first);
  answer({ success: true, list: { _1: first, _3: { id: '3' } } });
  expect(await download).toBe(true);
  expect(notes.pending()).toEqual([{ id: '3' }]);
});

it('an answer that comes after a log-out is for nobody', async () => {
  const download = notes.download();
  // A new object is enough: download compares identity, not content, and leaves the new set
  // untouched.
  AppState.dataInfo = {};
  answer({ success: true, list: { _1: first } });
  expect(await download).toBe(false);
  expect(AppState.dataInfo).toEqual({});
});
