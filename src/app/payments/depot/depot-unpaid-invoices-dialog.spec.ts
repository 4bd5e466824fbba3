/*
 * Pays the same invoice twice in the dialog of unpaid invoices, then gives everything up. The
 * payment dialog is never opened: navigation.modal answers in its place. The test follows the mark
 * on the row, the question before leaving and, above all, which photo files remain.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { LocationGate } from '../../core/location/location-gate';
import { ServerCalls } from '../../core/server/server-calls';
import { Store } from '../../core/store/store';
import { dialogs, files, namesOfFiles, navigation, open, startPhone } from '../../testing';
import { DepotUnpaidInvoicesDialog } from './depot-unpaid-invoices-dialog';

it('marks what was paid, and asks before it gives that up; the photos go when the phone has noted it', async () => {
  await startPhone();
  // Its answer decides whether files that are no longer needed may be deleted.
  const isWorkWritten = vi.fn().mockResolvedValue(true);
  const store = { read: async () => undefined, isWorkWritten };
  TestBed.overrideProvider(Store, { useValue: store });
  const invoice = { id: '21', inv_code: 'INV21', date_process: {}, balance: { value: '15.53' } };
  TestBed.overrideProvider(ServerCalls, {
    useValue: { send: async () => ({ success: 1, list: { _21: invoice } }) },
  });
  TestBed.overrideProvider(LocationGate, { useValue: { pass: async () => false } });
  const dialog = await open(DepotUnpaidInvoicesDialog, {
    depo_info: { task_id: '9', depo_id: '2', depo_name: 'Depot Sok' },
    receive_payment_by: 'received_payment',
  });
  // Writes the photo first, as the payment has to name a file that exists, then lets the next
  // modal answer with that payment and taps the row.
  const pay = async (name: string, amount_receive: number) => {
    await files.write('data/', name, new Blob(['photo']));
    const data = { invoice_id: '21', amount_receive, list_photo: [{ path: 'data/', name }] };
    navigation.modal.mockResolvedValueOnce({ data });
    dialog.page.querySelector<HTMLElement>('app-invoice-row button')!.click();
    await dialog.settle();
    return dialog.page.querySelector('app-state-mark')!.classList;
  };
  // 5 of 15.53 leaves a rest. The second payment replaces it and covers the whole balance.
  expect(await pay('1.jpg', 5)).toContain('partly');
  // On a full phone a restart brings back what was replaced.
  isWorkWritten.mockResolvedValueOnce(false);
  expect(await pay('2.jpg', 15.53)).toContain('done');
  // Waits until the single `false` has been used up; otherwise the discarding below could receive
  // it.
  await vi.waitUntil(() => isWorkWritten.mock.calls.length === 2);
  // The first attempt is answered with no, so the dialog stays open and both files stay.
  dialogs.ask.mockResolvedValueOnce(false);
  await dialog.tap('discard');
  expect(navigation.close).not.toHaveBeenCalled();
  expect(await namesOfFiles()).toEqual(['1.jpg', '2.jpg']);
  await dialog.end('discard');
  expect(navigation.close.mock.calls).toEqual([['DepotUnpaidInvoicesDialog', { is_seleted: 0 }]]);
  // 2.jpg goes with the discarded payment. 1.jpg stays, because the phone had not noted its
  // replacement.
  await expect.poll(namesOfFiles).toEqual(['1.jpg']);
});
