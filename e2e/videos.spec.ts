import { expect, test, type Locator } from '@playwright/test';

import { chooseInMenu } from './choose-in-menu.ts';
import { filesOn } from './files-on.ts';
import { readAlert } from './read-alert.ts';
import { startApp } from './world.ts';

/** Goes to the last moments of the film that plays. */
const skipToEnd = (view: Locator) =>
  view.evaluate((film: HTMLVideoElement) => (film.currentTime = film.duration - 0.2));

test('training videos are downloaded, play in turn without a connection, and go with their files', async ({
  context,
}) => {
  const app = await startApp(context, { signedIn: 'rep' });
  const { page } = app;
  await chooseInMenu(page, 'videos');
  const player = page.locator('page-play-videos');
  await player.getByRole('button', { name: 'Download' }).click();

  const offered = page.locator('page-modaldownloadvideos app-video-row');
  await offered.first().getByRole('button', { name: 'Options' }).click();
  await offered.first().getByRole('button', { name: 'Download' }).click();
  await page.getByRole('button', { name: 'ok' }).click();
  await expect(offered).toHaveCount(2);
  await offered.last().getByText('Arrive at the outlet').click();
  const preview = page.locator('page-modalplayvideo');
  await expect(preview.getByText('Size: 22 KB')).toBeVisible();
  await preview.getByRole('button', { name: 'Download' }).click();
  await page.getByRole('button', { name: 'ok' }).click();
  await preview.getByRole('button', { name: 'close' }).click();
  await expect(offered).toHaveCount(1);
  await page.locator('page-modaldownloadvideos').getByRole('button', { name: 'return' }).click();

  await app.change({ connection: 'none' });
  const current = player.locator('[aria-current=true]');
  const view = player.locator('video');
  await expect(current).toContainText('Fill the shelf');
  await expect(view).toHaveJSProperty('paused', true);
  await current.click();
  await expect(view).toHaveJSProperty('paused', false);
  await chooseInMenu(page, 'Download');
  expect(await readAlert(page)).toEqual([expect.stringContaining('No internet connection.')]);
  await expect(view).toHaveJSProperty('paused', true);
  await page.locator('page-modaldownloadvideos').getByRole('button', { name: 'return' }).click();
  await current.click();
  await expect(view).toHaveJSProperty('paused', false);
  for (const next of ['Arrive at the outlet', 'Fill the shelf']) {
    await skipToEnd(view);
    await expect(current).toContainText(next);
    await expect(view).toHaveJSProperty('paused', false);
  }
  await player.getByRole('button', { name: 'controls' }).click();
  await player.getByRole('button', { name: 'repeat' }).click();
  await expect(player.getByRole('switch')).not.toBeChecked();
  await skipToEnd(view);
  await expect
    .poll(() => view.evaluate((film: HTMLVideoElement) => film.currentTime))
    .toBeLessThan(5);
  await expect(current).toContainText('Fill the shelf');

  expect(await filesOn(page)).toHaveLength(4);
  const first = player.locator('app-video-row').first();
  await first.getByRole('button', { name: 'Options' }).click();
  await first.getByRole('button', { name: 'Delete' }).click();
  await page.getByRole('button', { name: 'yes' }).click();
  await expect(current).toContainText('Arrive at the outlet');
  expect(await filesOn(page)).toHaveLength(2);
  await page.reload();
  await chooseInMenu(page, 'videos');
  await expect(player.locator('app-video-row')).toHaveCount(1);
  await expect(current).toContainText('Arrive at the outlet');
});
