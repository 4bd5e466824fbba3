import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { AppState, resetAppState } from '../core/state/app-state';
import { leaveUnread } from '../core/store/pieces';
import { WholeState } from '../core/store/whole-state';
import { PendingWorkBadgePoll } from './pending-work-badge-poll';

it('goes on counting when the app reads its queues again', async () => {
  vi.useFakeTimers();
  resetAppState();
  let reading = Promise.resolve();
  TestBed.configureTestingModule({
    providers: [{ provide: WholeState, useValue: { ready: () => reading } }],
  });
  TestBed.inject(PendingWorkBadgePoll).start((counts) => counts.number_notifi_saved_task);
  await vi.advanceTimersByTimeAsync(200);
  leaveUnread(AppState, 'checkedTask');
  reading = new Promise<void>((resolve) => setTimeout(resolve, 4000)).then(() => {
    AppState.checkedTask = { _1: {} };
  });
  await vi.advanceTimersByTimeAsync(4000);
  expect(AppState.total_saved_tasks).toBe(1);
  vi.useRealTimers();
});
