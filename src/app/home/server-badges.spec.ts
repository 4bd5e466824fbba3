import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { ServerCalls } from '../core/server/server-calls';
import { ServerClient } from '../core/server/server-client';
import { AppState, resetAppState } from '../core/state/app-state';
import { leaveUnread } from '../core/store/pieces';
import { WholeState } from '../core/store/whole-state';
import { ServerBadges } from './server-badges';

it('counts the credit notes on the phone also when reading them takes longer than the wait', async () => {
  vi.useFakeTimers();
  resetAppState();
  AppState.emp_permission = { inventory: 1 };
  const set = (AppState.dataInfo = {});
  leaveUnread(set, 'pending_credit_note');
  const reading = new Promise<void>((resolve) => setTimeout(resolve, 5000)).then(() =>
    Object.assign(set, { pending_credit_note: { _1: {}, _2: {} } }),
  );
  TestBed.configureTestingModule({
    providers: [
      ServerBadges,
      { provide: ServerClient, useValue: {} },
      { provide: ServerCalls, useValue: {} },
      { provide: WholeState, useValue: { ready: () => reading } },
    ],
  });
  const badges = TestBed.inject(ServerBadges);
  badges.load_check_credit_note_pending();
  await vi.advanceTimersByTimeAsync(5000);
  expect(badges.number_notifi_pending_credit_note()).toBe(2);

  // One was decided, and the home is back.
  Object.assign(set, { pending_credit_note: { _2: {} } });
  badges.load_check_credit_note_pending();
  expect(badges.number_notifi_pending_credit_note()).toBe(1);
  vi.useRealTimers();
});
