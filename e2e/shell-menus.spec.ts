import { expect, test } from '@playwright/test';

import { chooseInMenu } from './choose-in-menu.ts';
import { openScreen } from './open-screen.ts';
import { readAlert } from './read-alert.ts';
import { startApp } from './world.ts';

test('sent deliveries stay until the new list of purchase orders is there', async ({ context }) => {
  const outlet = { uploaded: 1 };
  const waiting = { uploaded: 0 };
  const depot = { uploaded: 1, is_depo: 1 };
  const po_depo = { _1: { name: 'Depot' } };
  const { page, stored, change } = await startApp(context, {
    signedIn: 'driver',
    answers: { po_delivery: 500 },
    stored: {
      dataCheckTaskDelivery: { task_1: outlet, task_2: waiting, task_3: depot },
      dataDelivery: { invoice: { _7: { name: 'Old' } }, po_depo },
    },
  });
  await expect(page.getByRole('heading', { name: 'Meas Veasna' })).toBeVisible();
  await openScreen(page, 'OutletDeliveryListScreen', {});
  await chooseInMenu(page, 'Download');
  expect(await readAlert(page)).toEqual([
    'Sorry, unable to Download. Please check your internet connection. (500)',
  ]);
  expect(await stored('dataCheckTaskDelivery')).toHaveProperty('task_1');

  await change({ answers: { po_delivery: { success: true, data: { _8: { name: 'New' } } } } });
  await chooseInMenu(page, 'Download');
  await expect
    .poll(() => stored('dataDelivery'))
    .toMatchObject({ invoice: { _8: { name: 'New' } }, po_depo });
  expect(await stored('dataCheckTaskDelivery')).toEqual({ task_2: waiting, task_3: depot });
  await page.getByRole('button', { name: 'return' }).click();
  await expect(page.getByRole('heading', { name: 'Meas Veasna' })).toBeVisible();
});

test('outlets chosen for a review are given up only after a yes', async ({ context }) => {
  const outlets = { _1: { outletInfo: { pk_i_id: '1', s_name: 'Chan Mart' } } };
  const { page, stored, change } = await startApp(context, {
    signedIn: 'sup',
    stored: { OutletListToCheckWorkReview: outlets },
  });
  await expect(page.getByRole('heading', { name: 'Chea Sopheap' })).toBeVisible();
  await openScreen(page, 'ReviewOutletMapScreen', {});
  await change({ locationSettings: { gps: false } });
  await chooseInMenu(page, 're-download');
  expect(await readAlert(page, 'GO TO LOCATION SERVICES')).toContain('Location Service Mode');
  await page.getByRole('dialog', { name: 'Location settings' }).getByRole('button').click();
  await change({ locationSettings: {} });
  const question = page.getByRole('alertdialog').filter({ hasText: 'your outlet downloaded' });
  for (const [answer, kept] of [
    ['no', outlets],
    ['yes', {}],
  ] as const) {
    await chooseInMenu(page, 're-download');
    await question.getByRole('button', { name: answer }).click();
    await expect(question).toBeHidden();
    await expect.poll(() => stored('OutletListToCheckWorkReview')).toEqual(kept);
  }
});

test('a scanned code reaches the server as it is, and the answer is shown', async ({ context }) => {
  const code = 'a&b=c+d é ';
  const { page, sent } = await startApp(context, {
    signedIn: 'van',
    scans: [code, ''],
    answers: {
      api_postdata_scan_code: ({ code }) =>
        code ? { success: true, message: 'Genuine <i>product</i>' } : 500,
    },
  });
  await chooseInMenu(page, 'scan code');
  const panel = page.getByRole('alertdialog', { name: 'scan code' });
  await expect(panel).toContainText('Genuine <i>product</i>');
  expect(sent('api_postdata_scan_code')).toMatchObject([{ code, version_app: 'v 2.5.9' }]);
  await panel.getByRole('button').click();
  await expect(panel).toBeHidden();

  await chooseInMenu(page, 'scan code');
  expect(await readAlert(page)).toEqual([
    'Sorry, unable to verify code. Please check your internet connection. (500)',
  ]);
});

test('a newer build is offered once, and an update leads to the app store', async ({ context }) => {
  const newest = { message_android: 'Version 260 is ready.', version_app: '260' };
  const { page } = await startApp(context, {
    signedIn: 'rep',
    answers: { get_version_app_velmora_kq: { success: true, ...newest } },
  });
  const offer = page.getByRole('alertdialog').filter({ hasText: 'Version 260 is ready.' });
  await offer.getByRole('button', { name: 'no' }).click();
  await expect(offer).toBeHidden();
  await page.reload();
  await offer.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByRole('dialog', { name: 'App store' })).toBeVisible();
  await expect(page.getByRole('dialog', { name: 'App closed' })).toBeVisible();
});
