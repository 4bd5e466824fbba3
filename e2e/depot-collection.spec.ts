import { expect, type Page, test } from '@playwright/test';

import { filesOn } from './files-on.ts';
import { picture } from './picture.ts';
import { readAlert } from './read-alert.ts';
import { tap } from './tap.ts';
import { startApp } from './world.ts';

const invoice = (page: Page, code: string) =>
  page.getByRole('button', { name: new RegExp(`${code} `) });

async function openRoute(page: Page): Promise<void> {
  await tap(page, 'payment.*', 'collect from depo');
}

async function photograph(page: Page, count: number): Promise<void> {
  const photos = page.locator('#DepotInvoicePaymentDialog img[appStoredPhoto]');
  for (let taken = 0; taken < count; taken++) {
    await tap(page, 'take photo');
    await expect(photos).toHaveCount(taken + 1);
  }
}

test('what is collected at a depot outlives the app and a full phone, and is saved once', async ({
  context,
}) => {
  // From the download of the route to the upload, with two starts of the app.
  test.slow();
  const { page, stored, change, payments } = await startApp(context, {
    signedIn: 'rep',
    answers: { list_invoice_no_paid_depo: 500 },
    pictures: Array<string>(4).fill(picture),
  });
  await openRoute(page);
  await tap(page, 'download', 'proceed');
  const depot = page.locator('app-place-row', { hasText: 'Depot Mean Chey' });
  await depot.getByRole('button').first().click();
  await tap(page, 'collect.*');
  expect(await readAlert(page)).toEqual([expect.stringContaining('(500)')]);
  await change({ answers: { list_invoice_no_paid_depo: undefined } });
  await tap(page, 'retry');

  await invoice(page, 'INV22').click();
  await photograph(page, 2);
  await tap(page, 'done', 'yes');
  await invoice(page, 'INV21').click();
  await tap(page, 'done', 'yes');
  // Another payment of the same invoice takes the place of the first, with its photos.
  await invoice(page, 'INV22').click();
  await tap(page, 'Cash.*', 'C', '5', 'done');
  await photograph(page, 1);
  await tap(page, 'done', 'yes');
  await expect.poll(async () => (await filesOn(page)).length).toBe(1);

  await invoice(page, 'INV23').click();
  await photograph(page, 1);
  await page.reload();
  await expect(page.getByLabel('received')).toHaveCount(2);
  // The photo of the payment that was not done goes once after a start, and only while the store can write.
  await expect.poll(async () => (await filesOn(page)).length).toBe(1);
  await change({ storeFails: { write: true } });
  await tap(page, 'proceed', 'save');
  expect(await readAlert(page)).toEqual(['Unable to save, please check your storage.']);
  await tap(page, 'close');
  await change({ storeFails: {} });
  await tap(page, 'proceed', 'save', 'ok');
  await openRoute(page);
  await depot.getByRole('button').first().click();
  expect(await readAlert(page)).toEqual([expect.stringContaining('perform already')]);

  const [saved, ...others] = Object.values((await stored('dataReceivedPayment')) as object);
  expect(others).toEqual([]);
  expect(Object.keys(saved.invCollected)).toEqual(['_22', '_21']);
  const { _22: first, _21: second } = saved.invCollected;
  expect(first).toMatchObject({ amount_receive: 5, invoice_info: { id: '22', received: 1 } });
  expect(saved).toMatchObject({ outlet_info: { depo_id: '2' }, currentLat: '', uploaded: 0 });
  expect(saved.amount_receive).toBe(5 + second.amount_receive);
  expect(await stored('dataUnfinishedWork')).toEqual({});
  const [{ path, name }] = first.list_photo;
  await expect.poll(() => filesOn(page)).toEqual([path + name]);

  await tap(page, 'return', 'return', 'upload data.*', 'collected payment.*', 'upload', 'ok');
  await expect.poll(() => filesOn(page)).toEqual([]);
  expect(payments()).toMatchObject([
    { paid: { 21: second.amount_receive, 22: 5 }, files: [{ name }] },
  ]);
});

test('a depot is collected from the download of its route to the upload, with every photo', async ({
  context,
}) => {
  const { page, payments, change } = await startApp(context, {
    signedIn: 'rep',
    pictures: Array<string>(7).fill(picture),
    position: { latitude: 11.55, longitude: 104.92 },
  });
  await tap(page, 'payment collect payment', 'collect from depo', 'download', 'proceed');
  await page.getByRole('button', { name: 'Depot Mean Chey' }).click();
  await tap(page, 'collect payment');
  await invoice(page, 'INV21').click();
  await photograph(page, 2);
  await tap(page, 'done', 'yes');
  await invoice(page, 'INV22').click();
  await photograph(page, 1);
  await tap(page, 'done', 'yes', 'proceed', 'close');

  await invoice(page, 'INV21').click();
  await tap(page, 'Cash.*', 'C', '1', 'done', 'receiving', 'C', '2', 'done');
  await photograph(page, 3);
  await tap(page, 'done', 'yes');
  await expect(page.locator('#DepotInvoicePaymentDialog')).toHaveCount(0);
  await invoice(page, 'INV23').click();
  await photograph(page, 1);
  await change({ connection: 'none' });
  await page.reload();
  await tap(page, 'proceed', 'save', 'ok');

  await tap(page, 'payment collect payment', 'collect from depo');
  await page.getByRole('button', { name: 'Depot Mean Chey' }).click();
  expect(await readAlert(page)).toEqual([expect.stringContaining('is perform already.')]);
  await tap(page, 'return', 'return', 'upload data.*', 'collected payment.*');
  await change({ connection: 'wifi' });
  await page.route('**/index.php?*', async (route) => {
    if (!route.request().postData()?.includes('payment_depo')) return route.fallback();
    await route.fetch();
    await route.abort();
  });
  await tap(page, 'upload');
  expect(await readAlert(page)).toEqual([expect.stringMatching(/^No internet.* \(0\)$/)]);
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  await tap(page, 'upload', 'ok');
  await expect.poll(() => filesOn(page)).toEqual([]);

  const [booked, ...others] = payments();
  expect(others).toEqual([]);
  expect(booked).toMatchObject({
    paid: { 21: 3, 22: expect.any(Number) },
    fields: { store_id: '2', currentLat: '11.55', currentLng: '104.92' },
  });
  expect(Object.keys(booked!.paid)).toEqual(['21', '22']);
  const photos = booked!.files.map(({ fields: { inv_id, index } }) => `${inv_id}: ${index}`);
  expect(photos.sort()).toEqual(['21: 0', '21: 1', '21: 2', '22: 0']);
});
