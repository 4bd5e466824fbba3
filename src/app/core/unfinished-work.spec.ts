import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, vi } from 'vitest';

import type { StoredDataSet } from '../records/stored-data-set';
import { Navigation } from './navigation/navigation';
import { Dialogs } from './overlays/dialogs';
import { AppState, resetAppState } from './state/app-state';
import { PieceDatabase } from './store/piece-database';
import { Store } from './store/store';
import { allKeys } from './store/store-keys';
import { UnfinishedWork } from './unfinished-work';

/**
 * Screen names and parameters land here in the order of the calls, so it has to be emptied before
 * each test.
 */
const opened: unknown[] = [];
const navigation = {
  root: async (name: string) => void opened.push(name),
  rootWith: async (name: string, more: () => Promise<void>) => {
    opened.push(name);
    await more();
  },
  open: vi.fn(async (_name: string, params: object) => void opened.push(params)),
};
let unfinished: UnfinishedWork;
let store: Store;

/**
 * Work is stored under the emp_id of this login, and openOver picks by it.
 */
const signIn = (emp_id: string) =>
  (AppState.dataInfo = { data_login: { emp_id, password: '1' } } as StoredDataSet);
const begin = (id: string) => unfinished.begin('OutletDetailScreen', () => ({ id }));
const stored = async () =>
  Object.values((await store.read('dataUnfinishedWork')) ?? {}).map(({ params }) => params.id);

beforeEach(async () => {
  resetAppState();
  opened.length = 0;
  TestBed.configureTestingModule({
    providers: [
      { provide: Navigation, useValue: navigation },
      { provide: Dialogs, useValue: { alert: async () => {} } },
    ],
  });
  store = TestBed.inject(Store);
  unfinished = TestBed.inject(UnfinishedWork);
  // The database outlives a single test, so work stored by an earlier one would show up in the
  // next.
  await store.removeAll(allKeys);
  signIn('7');
});

// While the save runs, end has taken the work's maker away, so the keep in the microtask stores
// nothing. The failed write runs the undo, which puts the maker back and keeps "a". The second
// save goes through and leaves nothing stored.
it('is not stored while it is being saved, but at once when that fails', async () => {
  begin('a');
  const save = () =>
    store.saveWork((change) => {
      unfinished.end(change);
      change.set(['editPO', '_1'], {});
      // The app goes to the back.
      queueMicrotask(() => unfinished.keep());
    });
  // Just the first write is rejected; later ones reach the real method.
  vi.spyOn(TestBed.inject(PieceDatabase), 'write').mockRejectedValueOnce(new Error('full'));
  expect(await save()).toBe(false);
  expect(await stored()).toEqual(['a']);
  expect(await save()).toBe(true);
  expect(await stored()).toEqual([]);
});

it('opens for its user over the first screen; what cannot be opened waits for the next start', async () => {
  begin('old');
  unfinished.keep();
  // A new begin replaces the maker of the one before, so "old" had to be kept first.
  begin('new');
  unfinished.keep();
  signIn('8');
  await unfinished.openOver('PosHomeScreen');
  expect(opened).toEqual(['PosHomeScreen']);

  signIn('7');
  navigation.open.mockRejectedValueOnce(new Error('broken'));
  await unfinished.openOver('PosHomeScreen');
  // The latest work is tried first: "new" fails before it is logged, the first screen is set up
  // again, and then "old" opens. The slice skips the entry of user 8.
  expect(opened.slice(1)).toEqual(['PosHomeScreen', 'PosHomeScreen', { id: 'old' }]);
  expect(await stored()).toEqual(['old', 'new']);
});
