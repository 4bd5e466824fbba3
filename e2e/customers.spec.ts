import { expect, test } from '@playwright/test';

import { readAlert } from './read-alert.ts';
import { type Answer, startApp } from './world.ts';

const shop = (pk_i_id: string, s_name: string) => ({ pk_i_id, s_name, type: '0' });
const page = (outlet: { pk_i_id: string }, members: object): Answer => ({
  success: true,
  data_outlet: { [`outlet_${outlet.pk_i_id}`]: outlet },
  ...members,
});

test('a customer is downloaded, or found on the server, and then there without a connection', async ({
  context,
}) => {
  const pages: Record<string, Answer> = {
    1: page(shop('1', 'First shop'), { total_page: 2 }),
    2: { success: false, message: 'The server is tired.' },
  };
  const found = page(shop('7', 'Zoo kiosk'), { total_row: 1 });
  const { page: screen, change } = await startApp(context, {
    signedIn: 'van',
    position: { latitude: 11.55, longitude: 104.92 },
    merchant: { settings: { isDownloadOutletPOSByBranch: '0' } },
    answers: {
      api_getdata_outlet_pos: ({ outlet_name, page_start }) =>
        outlet_name ? found : pages[page_start],
    },
  });
  const picker = screen.locator('page-pos-outlet-list');
  const button = (name: string | RegExp) => picker.getByRole('button', { name });
  const openPicker = async () => {
    await screen.getByRole('button', { name: /^payment/i }).click();
    await screen.getByRole('button', { name: /^customer/i }).click();
  };
  await openPicker();
  await button('Download').click();
  expect(await readAlert(screen)).toEqual(['Unable_to_download']);
  await expect(button('First shop')).toBeHidden();
  pages[2] = page(shop('2', 'Second shop'), {});
  await button('Download').click();
  await expect(button('First shop')).toBeVisible();
  await expect(button('Second shop')).toBeVisible();

  await button('search').click();
  await picker.getByRole('searchbox').fill('zoo');
  await expect(button('Second shop')).toBeHidden();
  await picker.getByRole('searchbox').press('Enter');
  await button('Download').click();
  await button('Zoo kiosk').click();
  await expect(picker).toBeHidden();
  await expect(screen.getByRole('button', { name: /^customer.*Zoo kiosk/i })).toBeVisible();

  await change({ connection: 'none' });
  await screen.reload();
  await openPicker();
  await expect(button('Zoo kiosk')).toBeVisible();
  await button('re-download').click();
  expect(await readAlert(screen)).toEqual([expect.stringContaining('No internet connection.')]);
  await button('discard').click();
  await expect(picker).toBeHidden();
});
