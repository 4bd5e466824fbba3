/*
 * Checks that one visit's work does not leak into another, and which files a discarded visit takes
 * along. The service and the shared state are real, while navigation, files and store are mocks.
 * State and mocks outlive a test, so both are reset before each one.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it, vi } from 'vitest';

import { Navigation } from '../core/navigation/navigation';
import { AppState, resetAppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import { Files } from '../platform/files';
import type { VisitRecord, VisitSections } from '../records/visit';
import { testTerms } from '../schemes/engine/testing';
import { VisitInProgress } from './visit-in-progress';

const { outlet } = testTerms({});
const photo = (name: string) => ({ id: '1', image_stock_name: name, url_image_stock: 'data/' });
const sections = {
  stock: { pro_1: photo('stock.jpg') },
  promotion: { pro_2: { id: '2', file_name_voice: 'note.mp3', path_voice: 'temp/' } },
  order: { pro_1: { id: '1', qty: 3 } },
} as unknown as VisitSections;

const remove = vi.fn();
const isWorkWritten = vi.fn();
let visit: VisitInProgress;

beforeEach(() => {
  resetAppState();
  remove.mockReset();
  // By default the store reports the work as written, for which the removal of files waits.
  isWorkWritten.mockReset().mockResolvedValue(true);
  TestBed.configureTestingModule({
    providers: [
      { provide: Navigation, useValue: {} },
      { provide: Files, useValue: { remove } },
      { provide: Store, useValue: { read: async () => [{ name: 'unsent.jpg' }], isWorkWritten } },
    ],
  });
  visit = TestBed.inject(VisitInProgress);
});

function saveAndReopen(): VisitRecord {
  const saved = { ...sections, taskCheckID: 5, domestic_trade_id: 2 } as VisitRecord;
  // The record must be listed before `reopen`, which looks there to tell a correction from a new
  // visit. `start` then needs `update_task` 1, or it would empty what was just brought in.
  AppState.checkedTask = { task_5: saved };
  visit.reopen(saved);
  visit.start(outlet, { update_task: 1 });
  return saved;
}

it('a new visit has nothing of the one before; a corrected one has its own copy of the saved work', () => {
  const saved = saveAndReopen();
  expect(visit.saved).toBe(saved);
  expect(visit.sections).toMatchObject(sections);
  // Writes into the state as a dialog would; the saved record must not notice.
  AppState.stock_list['pro_1'] = {};
  expect(saved.stock['pro_1']).toEqual(photo('stock.jpg'));

  visit.start(outlet, {});
  expect(visit.saved).toBeUndefined();
  expect(Object.values(visit.sections)).toEqual(Object.keys(visit.sections).map(() => ({})));
});

it('what is discarded takes its files along, but none that anything else names', async () => {
  // The store's list also names `unsent.jpg`, so that photo has to stay.
  Object.assign(AppState, {
    stock_list: { pro_1: photo('stock.jpg'), pro_2: photo('unsent.jpg') },
    promotion_list: sections.promotion,
  });
  await visit.discard();
  expect(remove.mock.calls).toEqual([
    ['data/', 'stock.jpg'],
    ['temp/', 'note.mp3'],
  ]);

  remove.mockReset();
  saveAndReopen();
  // The saved visit still names `stock.jpg` and `note.mp3`, which leaves only the retaken photo to
  // remove.
  AppState.stock_list['pro_1'] = photo('retaken.jpg') as never;
  await visit.discard();
  expect(remove.mock.calls).toEqual([['data/', 'retaken.jpg']]);
  expect(AppState.last_id_checkedTask).toBe('');

  // A restart of a full phone brings the visit back.
  remove.mockReset();
  // This once the work could not be written, so the files must stay for the visit that may come
  // back.
  isWorkWritten.mockResolvedValueOnce(false);
  AppState.stock_list = { pro_1: photo('new.jpg') } as never;
  await visit.discard();
  expect(remove).not.toHaveBeenCalled();
});
