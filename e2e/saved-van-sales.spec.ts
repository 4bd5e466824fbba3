import { expect, test, type Page } from '@playwright/test';

import { filesOn } from './files-on.ts';
import { readAlert } from './read-alert.ts';
import { startApp } from './world.ts';

const upload = 'submit_place_save_json_offline';
const photo = 'upload_photo_sale_order_offline';

const sale = (id: number, outlet_name: string, product: string) => ({
  taskCheckID: id,
  uploaded: 0,
  id_outlet: '20001',
  task_id: '',
  order_code: '',
  order_or_sale: 'POS',
  is_shop_close: 2,
  code_transaction: `c${id}`,
  inv_code: `M${id}`,
  dateTime_start_task: '01-01-2027 09:00:00',
  dateTime_finish_task: '01-01-2027 09:20:00',
  outlet_name,
  outlet_info: { s_name: outlet_name, contact_phone: '012000999' },
  order: { pro_1: {}, [`pro_${product}`]: { id: product, qty: '2' } },
  gratis_item: {},
  gratis_item_cross_sku: {},
  po_amount_info: { amount_due: 12.5, amount_receive: 10, credit_term_fee: { id: '22' } },
  post_date_back: '',
  check_in_id: '66',
  objectImagePOS: { path: 'data/', fileName: `${id}.jpg` },
});
const sales = [sale(1, 'First shop', '1001'), sale(2, 'Second shop', '7')] as const;
const [first, second] = sales;

test('a van sale reaches the server once, with its photo, and its payment learns the invoice', async ({
  context,
}) => {
  const app = await startApp(context, {
    signedIn: 'van',
    stored: {
      dataCheckTask: { task_1: first, task_2: second },
      dataSavedSale: { _1: first, _2: second },
      dataReceivedPayment: { _1: { id: 1, uploaded: 0, amount_receive: 10, invoice_id: '' } },
    },
  });
  const { page, visits, stored, change } = app;
  await filesOn(page, ['data/1.jpg', 'data/2.jpg']);
  await openSection(page, 'Upload Data', 'Saved POS');

  // The server takes the sale, and its answer gets lost.
  await page.route('**/index.php?*', async (route) => {
    if (!route.request().postData()?.includes(upload)) return route.fallback();
    await route.fetch();
    await route.abort();
  });
  await tap(page, 'First shop', 'Upload');
  expect(await readAlert(page)).toEqual([
    'Sorry, unable to upload. Please check your internet connection. (0)',
  ]);
  await page.unrouteAll();

  // It gets through, and the app is closed before its photo does.
  await change({ answers: { [photo]: 'silence' } });
  await tap(page, 'First shop', 'Upload');
  await expect(page.getByRole('alertdialog', { name: 'SAVED POS' })).toBeVisible();
  await expect.poll(() => app.sent(photo)).toHaveLength(1);
  await change({ answers: { [photo]: undefined } });
  await page.reload();

  await openSection(page, 'Upload Data', 'Saved POS');
  await expect.poll(() => visits().map(({ files }) => files.length)).toEqual([1]);
  const [{ inv_id, fields }] = visits() as [ReturnType<typeof visits>[0]];
  expect(fields).toMatchObject({
    is_pos: '1',
    place_id: '20001',
    coord_lat: '',
    credit_term_id: '22',
    task_order: '[{"id":"1001","qty":"2"}]',
  });
  expect(fields).not.toHaveProperty('task_consignment');
  expect(await stored('dataReceivedPayment')).toMatchObject({ _1: { invoice_id: inv_id } });
  // Only the sale that waits still needs its photo; the report has both sales.
  await expect.poll(() => filesOn(page)).toEqual(['data/2.jpg']);

  // What the server refuses stays, and the user may take it out. The report keeps it.
  await tap(page, 'Second shop', 'Upload');
  expect(await readAlert(page)).toEqual(['This sale has an unknown product.']);
  await tap(page, 'Second shop', 'Delete');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Yes' }).click();
  await expect(page.getByText('POS: 0')).toBeVisible();
  expect(await stored('dataCheckTask')).toEqual({});
  await page.reload();
  await openSection(page, 'Report', 'POS DATA');
  await expect(page.locator('page-report-sale-list')).toContainText('$25.00');
  expect(await filesOn(page)).toEqual(['data/2.jpg']);
});

async function openSection(page: Page, section: string, tile: string): Promise<void> {
  await page.getByRole('button', { name: section }).click();
  await page.getByRole('button', { name: tile }).click();
}

async function tap(page: Page, outlet: string, action: string): Promise<void> {
  await page.getByRole('button', { name: outlet }).first().click();
  await page.locator('app-saved-record-row').getByRole('button', { name: action }).click();
}
