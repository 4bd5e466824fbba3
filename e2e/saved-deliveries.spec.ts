import { expect, test, type Page } from '@playwright/test';

import { filesOn } from './files-on.ts';
import { picture } from './picture.ts';
import { button, tap } from './tap.ts';
import { startApp } from './world.ts';

const upload = 'api_post_delivery_place_save_PO_json';

async function openDeliveries(page: Page, tile: string): Promise<void> {
  // The tile gets its count a moment after the home is there.
  await tap(page, 'delivery route plan delivery( \\d+)?');
  await button(page, 'saved task.*').waitFor();
  await tap(page, tile);
}

test('a delivery that may have arrived is changed and still comes once, and one photo comes for both orders', async ({
  context,
}) => {
  // Two deliveries, three starts of the app.
  test.slow();
  const { page, deliveries } = await startApp(context, {
    signedIn: 'driver',
    merchant: { settings: { isRequiredImageCheckIn: '1' } },
    scans: ['ORD-5200401'],
    pictures: [picture],
  });
  await openDeliveries(page, 'outlet list');
  await tap(page, 'download');
  await page.getByText('Café Mekong').click();
  const order = (code: string) => page.getByRole('button', { name: code });
  await order('PO5200401').click({ position: { x: 9, y: 9 } });
  await tap(page, 'deliver', 'scan qr code', 'take photo', 'done', 'fully', 'save');
  await order('PO5200402').click({ position: { x: 9, y: 9 } });
  await tap(page, 'deliver', 'fully', 'save');
  await expect(page.getByText('FULLY', { exact: true })).toHaveCount(2);
  await tap(page, 'return');

  // The app is closed after the delivery has arrived, and before the answer has.
  await page.reload();
  await openDeliveries(page, 'saved task.*');
  const arrived = new Promise<void>((resolve) => {
    void page.route('**/*', async (route) => {
      if (!route.request().url().includes(upload)) return route.fallback();
      await route.fetch();
      resolve();
    });
  });
  await tap(page, 'upload');
  await arrived;
  await page.reload();
  await page.unrouteAll({ behavior: 'ignoreErrors' });

  await openDeliveries(page, 'saved task.*');
  await expect(page.locator('app-saved-record-row')).toHaveCount(2);
  const first = page.locator('app-saved-record-row').first();
  await first.getByRole('button', { name: 'options' }).click();
  await first.getByRole('button', { name: 'update' }).click();
  await page.getByRole('button', { name: 'NOO0091' }).click();
  await tap(page, 'c', '7', 'done', 'proceed', 'save');
  await expect(page.locator('#PartialDeliveryDialog')).toHaveCount(0);
  await tap(page, 'upload', 'ok', 'upload', 'ok');
  await expect(page.getByText('Saved Task: 0')).toBeVisible();

  await expect.poll(() => deliveries().map(({ files }) => files.length)).toEqual([1, 1]);
  expect(deliveries().map(({ order }) => order)).toEqual(['5200401', '5200402']);
  expect(JSON.parse(deliveries()[0]!.fields['list_items']!)).toContainEqual(
    expect.objectContaining({ code: 'NOO0091', qty: '7' }),
  );
  await expect.poll(() => filesOn(page)).toEqual([]);
});

test('a delivery that may have arrived leaves its time behind when it is deleted', async ({
  context,
}) => {
  const sent = { uploaded: 0, idCheckTask: 1, inv_id: '5', datetime: 'then', first_sent: 'then' };
  const shown = { outlet_info: { name: 'Café Mekong' }, invoice_info: { date: '18-03-2026' } };
  const { page, stored } = await startApp(context, {
    signedIn: 'driver',
    stored: { dataCheckTaskDelivery: { task_1: { ...sent, ...shown, description: '' } } },
  });
  await openDeliveries(page, 'saved task.*');
  await tap(page, 'options', 'delete', 'yes');
  await expect(page.getByText('Saved Task: 0')).toBeVisible();
  expect(await stored('dataCheckTaskDelivery')).toEqual({
    task_1: { uploaded: 1, deleted_inv_id: '5', first_sent: 'then' },
  });
  // It is neither listed nor in the way of the next start.
  await page.reload();
  await openDeliveries(page, 'saved task.*');
  await expect(page.getByText('Saved Task: 0')).toBeVisible();
});
