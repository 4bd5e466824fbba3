import { expect, test } from '@playwright/test';

import { chooseInMenu } from './choose-in-menu.ts';
import { readAlert } from './read-alert.ts';
import { signIn } from './sign-in.ts';
import { startApp } from './world.ts';

const named = (id: string) => ({ id, code: `CODE-${id}`, name: `Name ${id}` });
const gift = { ...named('9'), name: 'Free mug', qty: '2' };
const tier = { id: '1', qty_from: '10', qty_to: '19', list: { _9: gift } };

const promotion = {
  ...named('11'),
  date_start: '01-03-2024',
  date_end: '31-03-2024',
  list_items: { _12: { ...named('12'), unit: 'Case', list_gratis: { _1: tier } } },
};
const promotions = {
  success: true,
  gratis_promotion_item: {
    _1: { ...named('1'), list: { _11: promotion } },
    _2: { ...named('2'), list: {} },
  },
  gratis_promotion_cross_sku: {},
};

test('a new download of the promotions replaces the old ones, or says why it did not', async ({
  context,
}) => {
  const { page, sent, stored, change } = await startApp(context, {
    answers: {
      gratis: { success: true, gratis_promotion_item: [], gratis_promotion_cross_sku: [] },
      api_getdata_gratis: { success: 0, message: 'Not today.' },
    },
  });
  await signIn(page, 'rep');
  const methods: string[] = [];
  page.on('request', (request) => {
    if (request.url().includes('api_getdata_gratis')) methods.push(request.method());
  });
  const home = page.getByRole('heading', { name: 'Sok Dara' });
  await page.getByRole('button', { name: 'trade promotion' }).click();
  const download = page.getByRole('button', { name: 'Download' });
  await download.click();
  expect(await readAlert(page)).toEqual(['Not today.']);
  await change({ answers: { api_getdata_gratis: 500 } });
  await download.click();
  expect(await readAlert(page)).toEqual([
    'Sorry, unable to login. Please check your internet connection. (500)',
  ]);
  await change({ connection: 'none' });
  await download.click();
  expect(await readAlert(page)).toEqual([
    'No internet connection. Make sure Wi-Fi or cellular data is turned on, please check connection.',
  ]);
  expect(await stored('data_get_from_server')).not.toMatchObject({
    gratis_promotion_item: promotions.gratis_promotion_item,
  });

  await change({ connection: 'wifi', answers: { api_getdata_gratis: promotions } });
  await download.click();
  await expect(page.getByText('Free mug')).toBeVisible();
  await expect(download).toBeHidden();
  expect(methods).toEqual(['GET', 'GET', 'GET']);
  expect(Object.keys(sent('api_getdata_gratis').at(-1)!).slice(-5)).toEqual([
    'action',
    'merchant_code_login',
    'username_login',
    'password_login',
    'event_post',
  ]);
  await expect
    .poll(() => stored('data_get_from_server'))
    .toMatchObject({
      gratis_promotion_item: promotions.gratis_promotion_item,
    });

  // Nothing lies below the new catalogue.
  await page.getByRole('button', { name: 'Return' }).click();
  await expect(home).toBeVisible();
  await page.reload();
  await page.getByRole('button', { name: 'trade promotion' }).click();
  await expect(page.getByText('Free mug')).toBeVisible();
});

test('the promotions are read group by group, for products and for sets', async ({ context }) => {
  const { page } = await startApp(context, { signedIn: 'rep' });
  await page.getByRole('button', { name: 'trade promotion' }).click();
  const group = page.getByRole('heading', { level: 2 });
  await expect(group).toHaveText('OS-SHOP (Free goods for shops)');
  await page.getByRole('button', { name: 'Next group' }).click();
  await expect(group).toHaveText('OS-BIG (Free goods for big buyers)');
  await expect(page.getByText('OS-BIG-A')).toBeVisible();

  await page.getByRole('button', { name: 'Cross SKU' }).click();
  await expect(group).toHaveText('OS-SHOP (Free goods for shops)');
  const set = page.getByRole('listitem').nth(1);
  await expect(set).toContainText('BEE0001');
  await expect(set).toContainText('BEE0002');
  await page.getByRole('button', { name: 'By SKU' }).click();
  await expect(set).not.toContainText('BEE0001');

  // No promotion lasts for today alone, which is what the menu asks for at first.
  await chooseInMenu(page, 'search');
  const empty = page.getByText('No promotions');
  await expect(empty).toBeVisible();
  // The screen before leaves a moment later.
  await expect(group).toHaveCount(1);
  await expect(group).toHaveText('OS-SHOP (Free goods for shops)');
  // A page without promotions turns under the finger as well.
  const finger = (clientX: number) => ({
    changedTouches: [{ identifier: 0, clientX, clientY: 300 }],
  });
  await empty.dispatchEvent('touchstart', finger(300));
  await empty.dispatchEvent('touchend', finger(60));
  await expect(group).toHaveText('OS-BIG (Free goods for big buyers)');
});

test('products that two sets compete for get the discount of the set that is chosen', async ({
  context,
}) => {
  const outlet = {
    pk_i_id: '1',
    s_name: 'First shop',
    type: '0',
    coord_lat: '11.56',
    coord_lng: '104.93',
    product_discount_scheme_group: '71',
    product_discount_scheme_code: '711',
  };
  const { page } = await startApp(context, {
    signedIn: 'rep',
    position: { latitude: 11.55, longitude: 104.92 },
    answers: { outlet_offline: { success: true, data_outlet: { outlet_1: outlet } } },
    merchant: { settings: { isPmEm: '0', is_auto_place_order: '0' } },
  });
  const tap = (name: string | RegExp) => page.getByRole('button', { name, exact: true }).click();
  for (const name of ['outlet list', 'Download', 'Proceed', /First shop/, 'check in', 'orders']) {
    await tap(name);
  }
  const row = (code: string) => page.locator('app-product-row', { hasText: code });
  for (const code of ['BEE0004', 'BEE0005', 'BEE0006']) {
    await row(code).getByRole('button').first().click();
    for (const name of ['2', '0', 'done']) await tap(name);
    await expect(row(code)).toContainText('20');
  }

  await tap('Discount Cross Sku');
  const set = page.getByRole('radio', { name: 'BEE0006' });
  await set.click();
  await tap('done');
  for (const code of ['BEE0004', 'BEE0005', 'BEE0006']) {
    await expect(row(code)).toContainText('-3.50%');
  }
});
