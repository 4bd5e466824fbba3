import { expect, test } from '@playwright/test';

import { startApp } from './world.ts';

const hours = { start: '08:00:00', end: '17:00:00', weekday: { _1: '1', _2: '1' } };

test('the phone tells its position once a minute in the hours of the merchant', async ({
  context,
}) => {
  const { page, sent } = await startApp(context, {
    signedIn: 'rep',
    clock: new Date(2026, 2, 16, 16, 58, 30),
    position: { latitude: 11.55, longitude: 104.91 },
    merchant: { settings: { tracking_time: JSON.stringify(hours) } },
  });
  const reports = () => sent('post_lat_lng_tracking_kq');

  await expect(page.getByRole('heading', { name: 'Sok Dara' })).toBeVisible();
  await page.clock.runFor(2000);
  await expect.poll(reports).toHaveLength(1);
  expect(reports()[0]).toMatchObject({
    username_login: 'rep',
    lat: '11.55',
    lng: '104.91',
  });
  for (const count of [2, 3]) {
    await page.clock.runFor(60_000);
    await expect.poll(reports).toHaveLength(count);
  }
  await page.clock.runFor(8 * 60_000);
  expect(reports()).toHaveLength(3);

  await page.clock.fastForward('15:00:00');
  await expect.poll(reports).toHaveLength(4);
});
