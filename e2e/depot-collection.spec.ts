import { expect, type Page, test } from '@playwright/test';

import { filesOn } from './files-on.ts';
import { readAlert } from './read-alert.ts';
import { startApp } from './world.ts';

const picture = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="30"><path d="M0 0h40v30z"/></svg>',
)}`;
const button = (page: Page, name: string) =>
  page.getByRole('button', { name: new RegExp(`^${name}$`, 'i') }).last();
const tap = async (page: Page, ...names: string[]) => {
  for (const name of names) await button(page, name).click();
};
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
