import { expect, test, type Page } from '@playwright/test';

import { filesOn } from './files-on.ts';
import { readAlert } from './read-alert.ts';
import { startApp } from './world.ts';

const upload = 'api_postdata_upload_task';
const noAnswer = 'Sorry, unable to upload. Please check your internet connection. (0)';

/** Sales to two consumers at one outlet: the photo of its sign was taken once for both. */
const sale = (id: number, stock: object) => ({
  taskCheckID: id,
  uploaded: 0,
  id_outlet: '20001',
  task_id: '',
  is_shop_close: 2,
  order_or_sale: 'SALE',
  code_transaction: `c${id}`,
  dateTime_start_task: '01-01-2027 09:00:00',
  dateTime_finish_task: '01-01-2027 09:20:00',
  outlet_name: 'First shop',
  outlet_info: { s_name: 'First shop' },
  objectImageShopSign: { path: 'data/', fileName: 'sign.jpg' },
  order: {},
  stock,
});
const dataCheckTask = {
  task_1: sale(1, {
    pro_7: { id: '7', url_image_stock: 'data/', image_stock_name: 'shelf.jpg' },
  }),
  task_2: sale(2, {}),
};

test('visits reach the server once, with all their photos, whatever breaks on the way', async ({
  context,
}) => {
  const app = await startApp(context, { signedIn: 'rep', stored: { dataCheckTask } });
  const { page, visits, stored, change } = app;
  await filesOn(page, ['data/sign.jpg', 'data/shelf.jpg']);
  await openSavedVisits(page);

  // The server takes the visit, and its answer gets lost.
  await page.route('**/index.php?*', async (route) => {
    if (!route.request().postData()?.includes(upload)) return route.fallback();
    await route.fetch();
    await route.abort();
  });
  await sendFirst(page);
  expect(await readAlert(page)).toEqual([noAnswer]);
  expect(visits()).toHaveLength(1);
  await page.unrouteAll();

  // The app is closed while it waits for an answer.
  await change({ answers: { [upload]: 'silence' } });
  await sendFirst(page);
  await expect.poll(() => app.sent(upload)).toHaveLength(1);
  await page.reload();
  await openSavedVisits(page);

  // The visit gets through, but not the photo of the sign.
  const [sign, shelf] = ['upload_photo_shop_sign_offline', 'upload_photo_stock_offline'];
  await change({ answers: { [upload]: undefined, [sign]: 0 } });
  await sendFirst(page);
  const ok = page.locator('app-success-panel').getByRole('button');
  await ok.click();
  await expect(page.getByText('Unable to upload photo(SHOP SIGN)')).toBeVisible();
  await expect.poll(() => app.sent(shelf)).toHaveLength(1);
  await page.reload();

  await change({ answers: { [sign]: undefined } });
  await openSavedVisits(page);
  await expect.poll(() => app.sent(sign)).toHaveLength(2);
  await expect.poll(() => stored('dataUnsentFiles')).toEqual([]);

  // The phone cannot note that the server has the other one. It stays out of the list.
  await change({ storeFails: { write: true } });
  await sendFirst(page);
  const full = page.locator('ion-alert');
  await expect(full).toContainText('Unable to save, please check your storage.');
  await full.getByRole('button').click();
  await ok.click();
  await expect(page.getByText('Saved Tasks: 0')).toBeVisible();
  expect(await stored('dataCheckTask')).toHaveProperty('task_2');
  await change({ storeFails: {} });
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));

  await expect.poll(() => stored('dataCheckTask')).toEqual({});
  await expect.poll(() => stored('dataUnsentFiles')).toEqual([]);
  expect(visits().map(({ files }) => files.map(({ event }) => event))).toEqual([
    [shelf, sign],
    [sign],
  ]);
  // The photo stayed for the visit that a restart might have brought back.
  await page.reload();
  await expect.poll(() => filesOn(page)).toEqual([]);
});

async function openSavedVisits(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'upload' }).click();
  await page.getByRole('button', { name: 'saved task' }).click();
  await page.locator('page-upload-task').waitFor();
}

async function sendFirst(page: Page): Promise<void> {
  await page.locator('page-upload-task').getByRole('button', { name: 'upload' }).click();
}
