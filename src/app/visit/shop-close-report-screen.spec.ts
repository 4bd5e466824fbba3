/*
 * Runs the closed-shop report for an outlet under review through a failed save, a successful one
 * and a further tap. The mocked store applies the real change to AppState, so the test can look
 * there for what was kept.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { AppState } from '../core/state/app-state';
import { Change } from '../core/store/change';
import { Store } from '../core/store/store';
import { ShopCloseReportScreen } from './shop-close-report-screen';
import { open, startPhone } from '../testing';

beforeEach(startPhone);
afterEach(() => vi.unstubAllGlobals());

it('closes an outlet of a review only when its report is stored, and leaves the visits alone', async () => {
  let isFull = true;
  // Behaves like a store without room while isFull is set: the change is made, undone again, and
  // reported as false.
  const saveWork = vi.fn(async (make: (change: Change) => void) => {
    const change = new Change(AppState);
    make(change);
    if (isFull) change.undo();
    return !isFull;
  });
  TestBed.overrideProvider(Store, { useValue: { read: async () => undefined, saveWork } });
  const report = await open(ShopCloseReportScreen, {
    outlet_id: '5',
    task_id: '',
    lat: '',
    long: '',
    outletInfo: { pk_i_id: '5', s_name: 'Sok shop', city_id: '7', emp_id: '3' },
  });
  const note = report.page.querySelector('textarea')!;
  // A single space counts as a note, since the screen refuses only an empty one.
  note.value = ' ';
  note.dispatchEvent(new Event('input'));

  await report.tap('Save');
  // Waits for the outcome of the save, as the tap may return earlier.
  await vi.waitUntil(() => saveWork.mock.settledResults.length === 1);
  expect(AppState.checkedTaskWorkReview).toEqual({});
  isFull = false;
  await report.tap('Save');
  await vi.waitUntil(() => saveWork.mock.settledResults.length === 2);
  // The second of two quick taps.
  await report.tap('Save');
  const [[key, record]] = Object.entries(AppState.checkedTaskWorkReview) as [[string, object]];
  // The id inside the record must match the number in its key.
  expect(record).toMatchObject({
    id_outlet: '5',
    outlet_name: 'Sok shop',
    coord_lat: '',
    is_shop_close: 1,
    outlet_info: { city: '7' },
    feedback: { _10: { status: 3, note: ' ', duration_voice: 0 } },
    checkTaskID: Number(key.replace('task_', '')),
  });
  expect(AppState.checkedTask).toEqual({});
});
