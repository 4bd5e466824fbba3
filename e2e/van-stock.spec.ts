import { expect, test } from '@playwright/test';

import { tapInHaste } from './double-tap.ts';
import { readAlert } from './read-alert.ts';
import { button } from './tap.ts';
import { startApp } from './world.ts';

interface DataSet {
  stock_inventory: { listItems: Record<string, { qty_balance: string }> };
  pending_credit_note: Record<string, { list: Record<string, { qty: string }> }>;
}

test('a credit note whose acceptance was not heard of leaves the list, and its goods are on the van', async ({
  context,
}) => {
  const { page, sent, stored } = await startApp(context, { signedIn: 'driver' });
  const data = async () => (await stored('data_get_from_server')) as DataSet;
  const stockOf = async (key: string) =>
    Number((await data()).stock_inventory.listItems[key]?.qty_balance ?? 0);
  await button(page, 'inventory.*').click();
  await button(page, 'Pending 8').click();
  const { list } = (await data()).pending_credit_note['_4066']!;
  const [key, { qty }] = Object.entries(list)[0]!;
  const before = await stockOf(key);

  await button(page, '.*CN4066.*').click();
  await page.route('**/index.php?*', async (route) => {
    if (!route.request().postData()?.includes('accept_credit_note')) return route.fallback();
    await route.fetch();
    await route.abort();
  });
  await button(page, 'accept').click();
  await readAlert(page, 'yes');
  expect(await readAlert(page)).toEqual([
    'Sorry, unable to accept credit note. Please check your internet connection. (0)',
  ]);
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  await button(page, 'accept').click();
  await readAlert(page, 'yes');
  expect(await readAlert(page)).toEqual(['Unable to accept', 'This was accepted already.']);
  await button(page, 'return').click();
  await expect(button(page, '.*CN4065.*')).toBeVisible();
  await expect(button(page, '.*CN4066.*')).toBeHidden();

  await button(page, '.*CN4065.*').click();
  await button(page, 'reject').click();
  await readAlert(page, 'yes');
  await button(page, 'ok').click();
  await expect(button(page, '.*CN4065.*')).toBeHidden();
  expect(sent('api_getdata_stock_em')).toHaveLength(1);
  await button(page, 'return').click();
  await expect(button(page, 'Pending 6')).toBeVisible();
  await expect.poll(() => stockOf(key)).toBe(before + Number(qty));
  expect(sent('api_getdata_stock_em')).toHaveLength(2);

  await button(page, 'return').click();
  await expect(button(page, 'inventory.* 6')).toBeVisible();
});

test('two decisions tapped at once are one, and on a slow line a refused one brings the stock anew', async ({
  context,
}) => {
  const { page, sent, change } = await startApp(context, {
    signedIn: 'driver',
    answers: {
      api_postdata_accept_credit_note: { success: false, error_message: { message: 'Decided' } },
    },
  });
  await button(page, 'inventory.*').click();
  await button(page, 'Pending 8').click();
  await button(page, '.*CN4066.*').click();
  await button(page, 'accept').hover();
  await tapInHaste([button(page, 'accept'), button(page, 'reject')]);
  await change({ answers: { api_getdata_credit_note: 'silence' } });
  await readAlert(page, 'yes');
  expect(await readAlert(page)).toEqual(['Unable to accept', 'Decided']);
  await button(page, 'return').click();
  await button(page, '.*CN4066.*').waitFor();
  await button(page, 'return').click();
  await expect.poll(() => sent('api_getdata_stock_em').length).toBe(2);
  expect(sent('api_postdata_reject_credit_note')).toEqual([]);
});

test('the last credit note can be decided by the office; without a line nothing is lost and all can be tried again', async ({
  context,
}) => {
  const { page, change } = await startApp(context, {
    signedIn: 'driver',
    connection: 'none',
    answers: { api_getdata_stock_em: { success: true, listEmStock: {} } },
  });
  const noLine =
    'No internet connection. Make sure Wi-Fi or cellular data is turned on, please check connection';
  await button(page, 'inventory.*').click();
  expect(await readAlert(page)).toEqual([noLine]);
  await change({ connection: '3g', answers: { api_getdata_credit_note: notes('1') } });
  await button(page, 'download').click();
  await button(page, 'Pending 1').click();
  await button(page, '.*CN1.*').click();

  const refusal = { success: false, error_message: { message: 'Decided by the office' } };
  await change({
    answers: {
      api_postdata_reject_credit_note: refusal,
      api_getdata_credit_note: { success: true, list: [], total_row: 0 },
    },
  });
  await button(page, 'reject').click();
  await readAlert(page, 'yes');
  expect(await readAlert(page)).toEqual(['Unable to reject', 'Decided by the office']);
  await button(page, 'return').click();
  await expect(page.getByText('Pending: 0')).toBeVisible();
  await button(page, 'return').click();
  await expect(page.getByText('inventory: 0')).toBeVisible();
  await expect(button(page, 'pending.*')).toBeHidden();
  await expect(button(page, 'download')).toBeVisible();
});

function notes(...ids: string[]) {
  const date_time_info = {
    date: '01',
    month_str: 'Jan',
    year: '2027',
    hour: '09',
    minutes: '30',
    status: 'AM',
  };
  const list = ids.map((id) => [`_${id}`, { id, code: `CN${id}`, date_time_info }]);
  return { success: true, list: Object.fromEntries(list), total_row: ids.length };
}
