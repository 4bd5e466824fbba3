import { expect, test, type Page } from '@playwright/test';

import { openScreen } from './open-screen.ts';
import { readAlert } from './read-alert.ts';
import { startApp, type RunningApp } from './world.ts';

const upload = 'api_postdata_upload_task';
const picture = 'data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7';
const noAnswer = 'Sorry, unable to upload. Please check your internet connection. (0)';

test('a visit and its photo reach the server once, whatever breaks on the way', async ({
  context,
}) => {
  const app = await startApp(context, { signedIn: 'rep', pictures: [picture] });
  const { page, visits, stored, change } = app;
  await reportClosedShop(app);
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

  // The visit gets through, but not its photo.
  const photo = 'upload_photo_feedback_offline';
  await change({ answers: { [upload]: undefined, [photo]: 0 } });
  await sendFirst(page);
  await page.getByRole('alertdialog').getByRole('button', { name: 'ok' }).click();
  await expect(page.getByText('Saved Tasks: 0')).toBeVisible();
  await expect(page.getByText('Unable to upload photo(FEEDBACK)')).toBeVisible();
  expect(await stored('dataCheckTask')).toEqual({});

  await change({ answers: { [photo]: undefined } });
  await page.reload();
  await openSavedVisits(page);
  await expect.poll(() => stored('dataUnsentFiles')).toEqual([]);
  expect(visits()).toMatchObject([{ files: [{ event: photo }] }]);
});

async function reportClosedShop({ page }: RunningApp): Promise<void> {
  await page.getByRole('button', { name: 'outlet list' }).click();
  await page.getByRole('button', { name: 'download' }).waitFor();
  const place = { outlet_id: '20001', task_id: '', lat: 11.5, long: 104.9 };
  await openScreen(page, 'ShopCloseReportScreen', place);
  await page.getByRole('textbox', { name: 'note' }).fill('Closed for good');
  await page.getByRole('button', { name: 'Take Photo' }).click();
  await page.getByRole('button', { name: 'save' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.reload();
}

async function openSavedVisits(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'upload' }).click();
  await page.getByRole('button', { name: 'saved task' }).click();
  await page.locator('page-upload-task').waitFor();
}

async function sendFirst(page: Page): Promise<void> {
  await page.getByRole('listitem').first().getByRole('button').first().click();
  await page.locator('page-upload-task').getByRole('button', { name: 'upload' }).click();
}
