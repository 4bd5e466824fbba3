import { expect, test, type Page } from '@playwright/test';

import { chooseInMenu } from './choose-in-menu.ts';
import { readAlert } from './read-alert.ts';
import { button, tap } from './tap.ts';
import { startApp } from './world.ts';

const upload = 'api_post_delivery_place_save_PO_json';
const picture =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==';

async function openDeliveries(page: Page, tile: string): Promise<void> {
  await page.getByRole('button', { name: 'delivery route plan delivery' }).click();
  await button(page, 'Depo list').waitFor();
  await page.getByRole('button', { name: tile }).last().click();
}

/** Opens the orders of an outlet and taps one. */
async function choose(page: Page, outlet: string, order: string): Promise<void> {
  await page.getByText(outlet).click();
  await page.getByRole('button', { name: order }).click({ position: { x: 9, y: 9 } });
}

/** Taps something as soon as an event has changed it, while it still looks as before. */
function tapBeforeItIsDrawn(page: Page, event: string, selector: string): Promise<void> {
  return page.evaluate(
    ([event, selector]) => {
      const tap = async () => {
        // The app does all that it can do before it draws.
        for (let step = 0; step < 99; step++) await Promise.resolve();
        document.querySelector<HTMLElement>(selector)!.click();
      };
      addEventListener(event, () => void tap(), { once: true });
    },
    [event, selector] as const,
  );
}

test('an order is delivered with its code and its photo, paid, and sent once though the answer was lost', async ({
  context,
}) => {
  const app = await startApp(context, {
    signedIn: 'driver',
    merchant: { settings: { isRequiredImageCheckIn: '1' } },
    scans: ['Another order', 'ORD-5200401'],
    pictures: [picture],
  });
  const { page, stored, change, deliveries } = app;
  await openDeliveries(page, 'outlet list');
  await tap(page, 'Download');
  await choose(page, 'Café Mekong', 'PO5200401');
  await tap(page, 'Deliver');
  await tap(page, 'SCAN QR CODE');
  await expect(page.getByText('Invalid QR code')).toBeVisible();
  await readAlert(page);
  const paper = page.getByRole('button', { name: 'PO5200401' });
  await paper.click({ position: { x: 9, y: 9 } });
  await tap(page, 'Deliver');
  await tap(page, 'SCAN QR CODE');
  await tap(page, 'Take Photo');
  await tap(page, 'done');
  await tap(page, 'Fully');
  await tapBeforeItIsDrawn(page, 'ionModalDidDismiss', 'app-order-card button');
  await tap(page, 'Save');
  await tap(page, 'payment');
  await expect(page.getByText('FULLY', { exact: true })).toHaveCount(1);
  await tap(page, 'Confirm');
  await tap(page, 'yes');
  await tap(page, 'ok');
  await expect(paper).toContainText('BALANCE $0.00');
  await paper.click({ position: { x: 9, y: 9 } });
  expect(await readAlert(page)).toEqual(['This P.O is delivered and Received Payment already.']);

  // The phone is switched off, and later the server takes the delivery, but its answer gets lost.
  await page.reload();
  await openDeliveries(page, 'Saved task');
  await page.route('**/*', async (route) => {
    if (!route.request().url().includes(upload)) return route.fallback();
    await route.fetch();
    await route.abort();
  });
  await page.getByText('Café Mekong').click();
  await tap(page, 'UPLOAD');
  expect(await readAlert(page)).toEqual([
    'Sorry, unable to Upload. Please check your internet connection. (0)',
  ]);
  await page.unrouteAll();
  await tap(page, 'UPLOAD');
  await tap(page, 'OK');
  await expect.poll(() => deliveries().map(({ files }) => files.length)).toEqual([1]);

  // It stays delivered until a new list is there.
  await change({ answers: { po_delivery: 500 } });
  await tap(page, 'Return');
  await tap(page, 'outlet list');
  await chooseInMenu(page, 'Download');
  await readAlert(page);
  expect(Object.keys((await stored('dataCheckTaskDelivery')) as object)).toHaveLength(1);
  await change({ answers: { po_delivery: undefined } });
  await chooseInMenu(page, 'Download');
  await expect.poll(() => stored('dataCheckTaskDelivery')).toEqual({});
  await page.getByText('Café Mekong').click();
  await expect(page.getByRole('button', { name: 'PO5200402' })).toBeVisible();
  await expect(paper).toHaveCount(0);
});

test('an order that was changed and paid at its delivery is asked for no second payment, and its edit goes with it', async ({
  context,
}) => {
  const { page, stored, deliveries } = await startApp(context, { signedIn: 'driver' });
  await openDeliveries(page, 'outlet list');
  await tap(page, 'Download');
  await choose(page, 'Café Mekong', 'PO5200402');
  await tap(page, 'Edit P.O');
  await tap(page, 'yes');
  await page.getByRole('button', { name: /^BEE0001/ }).click();
  await tap(page, '3');
  await tap(page, 'done');
  await tap(page, 'Proceed');
  await tap(page, 'payment');
  await tap(page, 'Receive');
  await tap(page, 'Confirm');
  await tap(page, 'yes');
  await tap(page, 'ok');
  await tap(page, 'Save');

  const paper = page.getByRole('button', { name: 'PO5200402' });
  await expect(page.getByText('PENDING . Edited')).toBeVisible();
  await expect(paper).toContainText('BEE0001');
  await expect(paper).toContainText('BALANCE $0.00');
  await paper.click({ position: { x: 9, y: 9 } });
  await tap(page, 'Deliver');
  await tap(page, 'Fully');
  await tap(page, 'Save');
  await expect(page.getByText('FULLY . Edited')).toBeVisible();
  await paper.click({ position: { x: 9, y: 9 } });
  expect(await readAlert(page)).toEqual(['This P.O is delivered and Received Payment already.']);

  await tap(page, 'return');
  await tap(page, 'return');
  await button(page, 'Depo list').waitFor();
  await page.getByRole('button', { name: 'Saved task' }).last().click();
  await page.getByText('Café Mekong').last().click();
  await tap(page, 'UPLOAD');
  await tap(page, 'OK');
  const lines = deliveries()[0]!.edited!.list_items;
  expect(Object.values(lines).map(({ code, qty }) => [code, qty])).toContainEqual(['BEE0001', '3']);
  await tap(page, 'Return');
  await tap(page, 'outlet list');
  await chooseInMenu(page, 'Download');
  await expect.poll(() => stored('data_editPO')).toEqual({});
});
