import { expect, type Page, test } from '@playwright/test';

import { chooseInMenu } from './choose-in-menu.ts';
import { openScreen } from './open-screen.ts';
import { startApp, type World } from './world.ts';

const tiles = (page: Page, screen: string) => page.locator(`${screen} button[app-tile]`);
const home = (page: Page) => tiles(page, 'page-welcome');
const section = (page: Page) => tiles(page, 'page-welcome_sub_menu');
const tile = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();

/** The names of tiles as a screen reader says them, with the numbers of their badges. */
async function namesOf(buttons: ReturnType<typeof tiles>): Promise<string[]> {
  await buttons.first().waitFor();
  return (await buttons.allInnerTexts()).map((text) => text.toLowerCase().split(/\s+/).join(' '));
}

const always = ['outlet list', 'route plan', 'trade promotion', 'upload data to server'];
const payment = 'payment collect payment';
const inventory = 'inventory van loaded inventory';
const report = 'report sales analytics';

const rights: [string, World, string[]][] = [
  ['a representative', { signedIn: 'rep' }, [...always, payment, inventory, report]],
  [
    'a delivery employee',
    { signedIn: 'driver' },
    [...always, payment, 'delivery route plan delivery', inventory, report],
  ],
  [
    'a superior',
    { signedIn: 'sup' },
    [...always, payment, 'approve p.o sale rep', inventory, report, 'work with', 'work review'],
  ],
  [
    'a delivery employee of a merchant without rights by employee',
    { signedIn: 'driver', merchant: { settings: { isPmEm: '0', isStockDirectSale: '0' } } },
    [...always, report],
  ],
];

for (const [name, world, expected] of rights) {
  test(`the home of ${name} has the tiles of the permissions`, async ({ context }) => {
    const answers = { api_getdata_load_check_list_po: { success: true, total_row: 0 } };
    const { page } = await startApp(context, { ...world, answers });
    expect(await namesOf(home(page))).toEqual(expected);
  });
}

const sent = { uploaded: 1 };
const unsent = { uploaded: 0 };

test('badges count what waits on the phone and on the server', async ({ context }) => {
  const { page, requests, change } = await startApp(context, {
    signedIn: 'driver',
    clock: new Date(2026, 2, 16, 9, 5),
    answers: {
      api_getdata_load_check_list_po: 500,
      api_getdata_credit_note: { success: true, total_row: 4 },
    },
    stored: {
      dataCheckTask: { task_1: {}, task_2: {} },
      dataSavedOutlet: { _1: {} },
      dataReceivedPayment: { _1: unsent, _2: sent, _3: unsent, _4: { uploaded: '0' } },
      dataCheckTaskDelivery: { task_1: unsent, task_2: sent },
      dataExpenses: { _1: unsent },
      dataTotalNewAndUpdatedOutlets: 3,
    },
  });
  await expect(tile(page, 'upload data to server 5')).toBeVisible();
  await expect(tile(page, 'outlet list 3')).toBeVisible();
  await expect(tile(page, 'delivery route plan delivery 1')).toBeVisible();
  await page.clock.runFor(3000);
  await expect(tile(page, 'inventory van loaded inventory 4')).toBeVisible();

  await tile(page, /^upload/).click();
  expect(await namesOf(section(page))).toEqual([
    'saved task 2',
    'collected payment 2',
    'created outlets 1',
    'updated outlets',
  ]);
  requests.length = 0;
  await page.clock.runFor(30_000);
  expect(requests.map(({ operation }) => operation)).not.toContain('api_getdata_credit_note');

  await change({ connection: 'none' });
  await page.getByRole('button', { name: 'return' }).click();
  await page.clock.runFor(10_000);
  await expect(tile(page, /^inventory van loaded inventory$/)).toBeVisible();
  await expect(page.getByRole('alertdialog')).toBeHidden();
});

test('unsent work stays within reach when its permission has gone', async ({ context }) => {
  const { page } = await startApp(context, {
    signedIn: 'rep',
    merchant: {
      settings: {
        isPmEm: '0',
        allow_sale_rep_create_outlet: '0',
        allow_sale_rep_update_outlet: '0',
      },
    },
    stored: { dataReceivedPayment: { _1: unsent }, dataOutletUpdated: { _1: {} } },
  });
  await tile(page, /^upload/).click();
  expect(await namesOf(section(page))).toEqual([
    'saved task',
    'collected payment 1',
    'updated outlets 1',
  ]);
});

test('a van seller is handed on from the common home to the own one', async ({ context }) => {
  const { page } = await startApp(context, {
    signedIn: 'van',
    stored: { dataSavedOutlet: { _1: {} } },
  });
  await tile(page, /^pos$/i).waitFor();
  await openScreen(page, 'IndividualWorkHomeScreen', {});
  await expect(page.locator('page-welcome')).toHaveCount(0);
  await tile(page, /^report/i).click();
  expect(await namesOf(section(page))).toEqual([
    'pos data',
    'collected payment',
    'expense payment',
    'sale summary',
  ]);

  // Only the saved tasks of a van seller stand in the way.
  await tile(page, /^sale\s+summary/i).click();
  await chooseInMenu(page, 'clear log');
  await expect(page.getByRole('alertdialog').getByRole('button', { name: 'yes' })).toBeVisible();
});

test('the daily summary shows what was recorded, until it is cleared', async ({ context }) => {
  const line = { name: 'Glass', code: 'G1', total_qty: 2 };
  const lager = {
    sku_info: { id: '1', name: 'Lager can', code: 'L1', unit: 'case' },
    total_sale: 1234,
    total_order: -1,
    list_gratis: { _1: line },
    list_r_and_o: {},
  };
  const date = { day: '16', month: 'Mar', year: 2026 };
  const { page, stored } = await startApp(context, {
    signedIn: 'rep',
    stored: { dataSummary: { _16032026: { date, sku: { _1: lager } } } },
  });
  await tile(page, /^report/).click();
  await tile(page, 'sale Summary').click();
  const day = page.getByRole('listitem');
  await expect(day).toHaveText(/16\s*Mar\s*2026.*Lager can.*1,234\.00\s*case.*Glass.*2\.00/s);
  await expect(day).not.toContainText('orders');

  await chooseInMenu(page, 'clear log');
  await page.getByRole('alertdialog').getByRole('button', { name: 'yes' }).click();
  await expect(day).toHaveCount(0);
  await expect.poll(() => stored('dataSummary')).toEqual({});
  await page.getByRole('button', { name: 'return' }).click();
  await expect(tile(page, 'sale Summary')).toBeVisible();
});
