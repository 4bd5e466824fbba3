import { expect, type Page, test } from '@playwright/test';

import { openScreen } from './open-screen.ts';
import { readAlert } from './read-alert.ts';
import { signIn } from './sign-in.ts';
import { button } from './tap.ts';
import { startApp } from './world.ts';

const outlet_info = {
  s_name: 'ហាងលក់ទំនិញ សុខ ចាន់ថា និងគ្រួសារ (Sok Chantha & Family)',
  s_address: 'ផ្ទះលេខ ១២៨ ផ្លូវ ២៧១',
  city: 'Phnom Penh',
  contact_phone: '012 345 678',
};
const product = { name: 'ស្រាបៀរ សាន់រ៉ាយស៍ កំប៉ុង ៣៣០ មីលីលីត្រ', unit: 'Case', qty: '2' };
const consignment = Object.fromEntries(
  Array.from({ length: 30 }, (_, i) => [`_${i}`, { ...product, id: i + 1, code: i, price: 10.5 }]),
);
const task_info = {
  inv_code: 'KQ2603169051234',
  dateTime_finish_task: '16-03-2026 09:05:12',
  outlet_info,
  consignment,
};
const named = { name: 'DPP-350', id: '00:01' };
/** Without a width of paper a document is printed dot for dot. */
const printer = { brand: 'Other', paper_width: '', model: {}, printer: named };

const paper = (page: Page) => page.getByAltText('The printed receipt');

async function choose(page: Page, field: string, option: string): Promise<void> {
  await button(page, `${field}.*`).click();
  await page.getByRole('radio', { name: option }).click();
  await button(page, 'apply').click();
}

/** How dark the parts of a picture are, row by row, from 0 to 255. */
async function darkness(page: Page, picture: string): Promise<number[]> {
  return page.evaluate(async (src) => {
    const image = Object.assign(new Image(), { src });
    await image.decode();
    const canvas = document.createElement('canvas');
    canvas.width = 20;
    canvas.height = Math.round((20 * image.height) / image.width);
    const drawing = canvas.getContext('2d')!;
    drawing.imageSmoothingQuality = 'high';
    drawing.drawImage(image, 0, 0, canvas.width, canvas.height);
    const { data } = drawing.getImageData(0, 0, canvas.width, canvas.height);
    return [...data].filter((_, i) => i % 4 === 0).map((light) => 255 - light);
  }, picture);
}

/** Compares the picture that lies before the user with the document, and ends the print. */
async function expectPrintedAsShown(page: Page): Promise<void> {
  const printed = await darkness(page, (await paper(page).getAttribute('src'))!);
  await button(page, 'Close').click();
  expect(await readAlert(page, 'Done')).toEqual(['Print Complete.']);
  await expect(button(page, 'Print')).toBeEnabled();
  await expect(paper(page)).toBeHidden();

  await page.setViewportSize({ width: 360, height: 3000 });
  const screen = await page.locator('#id_listData').screenshot();
  const shown = await darkness(page, `data:image/png;base64,${screen.toString('base64')}`);
  expect(Math.max(...shown)).toBeGreaterThan(60);
  expect(printed).toHaveLength(shown.length);
  expect(printed.filter((dark, i) => Math.abs(dark - shown[i]!) > 8)).toEqual([]);
}

test('the printed picture holds the whole document as the screen shows it, once for two quick taps', async ({
  context,
}) => {
  const { page } = await startApp(context, {
    signedIn: 'rep',
    stored: { data_config_printer: printer },
  });
  await button(page, 'outlet list').waitFor();
  await openScreen(page, 'ConsignmentDocumentDialog', { task_info });
  await button(page, 'Print').dblclick();
  await expectPrintedAsShown(page);
});

test('a wide logo keeps its shape on paper', async ({ context }) => {
  const { page } = await startApp(context, { stored: { data_config_printer: printer } });
  const body =
    '<svg xmlns="http://www.w3.org/2000/svg" width="90" height="30"><path d="M0 0H60V30H0" /></svg>';
  await page.route('**/logo.png', (route) => route.fulfill({ contentType: 'image/svg+xml', body }));
  await signIn(page, 'rep');
  await button(page, 'outlet list').waitFor();
  const order = { order: {}, gratis_item_cross_sku: {}, r_and_o: {} };
  await openScreen(page, 'SalesDocumentDialog', { task_info: { ...task_info, ...order } });
  await page.locator('#id_listData img').waitFor();
  await button(page, 'Print').click();
  await expectPrintedAsShown(page);
});

