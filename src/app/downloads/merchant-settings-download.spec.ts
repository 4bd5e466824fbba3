import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { ServerClient } from '../core/server/server-client';
import { AppState, resetAppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import type { LoginRecord } from '../records/login-record';
import type { MerchantSettings } from '../records/merchant-settings';
import { MerchantSettingsDownload } from './merchant-settings-download';

const before = { country_code: 'KH' } as MerchantSettings;
const merchant_info = { country_code: 'TH' };

it.each([
  ['an answer with settings', { success: true, merchant_info }, false, merchant_info],
  ['an answer without them', { success: true }, false, before],
  ['an answer with none in them', { success: true, merchant_info: [] }, false, before],
  ['a refusal', { success: false, merchant_info }, false, before],
  ['a failure', undefined, false, before],
  ['an answer after a log-out', { success: true, merchant_info }, true, undefined],
])('%s leaves the right settings', async (_, reply, signsOut, expected) => {
  resetAppState();
  AppState.dataInfo = { data_login: { account: '1' } as LoginRecord, merchant_info: before };
  const save = vi.fn();
  const send = async () => {
    if (signsOut) AppState.dataInfo = {};
    if (!reply) throw new Error();
    return reply;
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: ServerClient, useValue: { send } },
      { provide: Store, useValue: { save } },
    ],
  });
  await TestBed.inject(MerchantSettingsDownload).load_merchant_setting();
  expect(AppState.dataInfo.merchant_info).toEqual(expected);
  expect(save).toHaveBeenCalledTimes(expected === merchant_info ? 1 : 0);
});
