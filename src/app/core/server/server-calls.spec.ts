import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

import { NetworkConnection } from '../../platform/network-connection';
import { Busy } from '../overlays/busy';
import { Dialogs } from '../overlays/dialogs';
import { AppState, resetAppState } from '../state/app-state';
import type { LoginRecord } from '../../records/login-record';
import { ServerCalls } from './server-calls';
import { ServerClient, type ServerReply } from './server-client';

const alert = vi.fn(async () => undefined);
const operation = { event_post: 'scan' };
const failure = () => 'Unable to scan.';
let reply: ServerReply;
let isBusy: boolean;

beforeEach(() => {
  isBusy = false;
  alert.mockClear();
  AppState.dataInfo = { data_login: { account: '1', password: 'x' } as LoginRecord };
  TestBed.configureTestingModule({
    providers: [
      { provide: Dialogs, useValue: { alert } },
      { provide: NetworkConnection, useValue: { type: async () => 'wifi' } },
      { provide: ServerClient, useValue: { ask: async () => reply } },
      {
        provide: Busy,
        useValue: { run: async (work: () => unknown) => (isBusy ? undefined : work()) },
      },
    ],
  });
});

afterEach(() => resetAppState('dataInfo'));

it.each([
  ['with a reason', { success: false, message: 'Unknown code' }, 'Unknown code'],
  ['with an empty one', { success: false, message: '' }, 'Unable to scan.'],
  ['with an empty list', { success: false, message: [] as never }, 'Unable to scan.'],
  ['without a word', { success: false }, 'Unable to scan.'],
])('a refusal %s is told', async (_, given, text) => {
  reply = given;
  expect(await TestBed.inject(ServerCalls).send({ operation, failure })).toBeUndefined();
  expect(alert).toHaveBeenCalledExactlyOnceWith(text, expect.anything());
});

it('what follows from an accepted reply is done before the overlay goes', async () => {
  reply = { success: true, id: 7 };
  const steps: unknown[] = [];
  const { run } = TestBed.inject(Busy);
  TestBed.inject(Busy).run = async (work) => {
    const done = await run(work);
    steps.push('overlay gone');
    return done;
  };
  const whenAccepted = async ({ id }: ServerReply) => void steps.push(await Promise.resolve(id));
  expect(await TestBed.inject(ServerCalls).send({ operation, failure, whenAccepted })).toBe(reply);
  expect(steps).toEqual([7, 'overlay gone']);
});

it('behind the overlay of other work it does not pass for a call that was made', async () => {
  reply = { success: true };
  isBusy = true;
  await expect(TestBed.inject(ServerCalls).send({ operation, failure })).rejects.toThrow();
});
