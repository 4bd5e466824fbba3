import { expect, type Page, test } from '@playwright/test';

import { picture } from './picture.ts';
import { readAlert } from './read-alert.ts';
import { scan } from './scan.ts';
import { button, tap } from './tap.ts';
import { type RunningApp, startApp, type World } from './world.ts';

type Sale = Record<string, unknown> & { taskCheckID: number; id_outlet: string; inv_code: string };
const savedSales = async ({ stored }: RunningApp, key = 'dataCheckTask') =>
  Object.values((await stored(key)) as Record<string, Sale>);

/** The codes and quantities of the lines, in their order. */
const lines = (page: Page) =>
  page.locator('app-sale-line-row').evaluateAll((rows) =>
    rows.map((row) => {
      const text = (part: string) => row.querySelector(part)?.textContent;
      return `${text('.quantity')} ${text('small')}`;
    }),
  );

/** In the order in which the server gives them. The tap is so quick that the list still opens. */
async function chooseCustomer(page: Page, index: number): Promise<void> {
  const row = page.locator('app-place-row').nth(index);
  await row.getByRole('button').first().dispatchEvent('click');
  await expect(page.locator('page-pos-outlet-list')).toBeHidden();
}

/** A van seller who has the customers of the own branch, at the counter of a first one. */
async function startSelling(...[context, world]: Parameters<typeof startApp>) {
  const position = { latitude: 11.55, longitude: 104.92 };
  const app = await startApp(context, { signedIn: 'van', position, ...world } satisfies World);
  const { page } = app;
  await page.getByRole('button', { name: 'POS', exact: true }).click();
  await tap(page, 'select customer', 'download');
  await page.getByRole('radio').first().click();
  await tap(page, 'download');
  await chooseCustomer(page, 0);
  return app;
}

test('a van sale goes from the scanner to the receipt, and is stored with its payment and its photo', async ({
  context,
}) => {
  const app = await startSelling(context, {
    pictures: [picture],
    merchant: { settings: { take_photo_required_pos: '1' } },
  });
  const { page, change, stored } = app;
  const codes = Array.from({ length: 20 }, (_, i) => `bee${String((i % 10) + 1).padStart(4, '0')}`);
  const expected = (count: number) => codes.slice(0, 10).map((c) => `${count} ${c.toUpperCase()}`);
  let rounds = 0;
  for (const delay of [1, 30]) {
    for (const hasEnter of [true, false]) {
      await scan(page, codes, { delay, hasEnter });
      await expect.poll(() => lines(page)).toEqual(expected(++rounds * 2));
    }
  }

  // While something lies over the sale, a scan adds nothing and presses nothing.
  await scan(page, ['no such code']);
  await expect(page.getByRole('alertdialog')).toBeVisible();
  await scan(page, codes);
  expect(await readAlert(page)).toEqual(['Find SKU Not Found..']);
  await tap(page, 'proceed');
  const cash = page.locator('app-payment-amounts').getByRole('button', { name: 'Cash' });
  await cash.click();
  await tap(page, 'C', '9');
  await scan(page, codes);
  await tap(page, 'done');
  await expect(cash).toContainText('$9.00');
  expect(await lines(page)).toEqual(expected(8));

  await tap(page, 'confirm');
  expect(await readAlert(page)).toEqual([
    'Credit Term: HALF',
    expect.stringMatching(/^Require Deposit: 50\.00% = \$\d/),
  ]);
  await cash.click();
  await tap(page, '9', '9', '9', 'done');
  await tap(page, 'confirm', 'take photo', 'done', 'confirm');
  await change({ storeFails: { write: true } });
  await tap(page, 'yes');
  expect(await readAlert(page)).toEqual(['Unable to save, please check your storage.']);
  await change({ storeFails: {} });
  await button(page, 'yes').dblclick();
  await expect(page.getByRole('heading', { name: 'Receipt' })).toBeVisible();
  await tap(page, 'close');
  await expect(page.getByText('You need to select Customer first.')).toBeVisible();

  await page.reload();
  await page.getByRole('button', { name: 'upload data' }).waitFor();
  const [sale, ...others] = await savedSales(app);
  expect(others).toEqual([]);
  expect(sale).toMatchObject({
    order_or_sale: 'POS',
    coord_lat: 11.55,
    amount_receive: 9999,
    order: { pro_1001: { qty: 8 }, pro_1010: { qty: 8 } },
    objectImagePOS: { path: 'data/', fileName: expect.stringMatching(/^\d+\.jpg$/) },
  });
  expect(await savedSales(app, 'dataSavedSale')).toEqual([sale]);
  const payments = Object.values((await stored('dataReceivedPayment')) as object);
  expect(payments).toMatchObject([{ invoice_code: sale.inv_code, amount_receive: 9999 }]);
  const [day] = Object.values((await stored('dataSummary')) as Record<string, object>);
  expect(day).toMatchObject({ sku: { _1001: { total_sale: 8 } } });
});

