import { expect, type Page, test } from '@playwright/test';

import { openScreen } from './open-screen.ts';
import { picture } from './picture.ts';
import { button, tap } from './tap.ts';
import { type RunningApp, startApp } from './world.ts';

const unfinished = 'dataUnfinishedWork';
const goToBack = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('pause')));

async function photograph({ page, change }: RunningApp): Promise<void> {
  const photos = page.locator('ion-modal').last().locator('img[appStoredPhoto]');
  const before = await photos.count();
  await change({ pictures: [picture] });
  await tap(page, 'take photo');
  await expect(photos).toHaveCount(before + 1);
  await change({ pictures: [] });
}

/** The camera needs the memory, and the phone takes it from the app. Then the user comes back. */
async function endBehindCamera(page: Page): Promise<void> {
  const camera = page.waitForEvent('filechooser');
  await tap(page, 'take photo');
  await camera;
  await page.reload();
  await expect(page.locator('page-checkin')).toBeVisible();
}

test('a visit outlives the app, whatever has opened the camera, and is saved and sent once', async ({
  context,
}) => {
  // A whole visit, with six starts of the app.
  test.slow();
  const app = await startApp(context, {
    signedIn: 'rep',
    position: { latitude: 11.55, longitude: 104.92 },
    merchant: {
      settings: {
        isPmEm: '0',
        is_auto_place_order: '2',
        check_stock_photo_require: '1',
        take_photo_required_sale: '1',
      },
    },
  });
  const { page, visits, stored } = app;
  await tap(page, 'outlet list', 'download', 'proceed');
  await page.locator('app-outlet-row').first().getByRole('button').first().click();
  await tap(page, 'check in');

  await page.getByRole('button', { name: /^BEE0002/ }).click();
  await tap(page, '5');
  await photograph(app);
  await tap(page, 'done', 'sale/orders');
  await page.getByRole('radio', { name: 'sale' }).click();
  await tap(page, 'ok');
  await page.getByRole('button', { name: /^BEE0002/ }).click();
  await tap(page, '3', 'done');
  await goToBack(page);
  await expect
    .poll(async () => JSON.stringify(await stored(unfinished)))
    .toContain('"order":{"pro');
  await tap(page, 'feedback');
  await page.locator('app-feedback-list button').first().click();
  await tap(page, 'no answer');
  await photograph(app);
  await tap(page, 'done');
  // A battery may go empty while the app is in front.
  await expect
    .poll(async () => JSON.stringify(await stored(unfinished)))
    .toContain('"feedback":{"');
  await page.locator('app-feedback-list button').last().click();
  await endBehindCamera(page);

  // What was checked of a brand counts, though its audit has not ended.
  await tap(page, 'posm');
  await page.getByRole('button', { name: /^Romdeng/ }).click();
  await page.getByRole('button', { name: 'ROM-STR' }).click();
  await page.getByLabel('yes', { exact: true }).check();
  await photograph(app);
  await tap(page, 'done');
  await page.getByRole('button', { name: 'ROM-STR' }).getByLabel('yes').waitFor();
  await endBehindCamera(page);
  await tap(page, 'posm');
  await expect(page.getByRole('button', { name: /^Romdeng/ })).toContainText('Shelf strip');

  await tap(page, 'proceed', 'payment', 'confirm', 'yes', 'ok');
  await page.getByLabel('invoice#').fill('R-17');
  await tap(page, 'save');
  await endBehindCamera(page);
  await expect(page.getByText('Amount Received')).toBeVisible();
  await expect(page.getByLabel('invoice#')).toHaveValue('R-17');
  await tap(page, 'save');
  await photograph(app);
  await tap(page, 'done', 'save');
  // The next outlet is another one: nothing goes on at this one.
  await page.locator('#VisitCompletedDialog').getByRole('button', { name: 'close' }).click();
  await tap(page, 'yes');
  await expect(page.locator('page-checkin')).toHaveCount(0);
  await goToBack(page);
  expect(await stored(unfinished)).toEqual({});

  // Its correction outlives the app as well.
  await page.reload();
  await page.getByRole('button', { name: 'upload data' }).click();
  await page.getByRole('button', { name: 'saved task' }).click();
  await tap(page, 'options', 'update', 'sale');
  await page.getByRole('button', { name: /^BEE0002/ }).click();
  await tap(page, 'C', '4', 'done', 'stock');
  await page.getByRole('button', { name: /^BEE0003/ }).click();
  await endBehindCamera(page);
  await tap(page, 'proceed', 'save');
  await photograph(app);
  await tap(page, 'done', 'save');
  await expect(page.locator('page-checkin')).toHaveCount(0);

  await page.reload();
  await page.getByRole('button', { name: 'upload data' }).click();
  await page.getByRole('button', { name: 'saved task' }).click();
  await page.locator('page-upload-task').getByRole('listitem').getByRole('button').first().click();
  await tap(page, 'upload', 'ok');
  await expect
    .poll(() => visits()[0]?.files.map(({ event }) => event))
    .toEqual([
      'upload_photo_sale_order_offline',
      'upload_photo_stock_offline',
      'upload_photo_materail_offline',
      'upload_photo_feedback_offline',
    ]);
  const [{ fields }, ...others] = visits();
  expect(others).toEqual([]);
  expect(fields).toMatchObject({ invoice_ref: 'R-17', check_in_id: expect.stringMatching(/./) });
  expect(JSON.parse(fields['task_order'])).toMatchObject([{ code: 'BEE0002', qty: 4 }]);
  const payments = Object.values((await stored('dataReceivedPayment')) as object);
  expect(payments).toMatchObject([{ invoice_code: fields['inv_code'] }]);
  expect(await stored(unfinished)).toEqual({});
});

test('a purchase order that is priced again outlives the app', async ({ context }) => {
  const { page, stored } = await startApp(context, { signedIn: 'rep' });
  await tap(page, 'outlet list');
  await button(page, 'download').waitFor();
  const line = (id: string) => ({ id, code: '', name: '', qty: '2', price: '9' });
  await openScreen(page, 'VisitScreen', {
    outlet_id: '5',
    task_id: '80',
    lat: '',
    long: '',
    info: { id: '12', inv_code: 'PO-12', list_items: { _1002: line('1002'), _1003: line('1003') } },
    is_edit_po: 1,
    outlet_info: { p_name: 'Sok shop' },
    objectImageShopSign: {},
  });
  const row = page.locator('app-product-row', { hasText: 'BEE0002' });
  const addOne = async () => {
    await row.getByRole('button', { name: 'Options' }).click();
    await row.getByRole('button', { name: '+' }).click();
  };
  await addOne();
  await tap(page, 'feedback');
  await page.locator('app-feedback-list button').first().click();
  await endBehindCamera(page);
  await expect(row).toContainText('3');
  await tap(page, 'proceed', 'save');
  await expect(page.locator('page-checkin')).toHaveCount(0);
  const edited = Object.values((await stored('data_editPO')) as object);
  expect(edited).toMatchObject([
    { inv_id: '12', order: { pro_1002: { qty: 3 }, pro_1003: { qty: 2, price: '9' } } },
  ]);
});
