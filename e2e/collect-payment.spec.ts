import { expect, test } from '@playwright/test';

import { readAlert } from './read-alert.ts';
import { button } from './tap.ts';
import { startApp } from './world.ts';

const invoice = (id: string, value: number) => ({
  id,
  inv_code: `INV-${id}`,
  inv_ref: '',
  date_process: {
    date: '05',
    month: 'Mar',
    year: '2026',
    hour: '09',
    minute: '07',
    status_time: 'AM',
  },
  amount: { value: 100, value_formate: '100.00' },
  balance: { value, value_formate: value.toFixed(2) },
  currency_symbol: '$',
});
const shop = (pk_i_id: string, s_name: string, ...invoices: ReturnType<typeof invoice>[]) => ({
  pk_i_id,
  s_name,
  invoice_list: Object.fromEntries(invoices.map((entry) => [`_${entry.id}`, entry])),
});

test('an invoice is paid in the same step in which its payment is stored', async ({ context }) => {
  const data_outlet = {
    outlet_7: shop('7', 'Sok shop', invoice('71', 80), invoice('72', 30)),
    outlet_8: shop('8', 'Dara mart'),
  };
  const { page, stored, change } = await startApp(context, {
    signedIn: 'rep',
    answers: { api_getdata_outlet_offline: { success: true, total_page: 1, data_outlet } },
  });
  const collect = async () => {
    await button(page, 'payment collect payment').click();
    await button(page, 'collect From outlet').click();
    await button(page, 'customer.*').click();
  };
  await collect();
  await button(page, 'download').click();
  await button(page, '.*Sok shop.*').click();
  await button(page, 'Invoice#.*').click();
  await button(page, '.*INV-71.*').click();
  await button(page, 'Cash \\$80.00').click();
  for (const key of ['C', '5', '0']) await button(page, key).click();
  await button(page, 'done').click();

  await change({ storeFails: { write: true }, connection: 'none' });
  await button(page, 'confirm').click();
  await button(page, 'yes').click();
  expect(await readAlert(page)).toEqual(['Unable to save, please check your storage.']);
  await change({ storeFails: {} });
  await button(page, 'yes').click();
  await button(page, 'receipt').click();
  await expect(page.getByText('Payment Received For Invoice## INV-71')).toBeVisible();

  await page.reload();
  const payments = Object.values((await stored('dataReceivedPayment')) as object);
  expect(payments).toMatchObject([{ amount_receive: 50, invoice_id: '71', uploaded: 0 }]);
  const set = await stored('data_get_from_server');
  expect(set).toMatchObject({
    data_outlet: { outlet_7: { invoice_list: { _71: { received: 1 } } } },
  });
  await collect();
  await button(page, '.*Sok shop.*').click();
  await button(page, 'Invoice#.*').click();
  await expect(button(page, '.*INV-72.*')).toBeVisible();
  await expect(button(page, '.*INV-71.*')).toBeHidden();
});