test('a document leads to the printer set-up, and is printed as soon as a printer is saved', async ({
  context,
}) => {
  const { page, stored, change } = await startApp(context, {
    signedIn: 'rep',
    bluetooth: false,
    bluetoothDevices: [named, { name: 'SM-T400i', id: '00:11:62:00:00:01' }],
  });
  await button(page, 'outlet list').waitFor();
  await openScreen(page, 'ConsignmentDocumentDialog', { task_info });
  await button(page, 'Print').click();
  await button(page, 'Cancel').click();
  await button(page, 'Print').click();
  await button(page, 'CONFIG').click();

  const refused = async () => {
    await button(page, 'Save').click();
    return (await readAlert(page)).join();
  };
  expect(await refused()).toBe("Invalid Brand's Printer,please select.");
  await choose(page, "Brand's Printer", 'Star');
  expect(await refused()).toBe('Invalid Printer,please select.');
  await button(page, 'Printer.*').click();
  await button(page, 'Turn On').click();
  await button(page, '.*SM-T400i.*').click();
  expect(await refused()).toBe("Invalid Model's Star Printer,please select.");
  await choose(page, "Model's Star Printer", 'SM-T400i');
  expect(await refused()).toBe('Invalid Paper Width,please select.');
  await choose(page, 'Paper Width', '112mm');
  await change({ bluetooth: false, printerFails: { connect: 'It is off.' } });
  await button(page, 'Save').click();
  await button(page, 'ok').click();

  await button(page, 'Turn On').click();
  await page.getByText('It is off.').waitFor();
  await readAlert(page, 'Dismiss');
  await change({ printerFails: {} });
  await button(page, 'Print').click();
  await expect(paper(page)).toHaveAttribute('src', /^data:image\/png/);
  expect(await paper(page).evaluate((picture: HTMLImageElement) => picture.naturalWidth)).toBe(676);
  expect(await stored('data_config_printer')).toEqual({
    brand: 'Star',
    paper_width: '112',
    model: { id: '3', name: 'SM-T400i' },
    printer: {
      portName: 'BT:00:11:62:00:00:01',
      macAddress: '00:11:62:00:00:01',
      modelName: 'SM-T400i',
    },
  });
});

test('an invoice is paid at its document once, and not before the payment is stored', async ({
  context,
}) => {
  const { page, stored, change } = await startApp(context, { signedIn: 'rep' });
  const line = { ...product, id: '1', price: '10.25', sub_amount: 20.5, amount: 20.5 };
  const sale = {
    ...task_info,
    taskCheckID: 77,
    id_outlet: '5',
    order_or_sale: 'SALE',
    order: { pro_1: { ...line, discount_info: {} } },
    gratis_item_cross_sku: {},
    r_and_o: {},
    po_amount_info: { total: 20.5, amount_due: 20.5, credit_term_fee: {} },
  };
  // The list opens when the whole state is read.
  await button(page, 'outlet list').click();
  await button(page, 'download').waitFor();
  await openScreen(page, 'SalesDocumentDialog', { task_info: sale });
  await button(page, 'payment').click();
  await button(page, 'confirm').click();
  await change({ storeFails: { write: true } });
  await button(page, 'yes').click();
  expect(await readAlert(page)).toEqual(['Unable to save, please check your storage.']);
  expect(await stored('dataReceivedPayment')).toBeUndefined();
  await change({ storeFails: {} });
  await button(page, 'yes').click();
  await button(page, 'OK').click();

  await expect(page.getByRole('row', { name: 'Amount Received $20.50' })).toBeVisible();
  await expect(page.getByRole('row', { name: 'balance $0.00' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'payment' })).toBeHidden();
  expect(await stored('dataReceivedPayment')).toMatchObject({
    _77: {
      id: 77,
      amount_receive: 20.5,
      invoice_code: task_info.inv_code,
      outlet_info: { ...outlet_info, pk_i_id: '5' },
      type_received_id: 3,
      uploaded: 0,
    },
  });
});
