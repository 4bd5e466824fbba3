/*
 * Runs the payment dialog with real taps and photo files, and checks what it hands to its opener.
 * Saving has to give the payment with its photos in the order shown; leaving has to give an empty
 * result and remove the files.
 */
import { beforeEach, expect, it } from 'vitest';

import { AppState } from '../../core/state/app-state';
import { namesOfFiles, navigation, open, startPhone } from '../../testing';
import { DepotInvoicePaymentDialog } from './depot-invoice-payment-dialog';

const params = {
  depo_info: { task_id: '9', depo_id: '2', depo_name: 'Depot Sok', depo_phone: '' },
  data_inv: {
    id: '21',
    inv_code: 'INV21',
    balance: { value: '100', value_formate: '100.00' },
    currency_symbol: '$',
  },
  receive_payment_by: 'received_payment',
};

beforeEach(async () => {
  await startPhone();
  // The only method takes over the balance of the invoice, which is why amount_receive is 100
  // without any typing.
  AppState.dataInfo = { payment_method: { _1: { id: '1', name: 'Cash' } } };
});

it('gives a payment with its photos in the order in which they are shown', async () => {
  const dialog = await open(DepotInvoicePaymentDialog, params);
  for (let count = 0; count < 3; count++) await dialog.photograph();
  // Frees the first place for the next photo. Photos 1, 2, 3 are then shown as 4, 2, 3, while
  // their files are listed as 2, 3, 4.
  await dialog.tap('Delete 1');
  await dialog.photograph();
  await dialog.tap('done');
  await dialog.end('yes');
  const [[, { data }]] = navigation.close.mock.calls as unknown as [[string, { data: Paid }]];
  expect(data).toMatchObject({ invoice_id: '21', invoice_code: 'INV21', amount_receive: 100 });
  // The empty phone adds no contact_phone_formate. The address and contact name are undefined
  // here, which toEqual passes over.
  expect(data.outlet_info).toEqual({ ...params.depo_info, s_name: 'Depot Sok' });
  // The last one has taken the first place, and was kept last.
  const [last, ...others] = data.list_photo.map(({ name }) => name);
  expect([...others, last]).toEqual(await namesOfFiles());
  expect(others).toHaveLength(2);
});

interface Paid {
  outlet_info: object;
  list_photo: { name: string }[];
}

it('leaves nothing behind when it is left', async () => {
  const dialog = await open(DepotInvoicePaymentDialog, params);
  await dialog.photograph();
  await dialog.end('return');
  expect(navigation.close).toHaveBeenCalledExactlyOnceWith('DepotInvoicePaymentDialog', {});
  // Polled, because the dialog closes without waiting for the files to be deleted.
  await expect.poll(namesOfFiles).toEqual([]);
});
