import { expect, test } from '@playwright/test';

import { doubleTap } from './double-tap.ts';
import { openScreen } from './open-screen.ts';
import { startApp } from './world.ts';

test('a brand is audited, and no hasty tap loses a photo', async ({ context }) => {
  const { page } = await startApp(context, {
    signedIn: 'rep',
    pictures: Array<string>(3).fill('data:image/jpeg,photo'),
  });
  // The list opens when the whole data set is read.
  await page.getByRole('button', { name: 'outlet list' }).click();
  await page.getByRole('button', { name: 'download' }).waitFor();
  const outlet = { pk_i_id: '1', s_name: 'Sok shop', type: '1' };
  const visit = { outlet_id: '1', task_id: '', lat: '', long: '', info: outlet };
  await openScreen(page, 'VisitScreen', { ...visit, objectImageShopSign: {} });

  const brand = page.getByRole('button', { name: 'Romdeng' });
  await brand.click();
  await page.getByRole('button', { name: 'ROM-STR' }).click();
  await page.getByLabel('no', { exact: true }).check();
  await page.locator('page-modalcheckmaterial').getByRole('button', { name: 'done' }).click();
  await expect(page.getByRole('button', { name: 'ROM-STR' }).getByLabel('no')).toBeVisible();

  const takePhoto = page.getByRole('button', { name: 'Take Photo' });
  const [first, second] = [1, 2].map((at) => page.getByRole('button', { name: `Delete ${at}` }));
  await takePhoto.click();
  await expect(first).toBeVisible();
  await takePhoto.click();
  await expect(second).toBeVisible();
  await doubleTap(first);

  const drawing = page.evaluate(
    () =>
      new Promise<void>((begun) => {
        const failing = (_: unknown, reject: () => void) => {
          addEventListener('drawn', reject);
          begun();
        };
        globalThis.createImageBitmap = () => new Promise(failing);
      }),
  );
  const done = page.getByRole('button', { name: 'done' });
  await takePhoto.click();
  await drawing;
  await done.click({ force: true });
  await page.evaluate(() => dispatchEvent(new Event('drawn')));
  await expect(second).toBeVisible();
  await done.click();
  await expect(brand).toContainText('Romdeng Shelf strip');
  await expect(brand.locator('img')).toHaveCount(2);
});
