import { expect, test } from '@playwright/test';

import { chooseInMenu } from './choose-in-menu.ts';
import { readAlert } from './read-alert.ts';
import { signIn } from './sign-in.ts';
import { startApp } from './world.ts';

const waiting = { V1: { outlet_name: 'Chan Mart', total: 12.5 } };

test('the app starts without a connection and the user is still signed in', async ({ context }) => {
  const { page, change } = await startApp(context);
  await signIn(page, 'sup');
  const home = page.getByRole('heading', { name: 'Chea Sopheap' });
  await expect(home).toBeVisible();

  await change({ connection: 'none' });
  await page.reload();
  await expect(home).toBeVisible();
});

test('a chosen language holds for the home screen and the next start', async ({ context }) => {
  const { page } = await startApp(context, { signedIn: 'rep' });
  await chooseInMenu(page, 'change language');
  await page.getByRole('button', { name: 'ភាសាខ្មែរ' }).click();
  await expect(page.locator('html')).toHaveAttribute('lang', 'km');

  await page.reload();
  await chooseInMenu(page, 'គណនី');
  await expect(page.getByLabel('ពាក្យសម្ងាត់')).toBeVisible();
});

test('visits that wait in the store outlive a sign-in that found no data set', async ({
  context,
}) => {
  const { page, stored } = await startApp(context, { stored: { dataCheckTask: waiting } });
  await signIn(page, 'rep');
  await expect(page.getByRole('button', { name: 'upload data to server 1' })).toBeVisible();
  expect(await stored('dataCheckTask')).toEqual(waiting);
});

test('a store that cannot be read leads nowhere until it can be read again', async ({
  context,
}) => {
  const { page, stored, change } = await startApp(context, {
    signedIn: 'rep',
    stored: { dataCheckTask: waiting },
    storeFails: { read: true },
  });
  for (let i = 0; i < 2; i++) {
    expect(await readAlert(page, 'Retry')).toEqual(['Unable to read, please check your storage.']);
  }
  await expect(page.getByLabel('Velmora')).toBeVisible();
  await change({ storeFails: {} });
  await readAlert(page, 'Retry');
  await expect(page.getByRole('heading', { name: 'Sok Dara' })).toBeVisible();
  expect(await stored('dataCheckTask')).toEqual(waiting);
});

test('what a full store refused is written when the app comes to the front again', async ({
  context,
}) => {
  const { page, stored, change } = await startApp(context, { storeFails: { write: true } });
  await signIn(page, 'rep');
  expect(await readAlert(page)).toEqual(['Unable to save, please check your storage.']);
  await expect(page.getByRole('heading', { name: 'Sok Dara' })).toBeVisible();
  expect(await stored('data_get_from_server')).toBeUndefined();

  await change({ storeFails: {} });
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  await expect.poll(() => stored('data_get_from_server')).toMatchObject({ success: true });
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Sok Dara' })).toBeVisible();
});