test('products come from the list, which closes with the quantity of one', async ({ context }) => {
  const { page } = await startSelling(context);
  await tap(page, 'add sku');
  const list = page.locator('page-pos-sku-list');
  const product = list.locator('app-sale-product-row').first();
  await product.getByRole('button', { name: 'Options' }).click();
  for (const sign of ['+', '+', '-', '+']) {
    await product.getByRole('button', { name: sign, exact: true }).click();
  }
  await tap(page, 'search');
  await page.getByRole('searchbox').fill('bee0003');
  await product.getByRole('button').first().click();
  await tap(page, '2', '3', '4', 'done');
  await expect(list).toHaveCount(0);
  expect(await lines(page)).toEqual(['2 BEE0001', '1234 BEE0003']);

  // The quantity stays in sight while it is changed.
  const line = page.locator('app-sale-line-row').last();
  await line.getByRole('button', { name: 'Options' }).click();
  await line.getByRole('button', { name: '+', exact: true }).click();
  await expect(line.getByText('1235', { exact: true }).last()).toBeInViewport({ ratio: 1 });
  // So does the whole amount, however large the letters are.
  await page.evaluate(() => (document.documentElement.style.fontSize = '130%'));
  await expect(line.locator('.amounts b').first()).toBeInViewport({ ratio: 1 });
});

test('the totals of a sale leave room for two lines, whatever the size of the letters', async ({
  context,
}) => {
  const { page } = await startSelling(context);
  await page.setViewportSize({ width: 360, height: 660 });
  await scan(page, ['BEE0001', 'BEE0002', 'BEE0003']);
  // Where the totals scroll with the lines, what is due stands above the buttons as well.
  const due = page.getByText('AMOUNT DUE:');
  for (const [size, count] of [
    ['100%', 1],
    ['130%', 2],
    ['100%', 1],
  ] as const) {
    await page.evaluate((size) => (document.documentElement.style.fontSize = size), size);
    await expect(due).toHaveCount(count);
  }
});

test('a new sale ends the edit of a saved one, which stays as it was', async ({ context }) => {
  const app = await startSelling(context);
  const { page, stored } = app;
  await scan(page, ['BEE0001', 'BEE0002']);
  const heading = await page.locator('page-pos h1').textContent();
  await tap(page, 'proceed', 'confirm', 'yes', 'close', 'discard', 'yes');
  const [saved] = await savedSales(app);
  expect(heading).toContain(saved['outlet_name']);
  const edit = async () => {
    await page.locator('app-saved-record-row').getByRole('button').first().click();
    await tap(page, 'update');
  };
  await page.getByRole('button', { name: 'Upload Data' }).click();
  await page.getByRole('button', { name: 'Saved POS' }).click();

  // What is only looked at and paid again is as before.
  await edit();
  await expect(page.locator('page-pos h1')).toContainText(String(saved['outlet_name']));
  await tap(page, 'proceed', 'confirm', 'yes', 'close');
  await expect(page.locator('page-pos')).toHaveCount(0);
  expect(await savedSales(app)).toEqual([saved]);
  const payments = (await stored('dataReceivedPayment')) as object;

  await edit();
  await scan(page, ['BEE0003']);
  await tap(page, 'new sale', 'yes', 'select customer');
  await chooseCustomer(page, 1);
  await scan(page, ['BEE0004']);
  await tap(page, 'proceed', 'confirm', 'yes', 'close');
  await expect(page.locator('page-pos')).toHaveCount(0);
  const [before, next, ...others] = await savedSales(app);
  expect([before, others]).toEqual([saved, []]);
  expect(next.id_outlet).not.toBe(saved.id_outlet);
  const { [`_${next.taskCheckID}`]: payment, ...earlier } = (await stored(
    'dataReceivedPayment',
  )) as Record<string, object>;
  expect(payment).toMatchObject({ invoice_code: next.inv_code });
  expect(earlier).toEqual(payments);
});

test('a sale outlives the app behind the scanner and behind the camera', async ({ context }) => {
  const app = await startSelling(context, {
    merchant: { settings: { take_photo_required_pos: '1' } },
  });
  const { page, change } = app;
  await scan(page, ['BEE0001', 'BEE0001']);
  await tap(page, 'scan sku code');
  await page.locator('dialog').waitFor();
  await page.reload();
  await expect.poll(() => lines(page)).toEqual(['2 BEE0001']);

  await scan(page, ['BEE0002']);
  await tap(page, 'proceed');
  await page.locator('app-payment-amounts').getByRole('button', { name: 'Cash' }).click();
  await tap(page, 'C', '5', '0', 'done', 'confirm');
  const camera = page.waitForEvent('filechooser');
  await tap(page, 'take photo');
  await camera;
  await page.reload();
  await expect(page.locator('app-payment-amounts')).toContainText('$50.00');
  await change({ pictures: [picture] });
  await tap(page, 'confirm', 'take photo', 'done', 'confirm', 'yes', 'close');
  expect(await savedSales(app)).toMatchObject([
    { amount_receive: 50, order: { pro_1001: { qty: 2 }, pro_1002: { qty: 1 } } },
  ]);
});
