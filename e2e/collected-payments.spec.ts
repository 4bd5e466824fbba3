import { expect, test, type Page } from '@playwright/test';

import { buildMerchant } from '../demo-merchant/merchant.ts';
import type { OpenInvoice } from '../demo-merchant/open-invoices.ts';
import { filesOn } from './files-on.ts';
import { readAlert } from './read-alert.ts';
import { button } from './tap.ts';
import { startApp } from './world.ts';

const { outlets, depotInvoices } = buildMerchant();

test('a payment on an invoice is booked once, though its answer was lost; a deleted one frees its invoice', async ({
  context,
}) => {
  const outlet = outlets.find(({ invoice_list }) => Object.keys(invoice_list).length === 2)!;
  const [first, second] = Object.values(outlet.invoice_list) as [OpenInvoice, OpenInvoice];
  const payment = (id: number, invoice: OpenInvoice) => ({
    id,
    uploaded: 0,
    dateTime: '18-03-2026 09:00:00',
    outlet_info: { pk_i_id: outlet.pk_i_id, s_name: `Payer ${id}`, contact_phone: '' },
    amount_receive: 3.3,
    amount_receive_f: '3.30',
    invoice_code: invoice.inv_code,
    invoice_id: invoice.id,
    inv_code: `M${id}`,
    id_payment_method: '',
    type_received_id: 2,
    payment_method: {
      _2: { id: '2', name: 'Bank', amount: '1.10', amount_f: '1.10' },
      _1: { id: '1', name: 'Cash', amount: '2.20', amount_f: '2.20' },
    },
  });
  const received = Object.entries(outlet.invoice_list).map(([key, invoice]) => [
    key,
    { ...invoice, received: 1 },
  ]);
  const marked = { ...outlet, invoice_list: Object.fromEntries(received) };
  const key = `outlet_${outlet.pk_i_id}`;
  const app = await startApp(context, {
    signedIn: 'rep',
    stored: { dataReceivedPayment: { _1: payment(1, first), _2: payment(2, second) } },
    answers: { outlet_offline: { success: true, data_outlet: { [key]: marked } } },
  });
  const { page, stored, payments } = app;
  await button(page, 'outlet list').click();
  await button(page, 'download').click();
  await button(page, 'proceed').click();
  await page.locator('app-outlet-row').waitFor();
  await button(page, 'return').click();
  await openList(page);

  await page.route('**/index.php?*', async (route) => {
    if (!route.request().postData()?.includes('post_pos_receive_payment')) return route.fallback();
    await route.fetch();
    await route.abort();
  });
  await button(page, 'upload').click();
  expect(await readAlert(page)).toEqual([expect.stringMatching(/^No internet.* \(0\)$/)]);
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  // The other row takes the place of this one, and is closed then.
  await page.getByRole('button', { name: 'Options' }).last().click();
  await page.locator('app-action-buttons').getByRole('button', { name: 'upload' }).click();
  await button(page, 'ok').click();
  await expect(page.getByText('Payer 1')).toBeHidden();
  expect(payments()).toMatchObject([
    {
      paid: { [first.id]: 3.3 },
      fields: {
        receipt_code: 'M1',
        type_received_id: '2',
        payment_method_multiple: JSON.stringify(Object.values(payment(1, first).payment_method)),
      },
    },
  ]);

  const options = page.getByRole('button', { name: 'Options' });
  await expect(options).toHaveAttribute('aria-expanded', 'false');
  await options.click();
  await button(page, 'Delete').click();
  await button(page, 'yes').click();
  await page.getByText('Are you sure').waitFor();
  await button(page, 'yes').click();
  await expect(page.getByText('payment: 0')).toBeVisible();
  expect(await stored('dataReceivedPayment')).toEqual({
    _1: { ...payment(1, first), first_sent: '18-03-2026 09:00:00', uploaded: 1 },
  });
  const { data_outlet } = (await stored('data_get_from_server')) as Stored;
  expect(Object.values(data_outlet[key]!.invoice_list).map(({ received }) => received)).toEqual([
    1,
    undefined,
  ]);
});

test('what was collected at a depot is sent once, and a photo that fails follows later', async ({
  context,
}) => {
  const [invoice] = Object.values(depotInvoices['2']!) as [OpenInvoice];
  const paid = {
    invoice_id: invoice.id,
    amount_receive: 5,
    list_photo: ['1.jpg', '2.jpg'].map((name) => ({ name, path: 'data/' })),
  };
  const collection = {
    id: 1,
    task_id: '2603184012',
    uploaded: 0,
    dateTime_start: '18-03-2026 09:00:00',
    dateTime: '18-03-2026 09:10:00',
    currentLat: '',
    currentLng: '',
    outlet_info: { task_id: '2603184012', depo_id: '2', depo_name: 'Depot Mean Chey' },
    invCollected: { [`_${invoice.id}`]: paid },
    amount_receive: 5,
    amount_receive_f: '5.00',
    inv_code: 'M1',
  };
  const photo = 'upload_photo_collect_payment_depo_offline';
  const failing = ({ index }: Record<string, string>) => (index === '0' ? 500 : undefined);
  const { page, stored, payments, change } = await startApp(context, {
    signedIn: 'rep',
    stored: { dataReceivedPayment: { _1: collection } },
    answers: { [photo]: failing },
  });
  await filesOn(page, ['data/1.jpg', 'data/2.jpg']);
  await openList(page);
  await button(page, 'upload').click();
  await button(page, 'ok').click();
  await expect(page.getByText('payment: 0')).toBeVisible();
  await expect.poll(() => filesOn(page)).toEqual(['data/1.jpg']);
  expect(await stored('dataReceivedPayment')).toMatchObject({
    _1: {
      uploaded: 1,
      invCollected: { [`_${invoice.id}`]: { amount_receive: 5, list_photo: [] } },
    },
  });

  await change({ answers: { [photo]: undefined } });
  await page.reload();
  await openList(page);
  await expect.poll(() => filesOn(page)).toEqual([]);
  expect(payments()).toMatchObject([
    {
      paid: { [invoice.id]: 5 },
      files: [
        { name: '2.jpg', fields: { index: '1', inv_id: invoice.id, store_id: '2' } },
        { name: '1.jpg', fields: { index: '0' } },
      ],
    },
  ]);
});

interface Stored {
  data_outlet: Record<string, { invoice_list: Record<string, { received?: number }> }>;
}

async function openList(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'upload data' }).click();
  await page.getByRole('button', { name: /^collected payment/i }).click();
}
