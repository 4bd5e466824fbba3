import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';

import { LocationGate } from '../../core/location/location-gate';
import { ServerCalls } from '../../core/server/server-calls';
import { dialogs, files, namesOfFiles, navigation, open, startPhone } from '../../testing';
import { DepotUnpaidInvoicesDialog } from './depot-unpaid-invoices-dialog';

it('asks before it gives up what was collected, and then its photos go', async () => {
  await startPhone();
  const invoice = { id: '21', inv_code: 'INV21', date_process: {}, balance: {} };
  TestBed.overrideProvider(ServerCalls, {
    useValue: { send: async () => ({ success: 1, list: { _21: invoice } }) },
  });
  TestBed.overrideProvider(LocationGate, { useValue: { pass: async () => false } });
  const dialog = await open(DepotUnpaidInvoicesDialog, {
    depo_info: { task_id: '9', depo_id: '2', depo_name: 'Depot Sok' },
    receive_payment_by: 'received_payment',
  });
  await files.write('data/', '1.jpg', new Blob(['photo']));
  const data = { invoice_id: '21', list_photo: [{ path: 'data/', name: '1.jpg' }] };
  navigation.modal.mockResolvedValueOnce({ data });
  dialog.page.querySelector<HTMLElement>('app-invoice-row button')!.click();
  dialogs.ask.mockResolvedValueOnce(false);
  await dialog.tap('discard');
  expect(navigation.close).not.toHaveBeenCalled();
  expect(await namesOfFiles()).toEqual(['1.jpg']);
  await dialog.end('discard');
  expect(navigation.close.mock.calls).toEqual([['DepotUnpaidInvoicesDialog', { is_seleted: 0 }]]);
  await expect.poll(namesOfFiles).toEqual([]);
});
