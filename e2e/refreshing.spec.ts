import { expect, type Page, test } from '@playwright/test';

import { chooseInMenu } from './choose-in-menu.ts';
import { readAlert } from './read-alert.ts';
import { type Fields, startApp } from './world.ts';

const home = (page: Page) => page.getByRole('heading', { name: 'Sok Dara' });

test('a refresh brings new master data and keeps what other screens have added', async ({
  context,
}) => {
  const printer = { brand: 'Other' };
  const { page, stored, change } = await startApp(context, {
    signedIn: 'rep',
    stored: { data_config_printer: printer },
  });
  await expect(home(page)).toBeVisible();
  await change({ answers: { product: productPage } });
  await chooseInMenu(page, 'refresh data');
  const set = () => stored('data_get_from_server');
  await expect.poll(set).toHaveProperty('data_product', {
    tea: { name: 'Tea, page 3' },
    milk_1: { name: 'Milk' },
    milk_3: { name: 'Milk' },
  });
  expect(await set()).toMatchObject({ employee_name: 'Sok Dara', config_printer: printer });
  await expect(home(page)).toBeVisible();
});

/** Pages that share a product. The rows of the second do not count, and the fourth says that there are only three. */
function productPage({ page_start }: Fields) {
  return {
    success: true,
    data_product: {
      tea: { name: `Tea, page ${page_start}` },
      [`milk_${page_start}`]: { name: 'Milk' },
    },
    count_row: page_start === '2' ? 0 : 2,
    total_page: page_start === '4' ? '3' : '4',
  };
}

test('a refresh that breaks off among the products keeps the old ones', async ({ context }) => {
  const { page, stored, change } = await startApp(context, { signedIn: 'rep' });
  await expect(home(page)).toBeVisible();
  const before = await stored('data_get_from_server');
  await change({ answers: { product: ({ page_start }) => (page_start === '3' ? 0 : undefined) } });
  await chooseInMenu(page, 'refresh data');
  expect(await readAlert(page)).toContain('#next_product');
  await expect(home(page)).toBeVisible();
  expect(await stored('data_get_from_server')).toEqual(before);
});
