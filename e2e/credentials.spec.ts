import { expect, test } from '@playwright/test';

import { ACCOUNT } from '../demo-merchant/employees.ts';
import { chooseInMenu } from './choose-in-menu.ts';
import { readAlert } from './read-alert.ts';
import { storedPieces } from './stored-value.ts';
import { startApp } from './world.ts';

const waiting = { V1: { outlet_name: 'Chan Mart' } };

test('signing in again as somebody else keeps the waiting work and serves all later calls', async ({
  context,
}) => {
  const { page, sent, stored, change } = await startApp(context, {
    signedIn: 'rep',
    stored: { dataCheckTask: waiting },
  });
  await chooseInMenu(page, 're-login');
  const username = page.getByLabel('username');
  const submit = page.getByRole('button', { name: 're-login' });
  await expect(username).toHaveValue('rep');

  await change({ connection: 'none' });
  await submit.click();
  expect(await readAlert(page)).toEqual([
    'No internet connection. Make sure Wi-Fi or cellular data is turned on, please check connection.',
  ]);
  await change({ connection: 'wifi', answers: { login_post: 502 } });
  await submit.click();
  expect(await readAlert(page)).toEqual(['Invalid Password']);
  await page.getByLabel('password').fill('1234');
  await submit.click();
  expect(await readAlert(page)).toEqual([
    'Sorry, unable to save. Please check your internet connection. (502 (500))',
  ]);

  await change({ answers: { login_post: undefined } });
  await username.fill('maly');
  await submit.click();
  await expect(page.getByRole('alertdialog', { name: 'RE-LOGIN' })).toContainText('Successfully');
  expect(sent('login_post').at(-1)).toMatchObject({ merchant: ACCOUNT, employee_id: '401' });
  // The key belongs to the panel now: it does not sign in once more.
  await page.keyboard.press('Enter');

  await chooseInMenu(page, 'refresh data');
  await expect(page.getByRole('heading', { name: 'Heng Maly' })).toBeVisible();
  expect(sent('consignment')).toMatchObject([{ username_login: 'maly' }]);
  expect(await stored('dataCheckTask')).toEqual(waiting);
});

test('after a password change only the new one works, and it can be read nowhere', async ({
  context,
}) => {
  const { page, sent, change } = await startApp(context, { signedIn: 'rep' });
  const logged: string[] = [];
  page.on('console', (message) => logged.push(message.text()));
  page.on('pageerror', (error) => logged.push(String(error)));
  const password = 'Lotus & 7+=%';

  await chooseInMenu(page, 'account');
  await expect(page.getByLabel('Full Name')).toHaveValue('Sok Dara');
  await page.getByRole('button', { name: 'change' }).click();
  const apply = page.getByRole('button', { name: 'apply' });
  await page.getByLabel('Current').fill('12345');
  await page.getByLabel('New', { exact: true }).fill(password);
  await page.getByLabel('Retype New').fill('Lotus');
  await expect(apply).toBeHidden();
  await page.getByLabel('Retype New').fill(password);
  await apply.click();
  expect(await readAlert(page)).toEqual(['Your current password was incorrect']);
  await page.getByLabel('Current').fill('1234');
  await apply.click();

  const save = page.getByRole('button', { name: 'Save' });
  await change({ answers: { change_password: 0 } });
  await save.click();
  expect(await readAlert(page)).toEqual([
    'Sorry, unable to save. Please check your internet connection. (0)',
  ]);
  await change({ answers: { change_password: undefined } });
  await save.click();
  await expect(page.getByRole('alertdialog', { name: 'Change Password' })).toContainText(
    'Successfully',
  );
  await page.getByRole('button', { name: 'ok' }).click();
  await expect(save).toBeHidden();

  await page.reload();
  await chooseInMenu(page, 're-login');
  await page.getByLabel('password').fill('1234');
  await page.getByRole('button', { name: 're-login' }).click();
  expect(await readAlert(page)).toEqual(['Wrong server, username or password.']);
  await page.getByRole('button', { name: 'return' }).click();

  await chooseInMenu(page, 'refresh data');
  await expect.poll(() => sent('consignment')).toHaveLength(1);
  await expect(page.getByRole('button', { name: 'Menu' })).toBeVisible();
  const [{ password_login, s_token }] = sent('consignment');
  expect(password_login).toBe(password);

  const readable = JSON.stringify([logged, await storedPieces(page)]);
  expect(readable).toContain('Sok Dara');
  for (const secret of [password, s_token]) expect(readable).not.toContain(secret);
});
