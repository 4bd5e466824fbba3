import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { ServerClient } from '../core/server/server-client';
import { AppState } from '../core/state/app-state';
import { Change } from '../core/store/change';
import { Store } from '../core/store/store';
import { isTried } from '../payments/saved/payment-rows';
import { PaymentUpload } from '../payments/saved/payment-upload';
import type { LoginRecord } from '../records/login-record';
import { receivedSinceDownload } from '../records/received-payment';
import { dialogs, startPhone } from '../testing';
import { DeliveryDownload } from './delivery-download';

const paid = {
  id: 1,
  uploaded: 0,
  invoice_id: '51',
  amount_receive: 100,
  dateTime: 'then',
  outlet_info: {},
};
const answers: Record<string, () => unknown> = {};

async function start(payment: object): Promise<void> {
  await startPhone();
  const change = async (make: (change: Change) => void) => {
    make(new Change(AppState));
    return true;
  };
  const ask = async ({ event_post }: { event_post: string }) => answers[event_post]!();
  TestBed.overrideProvider(ServerClient, { useValue: { ask } });
  TestBed.overrideProvider(Store, {
    useValue: { saveAccepted: change, saveDownload: change, isWorkWritten: async () => true },
  });
  AppState.dataInfo = { data_login: { account: '1', password: 'x' } as LoginRecord };
  AppState.dataReceivedPayment = { _1: { ...paid, ...payment } };
}

const fails = (status: number) => () => {
  throw { name: 'HttpErrorResponse', status, message: '' };
};

it.each([
  ['it is booked', () => ({ success: true }), { since: 0, isTried: false, uploaded: 1 }],
  ['it is refused', () => ({ success: false }), { since: 100, isTried: false, uploaded: 0 }],
  ['the server fails on it', fails(500), { since: 100, isTried: false, uploaded: 0 }],
])('new orders come after a payment without an answer is settled: %s', async (_, answer, known) => {
  await start({ first_sent: 'then' });
  const asked = vi.fn(() => ({ success: true, data: {} }));
  Object.assign(answers, { post_pos_receive_payment: answer, api_getdata: asked });
  const downloads = TestBed.inject(DeliveryDownload);
  expect(await downloads.download('outlets', { failure: () => '' })).toBe(true);
  const { _1: payment } = AppState.dataReceivedPayment;
  expect({
    since: receivedSinceDownload('51', AppState.dataReceivedPayment),
    isTried: isTried(payment!),
    uploaded: payment!.uploaded,
  }).toEqual(known);
  expect(dialogs.alert).not.toHaveBeenCalled();
});

it.each([0, 503])(
  'without an answer (%i) the old orders stay, and the user is told',
  async (status) => {
    await start({ first_sent: 'then' });
    const asked = vi.fn();
    Object.assign(answers, { post_pos_receive_payment: fails(status), api_getdata: asked });
    const downloads = TestBed.inject(DeliveryDownload);
    expect(await downloads.download('outlets', { failure: () => '' })).toBe(false);
    expect(asked).not.toHaveBeenCalled();
    expect(dialogs.alert).toHaveBeenCalledOnce();
    expect(isTried(AppState.dataReceivedPayment['_1']!)).toBe(true);
  },
);

it('a first failure may have booked it; what the server refuses it has not', async () => {
  await start({});
  const upload = async () => {
    const { _1: payment } = AppState.dataReceivedPayment;
    expect(await TestBed.inject(PaymentUpload).send('_1', payment as never)).toBe(false);
    return isTried(AppState.dataReceivedPayment['_1']!);
  };
  answers['post_pos_receive_payment'] = fails(500);
  expect(await upload()).toBe(true);
  answers['post_pos_receive_payment'] = () => ({ success: false, message: 'Unknown' });
  expect(await upload()).toBe(false);
  expect(dialogs.alert).toHaveBeenLastCalledWith('Unknown', expect.anything());
});
