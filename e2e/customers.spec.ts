import { expect, test } from '@playwright/test';

import { readAlert } from './read-alert.ts';
import { button } from './tap.ts';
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
  const openPicker = async () => {
    await button(screen, 'payment.*').click();
    await button(screen, 'customer.*').click();
  };
  await openPicker();
  await button(screen, 'Download').click();
  expect(await readAlert(screen)).toEqual(['Unable_to_download']);
  await expect(button(screen, '.*First shop.*')).toBeHidden();
  pages[2] = page(shop('2', 'Second shop'), {});
  await button(screen, 'Download').click();
  await expect(button(screen, '.*First shop.*')).toBeVisible();
  await expect(button(screen, '.*Second shop.*')).toBeVisible();

  await button(screen, 'search').click();
  await picker.getByRole('searchbox').fill('zoo');
  await expect(button(screen, '.*Second shop.*')).toBeHidden();
  await picker.getByRole('searchbox').press('Enter');
  await button(screen, 'Download').click();
  await button(screen, '.*Zoo kiosk.*').click();
  await expect(picker).toBeHidden();
  await expect(button(screen, 'customer.*Zoo kiosk.*')).toBeVisible();

  await change({ connection: 'none' });
  await screen.reload();
  await openPicker();
  await expect(button(screen, '.*Zoo kiosk.*')).toBeVisible();
  await button(screen, 're-download').click();
  expect(await readAlert(screen)).toEqual([expect.stringContaining('No internet connection.')]);
  await button(screen, 'discard').click();
  await expect(picker).toBeHidden();
});
