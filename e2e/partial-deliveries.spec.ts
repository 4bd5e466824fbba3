import { expect, type Page, test } from '@playwright/test';

import { chooseInMenu } from './choose-in-menu.ts';
import { tapInHaste } from './double-tap.ts';
import { readAlert } from './read-alert.ts';
import { button, tap } from './tap.ts';
import { startApp } from './world.ts';

/** The home below has an outlet list as well. */
const openDeliveries = async (page: Page) => {
  await tap(page, 'delivery route plan.*');
  await expect(button(page, 'depo list')).toBeVisible();
};

test('an order is delivered in two parts: the app ends in the first, which is changed and then sent', async ({
  context,
}) => {
  // From the first download to the third.
  test.slow();
  const { page, change, stored, deliveries } = await startApp(context, {
    signedIn: 'driver',
    scans: ['ORD-5200401', 'ORD-5200401'],
  });
  const saved = async () => Object.values((await stored('dataCheckTaskDelivery')) ?? {});
  const sheet = page.locator('page-modaldeliver');
  const goods = (name: RegExp) => sheet.getByRole('button', { name });
  const [cans, caps] = [/^Khla Kla.* EA/, /^Winning cap/];
  const order = page.getByRole('button', { name: /PO5200401/ });
  const openOrder = async () => {
    await page.getByRole('button', { name: /Café Mekong/ }).click();
    await order.click();
  };
  await openDeliveries(page);
  await tap(page, 'outlet list', 'download');
  await openOrder();
  await tap(page, 'deliver', 'scan qr code', 'parital');

  // Of 216 single items 100 are there.
  await goods(cans).click();
  await tap(page, '1', '0', '0', 'done');
  await goods(caps).click();
  await tap(page, '7', 'done');
  expect(await readAlert(page)).toEqual(['Invalid Qty']);
  await tap(page, 'C', 'fully', 'done');
  await expect(goods(caps)).toContainText('0.00');
  await page.reload();
  await expect(goods(cans)).toContainText('116.00');

  await change({ storeFails: { write: true } });
  // What is being saved cannot be given up at the same time.
  await button(page, 'proceed').hover();
  await tapInHaste([button(page, 'proceed'), button(page, 'discard')]);
  await tap(page, 'save');
  expect(await readAlert(page)).toEqual(['Unable to save, please check your storage.']);
  await change({ storeFails: {} });
  await tap(page, 'save');
  await expect(sheet).toHaveCount(0);
  const [first] = (await saved()) as { idCheckTask: number }[];
  expect(first).toMatchObject({ delivery_status: 'Partial', inv_id: '5200401' });
  expect(await stored('dataUnfinishedWork')).toEqual({});

  await openDeliveries(page);
  await tap(page, 'saved task.*');
  await page.getByRole('button', { name: /Café Mekong/ }).click();
  await tap(page, 'update');
  await goods(cans).click();
  await tap(page, 'C', '1', '2', '0', 'done');
  await expect(goods(cans)).toContainText('96.00');
  await page.reload();
  await tap(page, 'proceed', 'save');
  await expect(sheet).toHaveCount(0);
  expect(await saved()).toMatchObject([{ idCheckTask: first!.idCheckTask }]);
  await openDeliveries(page);
  await tap(page, 'saved task.*', 'upload', 'ok');
  expect(deliveries()).toMatchObject([{ order: '5200401', fields: { is_has_edit: '0' } }]);

  await tap(page, 'return', 'outlet list');
  await chooseInMenu(page, 'Download');
  await openOrder();
  await expect(page.getByText('PARTIAL')).toBeVisible();
  await tap(page, 'deliver', 'scan qr code', 'parital');
  await expect(goods(cans)).toContainText('96.00');
  await expect(goods(caps)).toHaveCount(0);
  await tap(page, 'discard', 'yes');
  await order.click();
  await tap(page, 'deliver', 'fully', 'save');
  await expect(page.getByText('FULLY')).toBeVisible();
  await tap(page, 'return', 'return', 'saved task.*', 'upload', 'ok', 'return', 'outlet list');
  await chooseInMenu(page, 'Download');
  await page.getByRole('button', { name: /Café Mekong/ }).click();
  await expect(page.getByText('PO5200402')).toBeVisible();
  await expect(order).toHaveCount(0);
  expect(deliveries()).toHaveLength(2);
});

test('a depot gets a whole order with two taps, and once', async ({ context }) => {
  const { page, change, stored, deliveries } = await startApp(context, { signedIn: 'driver' });
  const order = page.getByRole('button', { name: /DPO9102/ });
  await openDeliveries(page);
  await tap(page, 'depo list', 'download');
  await page.getByRole('button', { name: /Depot Ruessei Kaev/ }).click();
  await order.dblclick();
  await expect(order).toContainText('Total Sales');
  await order.click();
  await tap(page, 'yes', 'discard', 'yes');
  await expect(order).toContainText('Pending');
  await order.click();
  await order.click();
  await change({ storeFails: { write: true } });
  await tap(page, 'yes', 'save');
  expect(await readAlert(page)).toEqual(['Unable to save, please check your storage.']);
  await change({ storeFails: {} });
  await tap(page, 'save');
  await expect(order).toContainText('Complete');
  await order.click();
  await order.click();
  expect(await readAlert(page)).toEqual(['This P.O is delivered.']);
  const [record, ...others] = Object.values((await stored('dataCheckTaskDelivery')) as object);
  expect(others).toEqual([]);
  expect(record).toMatchObject({ is_depo: 1, inv_id: '9102', delivery_status: 'Fully' });

  await tap(page, 'return', 'return', 'saved task.*', 'upload', 'ok', 'return', 'depo list');
  await chooseInMenu(page, 'Download');
  await page.getByRole('button', { name: /Depot Ruessei Kaev/ }).click();
  await expect(page.getByText('DPO9101')).toBeVisible();
  await expect(order).toHaveCount(0);
  expect(deliveries()).toMatchObject([{ order: '9102' }]);
});
