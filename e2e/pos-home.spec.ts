import { expect, test } from '@playwright/test';

import { readAlert } from './read-alert.ts';
import { button } from './tap.ts';
import { startApp } from './world.ts';

test('an expense waits until it is saved, reaches the server once and stays in the report', async ({
  context,
}) => {
  const app = await startApp(context, { signedIn: 'van', storeFails: { write: true } });
  const { page, stored, change, expenses } = app;
  await button(page, 'expenses.*').click();
  await page.getByLabel('Amount').fill('1,234.5');
  await expect(page.getByText('$1,234.50')).toBeVisible();
  await button(page, 'Save').click();
  expect(await readAlert(page)).toEqual(['Invalid Group']);
  await button(page, 'Group.*').click();
  await page.getByRole('radio', { name: 'Parking and tolls (PARK)' }).click();
  await button(page, 'apply').click();
  await button(page, 'Save').click();
  expect(await readAlert(page, 'YES')).toEqual([
    'ARE YOU SURE EXPENSED ON AMOUNT $1,234.50?',
    'NO',
  ]);
  expect(await readAlert(page)).toEqual(['Unable to save, please check your storage.']);
  await change({ storeFails: {} });
  await button(page, 'Save').click();
  await button(page, 'YES').click();
  await button(page, 'OK').click();
  const [saved] = Object.values((await stored('dataExpenses')) as object);
  expect(saved).toMatchObject({
    amount: '1234.5',
    amount_f: '1,234.50',
    expenses_group_info: { id: '2', code: 'PARK', name: 'Parking and tolls' },
    note: '',
    uploaded: 0,
  });

  await button(page, 'Upload data 1').click();
  await button(page, 'Expense payment 1').click();
  // The server books the expense, and its answer gets lost.
  await page.route('**/index.php?*', async (route) => {
    if (!route.request().postData()?.includes('post_expenses')) return route.fallback();
    await route.fetch();
    await route.abort();
  });
  await button(page, 'Upload').click();
  expect(await readAlert(page)).toEqual([
    'Sorry, unable to upload. Please check your internet connection. (0)(Upload Expenses)',
  ]);
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  const answers = [{ success: 0, error_message: { a: 'No van', b: 'No fuel' } }];
  await change({ answers: { post_expenses: () => answers.pop() } });
  await button(page, 'Upload').click();
  expect(await readAlert(page)).toEqual([
    'No van (Upload Expensest)',
    'No fuel (Upload Expensest)',
  ]);
  await button(page, 'Upload').click();
  await button(page, 'OK').click();
  await expect(page.getByText('Expenses: 0')).toBeVisible();
  expect(expenses().map(({ fields }) => fields)).toMatchObject([
    { amount: '1234.5', expenses_group_id: '2', dateTime: saved.dateTime },
  ]);

  await page.reload();
  await button(page, 'report.*').click();
  await button(page, 'expense payment.*').click();
  await expect(page.getByText('TOTAL AMOUNT')).toBeVisible();
  await expect(page.getByText('$1,234.50')).toHaveCount(2);
});

test('a payment without a sale is kept once, for the chosen customer and invoice', async ({
  context,
}) => {
  const { page, stored, change } = await startApp(context, { signedIn: 'van', scans: ['KQ-77'] });
  const keyAmount = async (keys: string) => {
    await button(page, 'Receiving').click();
    for (const key of keys) await page.getByRole('button', { name: key, exact: true }).click();
    await button(page, 'done').click();
  };
  await button(page, 'payment.*').click();
  await keyAmount('100');
  await button(page, 'confirm').click();
  expect(await readAlert(page, 'CLOSE')).toEqual(['Invalid outlet,please select outlet.']);

  await button(page, 'customer.*').click();
  await button(page, 'download').click();
  await page.getByRole('radio', { name: 'PP1' }).click();
  await button(page, 'download').click();
  await button(page, '.*PP00001 20001.*').click();
  await button(page, 'scan code').click();
  await button(page, 'method.*').click();
  await page.getByRole('radio', { name: 'Bank' }).click();
  await button(page, 'apply').click();
  await keyAmount('50.5');

  await change({ storeFails: { write: true } });
  await button(page, 'confirm').click();
  await expect(page.getByText('Are You Sure Received On Invoice KQ-77?')).toBeVisible();
  await button(page, 'yes').click();
  expect(await readAlert(page)).toEqual(['Unable to save, please check your storage.']);
  await change({ storeFails: {} });
  await button(page, 'yes').click();

  await expect(page.getByText('Payment Received For Invoice## KQ-77')).toBeVisible();
  await button(page, 'close').click();
  await expect(button(page, 'Upload data 1')).toBeVisible();
  const payments = Object.values((await stored('dataReceivedPayment')) as object);
  expect(payments).toMatchObject([
    {
      outlet_info: { pk_i_id: '20001' },
      received_on: 'received_payment',
      type_received_id: 2,
      invoice_code: 'KQ-77',
      invoice_id: '',
      amount_receive: 150.5,
      payment_method: { _1: { amount: '100' }, _2: { amount: '50.5' } },
      uploaded: 0,
    },
  ]);
});
