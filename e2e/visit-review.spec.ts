import { type BrowserContext, expect, type Page, test } from '@playwright/test';

import type { SettingChanges } from '../demo-merchant/merchant-settings.ts';
import { readAlert } from './read-alert.ts';
import { startApp } from './world.ts';

const picture = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="30"><path d="M0 0h40v30z"/></svg>',
)}`;
const button = (page: Page, name: string) =>
  page.getByRole('button', { name: new RegExp(`^${name}$`, 'i') });

/** Signs a representative in who checks in at the first outlet, sells some cases there and goes on to the review. */
async function sell(context: BrowserContext, settings: SettingChanges = {}) {
  const app = await startApp(context, {
    signedIn: 'rep',
    position: { latitude: 11.55, longitude: 104.92 },
    pictures: [picture],
    merchant: {
      settings: {
        isPmEm: '0',
        is_auto_place_order: '1',
        is_outlet_discount_scheme: '0',
        is_has_ba: '0',
        ...settings,
      },
    },
  });
  const { page } = app;
  await button(page, 'outlet list').click();
  await button(page, 'download').click();
  await button(page, 'proceed').click();
  await page.locator('app-outlet-row').first().getByRole('button').first().click();
  await button(page, 'check in').click();
  await button(page, 'sale').click();
  await page.getByRole('button', { name: /^BEE0002/ }).click();
  await button(page, '3').click();
  await button(page, 'done').click();
  await button(page, 'proceed').click();
  return app;
}

test('a sale is saved with its payment and its photo, all or nothing', async ({ context }) => {
  const app = await sell(context, {
    take_photo_required_sale: '1',
    require_invoice_ref_during_sale: 1,
  });
  const { page, stored, change } = app;
  const save = button(page, 'save');
  await button(page, 'payment').click();
  await button(page, 'confirm').click();
  await button(page, 'yes').click();
  await button(page, 'ok').click();
  await expect(page.getByText('Amount Received')).toBeVisible();

  await save.click();
  expect(await readAlert(page)).toEqual(['Require invoice#']);
  await expect(page.getByLabel('invoice#')).toBeFocused();
  await page.keyboard.type('R-17');
  await save.click();
  await button(page, 'Take Photo').click();
  await button(page, 'done').click();

  await change({ storeFails: { write: true } });
  await save.click();
  expect(await readAlert(page)).toEqual(['Unable to save, please check your storage.']);
  await change({ storeFails: {} });
  await save.dblclick();
  await expect(page.getByRole('heading', { name: 'QR Code' })).toBeVisible();

  await page.reload();
  await expect(button(page, 'outlet list')).toBeVisible();
  const visits = Object.values((await stored('dataCheckTask')) as Record<string, object>);
  expect(visits).toEqual([
    expect.objectContaining({
      invoice_ref: 'R-17',
      order_or_sale: 'SALE',
      objectImageSaleOrder: { path: 'data/', fileName: expect.stringMatching(/^\d+\.jpg$/) },
    }),
  ]);
  const { taskCheckID, inv_code, po_amount_info, order } = visits[0] as Record<string, never>;
  const { amount_due } = po_amount_info as { amount_due: number };
  expect(amount_due).toBeGreaterThan(0);
  expect(await stored('dataReceivedPayment')).toEqual({
    [`_${taskCheckID}`]: expect.objectContaining({
      invoice_code: inv_code,
      amount_receive: amount_due,
      uploaded: 0,
    }),
  });
  const [day] = Object.values((await stored('dataSummary')) as Record<string, { sku: object }>);
  const [{ id }] = Object.values(order) as { id: string }[];
  expect(day.sku).toMatchObject({ [`_${id}`]: { total_sale: 3 } });
});
