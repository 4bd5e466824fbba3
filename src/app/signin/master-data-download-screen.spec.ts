import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { Navigation } from '../core/navigation/navigation';
import { ServerCalls } from '../core/server/server-calls';
import { ServerClient, type ServerReply } from '../core/server/server-client';
import { AppState, resetAppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import type { LoginRecord } from '../records/login-record';
import { MasterDataDownloadScreen } from './master-data-download-screen';

it('ends when its screen is left: nobody is signed in again, and no form is taken away', async () => {
  resetAppState();
  AppState.data_login = { account: '10001' } as LoginRecord;
  const stored = { data_login: AppState.data_login };
  AppState.dataInfo = { ...stored };
  let answer!: (reply: ServerReply) => void;
  const ask = vi.fn(() => new Promise<ServerReply>((resolve) => (answer = resolve)));
  const navigation = { goHome: vi.fn(), root: vi.fn() };
  const store = { save: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: Navigation, useValue: navigation },
      { provide: Store, useValue: store },
      { provide: ServerClient, useValue: { ask } },
      { provide: ServerCalls, useValue: { isConnected: async () => true } },
    ],
  });
  const fixture = TestBed.createComponent(MasterDataDownloadScreen);
  fixture.componentRef.setInput('is_refresh', 1);
  fixture.detectChanges();
  await vi.waitFor(() => expect(ask).toHaveBeenCalled());
  fixture.componentInstance.ionViewWillLeave();
  answer({ success: true, month: 'May' });
  await new Promise((resolve) => setTimeout(resolve));
  expect(ask).toHaveBeenCalledOnce();
  expect(AppState.dataInfo).toEqual(stored);
  expect([store.save, navigation.goHome, navigation.root].flatMap((f) => f.mock.calls)).toEqual([]);
});
