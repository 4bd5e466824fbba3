import { type BrowserContext, expect, type Page, test } from '@playwright/test';

import type { SettingChanges } from '../demo-merchant/merchant-settings.ts';
import { picture } from './picture.ts';
import { readAlert } from './read-alert.ts';
import { button } from './tap.ts';
import { type RunningApp, startApp } from './world.ts';

/** On this day the schemes end that the merchant began in February. */
const lastDay = new Date(2026, 2, 31, 10);

/** It pays less for much of a product and for large invoices, and still less when it pays them at once. */
const outlet = {
  pk_i_id: '1',
  s_name: 'First shop',
  type: '0',
  coord_lat: '11.56',
  coord_lng: '104.93',
  outlet_discount_scheme_group: '91',
  outlet_discount_scheme_code: '911',
  product_discount_scheme_group: '71',
  product_discount_scheme_code: '711',
};

/** Signs a representative in who checks in at the outlet, sells 33 cases there and goes on to the review. */
async function sell(context: BrowserContext, settings: SettingChanges = {}, sendsNumbers = false) {
  const app = await startApp(context, {
    signedIn: 'rep',
    position: { latitude: 11.55, longitude: 104.92 },
    pictures: [picture],
    clock: lastDay,
    answers: { outlet_offline: { success: true, data_outlet: { outlet_1: outlet } } },
    merchant: {
      now: new Date(2026, 1, 15),
      settings: {
        isPmEm: '0',
        is_auto_place_order: '1',
        is_has_ba: '0',
        ...settings,
      },
      sendsNumbers,
    },
  });
  const { page } = app;
  await button(page, 'outlet list').click();
  await button(page, 'download').click();
  await button(page, 'proceed').click();
  await page.getByRole('button', { name: 'First shop' }).click();
  await button(page, 'check in').click();
  await button(page, settings.is_auto_place_order === '0' ? 'orders' : 'sale').click();
  await page.getByRole('button', { name: /^BEE0004/ }).click();
  await button(page, '3').dblclick();
  await button(page, 'done').click();
  await button(page, 'proceed').click();
  return app;
}

interface Visit {
  taskCheckID: number;
  inv_code: string;
  po_amount_info: { amount_due: number };
  order: Record<string, { id: string }>;
}

async function visitsOf(stored: RunningApp['stored']): Promise<Visit[]> {
  return Object.values((await stored('dataCheckTask')) as Record<string, Visit>);
}

async function pay(page: Page, choice: string): Promise<void> {
  await button(page, 'payment').click();
  await page.getByRole('radio', { name: choice }).click();
  await button(page, 'receive').click();
  await button(page, 'confirm').click();
  await button(page, 'yes').click();
  await button(page, 'ok').click();
}

test('a sale is saved with its payment and its photo, all or nothing', async ({ context }) => {
  const app = await sell(context, {
    take_photo_required_sale: '1',
    require_invoice_ref_during_sale: 1,
  });
  const { page, stored, change } = app;
  const save = button(page, 'save');
  await pay(page, 'Normal Payment');
  await expect(page.getByText('Amount Received')).toBeVisible();

  await save.click();
  expect(await readAlert(page)).toEqual(['Require invoice#']);
  await expect(page.getByLabel('invoice#')).toBeFocused();
  await page.keyboard.type('R-17');
  await save.click();
  await button(page, 'Take Photo').click();
  await button(page, 'done').click();
  // What is stored as soon as the user rests does not fail below.
  await page.clock.runFor(2000);

  await change({ storeFails: { write: true } });
  await save.click();
  expect(await readAlert(page)).toEqual(['Unable to save, please check your storage.']);
  await change({ storeFails: {} });
  await save.dblclick();
  await expect(page.getByRole('heading', { name: 'QR Code' })).toBeVisible();

  await page.reload();
  await expect(button(page, 'outlet list')).toBeVisible();
  const visits = await visitsOf(stored);
  expect(visits).toEqual([
    expect.objectContaining({
      invoice_ref: 'R-17',
      order_or_sale: 'SALE',
      objectImageSaleOrder: { path: 'data/', fileName: expect.stringMatching(/^\d+\.jpg$/) },
    }),
  ]);
  const { taskCheckID, inv_code, po_amount_info, order } = visits[0];
  const { amount_due } = po_amount_info;
  expect(amount_due).toBeGreaterThan(0);
  expect(await stored('dataReceivedPayment')).toEqual({
    [`_${taskCheckID}`]: expect.objectContaining({
      invoice_code: inv_code,
      amount_receive: amount_due,
      uploaded: 0,
    }),
  });
  const [day] = Object.values((await stored('dataSummary')) as Record<string, { sku: object }>);
  const [{ id }] = Object.values(order);
  expect(day.sku).toMatchObject({ [`_${id}`]: { total_sale: 33 } });
});

test('a sale that was paid in full stays paid when it is corrected a day later', async ({
  context,
}) => {
  const { page, stored } = await sell(context);
  await pay(page, 'Fully Payment');
  await button(page, 'save').click();
  await page.locator('#VisitCompletedDialog').getByRole('button', { name: 'close' }).click();
  const payments = await stored('dataReceivedPayment');
  const [before] = await visitsOf(stored);
  await page.clock.fastForward('24:00:00');
  await page.reload();

  await page.getByRole('button', { name: 'upload data' }).click();
  await page.getByRole('button', { name: 'saved task' }).click();
  await button(page, 'options').click();
  await button(page, 'update').click();
  await button(page, 'proceed').click();
  await expect(page.locator('.due')).toHaveText(/balance.*\$0\.00/);
  await button(page, 'save').click();
  await expect(page.locator('page-checkin')).toBeHidden();
  const [{ po_amount_info, taskCheckID }, ...others] = await visitsOf(stored);
  expect([taskCheckID, others]).toEqual([before.taskCheckID, []]);
  expect(po_amount_info).toEqual(before.po_amount_info);
  expect(await stored('dataReceivedPayment')).toEqual(payments);
});

test('a server that sends 1 for "1" changes no price, and no right of a superior', async ({
  browser,
  context,
}) => {
  const { page, stored } = await sell(context, { is_auto_place_order: '0' }, true);
  await pay(page, 'Fully Payment');
  await button(page, 'save').click();
  await expect(page.getByRole('heading', { name: 'QR Code' })).toBeVisible();
  expect(await visitsOf(stored)).toMatchObject([
    {
      order_or_sale: 'ORDER',
      po_amount_info: { discount_percent: 3, is_discount_by_fully_payment: 1 },
    },
  ]);

  const office = await browser.newContext();
  const superior = await startApp(office, { signedIn: 'sup', merchant: { sendsNumbers: true } });
  await expect(button(superior.page, 'work with')).toBeVisible();
  await office.close();
});
