import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { ReadAgain } from '../overlays/read-again';
import { afterPaint } from '../screen/after-paint';
import { AppState } from '../state/app-state';
import { restoreStart } from './restore-state';
import { Store } from './store';
import { WholeState } from './whole-state';

it('waits for work that was restored after the reading had begun', async () => {
  let sendSettings!: (response: unknown) => void;
  vi.stubGlobal('fetch', () => new Promise((resolve) => (sendSettings = resolve)));
  const dataCheckTask = { task_1: { uploaded: 0 } };
  const store = { readQueues: async () => ({ dataCheckTask }), readRest: async () => undefined };
  TestBed.configureTestingModule({
    providers: [
      { provide: Store, useValue: store },
      { provide: ReadAgain, useValue: { until: (read: () => unknown) => read() } },
    ],
  });
  const state = TestBed.inject(WholeState);

  // The start-up screen is still shown, and the settings are read late.
  void state.ready();
  await afterPaint();
  await vi.waitFor(() => expect(sendSettings).toBeDefined());
  restoreStart({ data_get_from_server: { success: true, data_login: {} } });
  const ready = state.ready();
  const settings = { domain: '/', s_token: '', urlTileLayerMap: '', copy_right: '' };
  sendSettings({ json: async () => settings });
  await ready;

  expect(AppState.checkedTask).toEqual(dataCheckTask);
});
