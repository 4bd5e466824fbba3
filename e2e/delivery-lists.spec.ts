import { expect, test } from '@playwright/test';

import { chooseInMenu } from './choose-in-menu.ts';
import { button, tap } from './tap.ts';
import { startApp } from './world.ts';

test('the nearest outlet comes first, and the way there and its marker lead to its orders', async ({
  context,
}) => {
  const { page, change } = await startApp(context, {
    signedIn: 'driver',
    position: { latitude: 11.5564, longitude: 104.9282 },
  });
  await tap(page, 'delivery route plan delivery');
  await button(page, 'saved task.*').waitFor();
  await tap(page, 'outlet list', 'download');
  const rows = page.locator('app-delivery-row');
  await expect(rows.first()).toContainText('Café Mekong');
  await tap(page, 'gps');
  await expect(rows.first()).toContainText('1.43 KM');
  await expect(rows.first()).toContainText('Socheata 24h Mart');

  const orders = page.locator('page-modalinvoiceoutlet');
  await rows.first().getByRole('button', { name: 'options' }).click();
  await tap(page, 'direction', 'delivery');
  await expect(orders.getByRole('heading').first()).toContainText('Socheata 24h Mart');
  await tap(page, 'return');

  // A row and a marker need no position.
  await change({ locationSettings: { gps: false } });
  await rows.nth(1).getByRole('button').first().click();
  await expect(orders).toBeVisible();
  await tap(page, 'return');
  await change({ locationSettings: {} });
  await tap(page, 'map');
  await change({ locationSettings: { gps: false } });
  await page.getByRole('button', { name: 'Café Mekong' }).click();
  const panel = page.getByRole('dialog');
  await expect(panel).toContainText('8.76 KM');
  await panel.getByRole('button', { name: 'delivery' }).click();
  await expect(orders.getByRole('heading').first()).toContainText('Café Mekong');
});

test('a depot is marked as soon as its last order is delivered', async ({ context }) => {
  const { page } = await startApp(context, { signedIn: 'driver' });
  await tap(page, 'delivery route plan delivery', 'depo list', 'download');
  await page.getByRole('button', { name: /Depot Mean Chey/ }).click();
  const order = page.getByRole('button', { name: /DPO9201/ });
  await order.click();
  await expect(order).toContainText('Total Sales');
  await order.click();
  await tap(page, 'yes', 'save');
  await expect(order).toContainText('Complete');
  await tap(page, 'return');
  await expect(page.getByRole('img', { name: 'Visited' })).toHaveCount(1);
});

test('no order of the old list opens while a new one is stored', async ({ context }) => {
  const { page } = await startApp(context, { signedIn: 'driver' });
  await tap(page, 'delivery route plan delivery');
  await button(page, 'saved task.*').waitFor();
  await tap(page, 'outlet list', 'download');
  const row = page.getByRole('button', { name: /Café Mekong/ });
  await row.waitFor();
  // In the very moment in which the loading overlay is gone.
  const tapped = row.evaluate(async (button) => {
    const { x, y } = button.getBoundingClientRect();
    const isBusy = () => document.body.classList.contains('busy');
    const until = async (done: () => boolean) => {
      while (!done()) await new Promise((resolve) => setTimeout(resolve));
    };
    await until(isBusy);
    await until(() => !isBusy());
    document
      .elementFromPoint(x + 9, y + 9)
      ?.dispatchEvent(new MouseEvent('click', { bubbles: true }));
  });
  await chooseInMenu(page, 'Download');
  await tapped;
  // The new list has replaced the old one.
  await expect(page.locator('page-outlet-list-delivery')).toHaveCount(1);
  await tap(page, 'map');
  await expect(page.locator('page-modalinvoiceoutlet')).toHaveCount(0);
});
