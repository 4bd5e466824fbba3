import { expect, test } from '@playwright/test';

import { readAlert } from './read-alert.ts';
import { startApp } from './world.ts';

test('an expense waits until it is saved, reaches the server once and stays in the report', async ({
  context,
}) => {
  const app = await startApp(context, { signedIn: 'van', storeFails: { write: true } });
  const { page, stored, change, expenses } = app;
  const button = (name: string | RegExp) => page.getByRole('button', { name }).last();

  await button(/^expenses/i).click();
  await page.getByLabel('Amount').fill('1,234.5');
  await expect(page.getByText('$1,234.50')).toBeVisible();
  await button('Save').click();
  expect(await readAlert(page)).toEqual(['Invalid Group']);
  await button('Group').click();
  await page.getByRole('radio', { name: 'Parking and tolls (PARK)' }).click();
  await button('apply').click();
  await button('Save').click();
  expect(await readAlert(page, 'YES')).toEqual([
    'ARE YOU SURE EXPENSED ON AMOUNT $1,234.50?',
    'NO',
  ]);
  expect(await readAlert(page)).toEqual(['Unable to save, please check your storage.']);
  await change({ storeFails: {} });
  await button('Save').click();
  await button('YES').click();
  await button('OK').click();
  const [saved] = Object.values((await stored('dataExpenses')) as object);
  expect(saved).toMatchObject({
    amount: '1234.5',
    amount_f: '1,234.50',
    expenses_group_info: { id: '2', code: 'PARK', name: 'Parking and tolls' },
    note: '',
    uploaded: 0,
  });

  await button('Upload data 1').click();
  await button('Expense payment 1').click();
  // The server books the expense, and its answer gets lost.
  await page.route('**/index.php?*', async (route) => {
    if (!route.request().postData()?.includes('post_expenses')) return route.fallback();
    await route.fetch();
    await route.abort();
  });
  await button('Upload').click();
  expect(await readAlert(page)).toEqual([
    'Sorry, unable to upload. Please check your internet connection. (0)(Upload Expenses)',
  ]);
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  const answers = [{ success: 0, error_message: { a: 'No van', b: 'No fuel' } }];
  await change({ answers: { post_expenses: () => answers.pop() } });
  await button('Upload').click();
  expect(await readAlert(page)).toEqual([
    'No van (Upload Expensest)',
    'No fuel (Upload Expensest)',
  ]);
  await button('Upload').click();
  await button('OK').click();
  await expect(page.getByText('Expenses: 0')).toBeVisible();
  expect(expenses().map(({ fields }) => fields)).toMatchObject([
    { amount: '1234.5', expenses_group_id: '2', dateTime: saved.dateTime },
  ]);

  await page.reload();
  await button(/^report/i).click();
  await button(/^expense payment/i).click();
  await expect(page.getByText('TOTAL AMOUNT')).toBeVisible();
  await expect(page.getByText('$1,234.50')).toHaveCount(2);
});
