import { expect, type Page, test } from '@playwright/test';

import { chooseInMenu } from './choose-in-menu.ts';
import { filesOn } from './files-on.ts';
import { readAlert } from './read-alert.ts';
import { storedPieces } from './stored-value.ts';
import { startApp, type World } from './world.ts';

const home = (page: Page) => page.getByRole('heading', { name: 'Sok Dara' });
const signInForm = (page: Page) => page.getByLabel('server');

const done = { task_1: { uploaded: 1 } };
const waiting = { task_1: { uploaded: 0 } };

async function answer(page: Page, question: string, reply: 'yes' | 'no'): Promise<void> {
  const dialog = page.getByRole('alertdialog').filter({ hasText: question });
  await dialog.getByRole('button', { name: reply, exact: true }).click();
  await expect(dialog).toBeHidden();
}

async function confirmLogOut(page: Page): Promise<void> {
  await chooseInMenu(page, 'logout');
  await answer(page, 'If you log out your data will lost.', 'yes');
  await answer(page, 'Are you sure, you want to log out?', 'yes');
}

/** In the order in which a log-out looks at them; all kinds have a unit test. */
const refusals = [
  ['dataCheckTaskDelivery', ' (Saved Delivery)'],
  ['dataReceivedPayment', ' (Received Payment)'],
  ['dataSavedOutlet', ''],
] as const;

test('a log-out is refused for the first kind of work that is unsent', async ({ context }) => {
  const { page } = await startApp(context, {
    signedIn: 'rep',
    stored: Object.fromEntries(refusals.map(([key]) => [key, waiting])),
  });
  for (const [key, name] of refusals) {
    await chooseInMenu(page, 'logout');
    expect(await readAlert(page)).toEqual([`Unable to log out, you must be upload data${name}`]);
    await removeStored(page, key);
    await page.reload();
  }
  await chooseInMenu(page, 'logout');
  await answer(page, 'Do you want to log out?', 'no');
  await expect(home(page)).toBeVisible();
});

/** As if all records of a queue had been sent. */
function removeStored(page: Page, key: string): Promise<void> {
  return page.evaluate(
    (key) =>
      new Promise<void>((resolve) => {
        const opening = indexedDB.open('velmora');
        opening.onsuccess = () => {
          const transaction = opening.result.transaction('others', 'readwrite');
          transaction.objectStore('others').delete(IDBKeyRange.bound(key, `${key}\u0000\uffff`));
          transaction.oncomplete = () => resolve();
          opening.result.close();
        };
      }),
    key,
  );
}

test('a log-out leaves the language, the printer and nothing of the user', async ({ context }) => {
  const { page, requests, sent } = await startApp(context, {
    signedIn: 'rep',
    clock: new Date(2026, 2, 16, 9, 5),
    position: { latitude: 11.55, longitude: 104.91 },
    stored: {
      dataLanguage: { using: 'en' },
      data_config_printer: { brand: 'Other' },
      is_optionworkwith: 2,
      dataReceivedPayment: done,
      dataCheckTaskDelivery: done,
      dataSummary: { _16032026: {} },
      data_consignment_checked: ['7'],
    },
  });
  await confirmLogOut(page);
  await expect(signInForm(page)).toBeVisible();
  // The copy of the work notes here which of its files are still to go.
  await expect
    .poll(async () => (await storedPieces(page)).map(({ id }) => id).sort())
    .toEqual(['dataLanguage', 'data_config_printer', 'is_optionworkwith']);
  expect(sent('logout_post')).toMatchObject([
    { username_login: 'rep', device_id: expect.stringMatching(/./) },
  ]);

  requests.length = 0;
  await page.clock.runFor(120_000);
  expect(requests).toEqual([]);
  await page.reload();
  await expect(signInForm(page)).toBeVisible();
});

const failures: [string, Partial<World>, string][] = [
  [
    'the phone is offline',
    { connection: 'none' },
    'No internet connection. Make sure Wi-Fi or cellular data is turned on, please check connection',
  ],
  [
    'the server refuses',
    { answers: { logout_post: { success: false, message: 'Close your <b>day</b> first.' } } },
    'Close your day first.',
  ],
  [
    'the server fails',
    { answers: { logout_post: 500 } },
    'Sorry, unable to logout. Please check your internet connection. (500)',
  ],
  [
    'the store cannot be changed',
    { storeFails: { write: true } },
    'Unable to save, please check your storage.',
  ],
];

for (const [name, world, text] of failures) {
  test(`the user stays signed in when ${name}`, async ({ context }) => {
    const { page, change, stored } = await startApp(context, { signedIn: 'rep' });
    await expect(home(page)).toBeVisible();
    // The home stores its counter a little later; a failure of that would be told as well.
    await expect.poll(() => stored('dataTotalNewAndUpdatedOutlets')).toBe(0);
    await change(world);
    await confirmLogOut(page);
    expect(await readAlert(page)).toEqual([text]);
    await expect(home(page)).toBeVisible();
    await change({ storeFails: {} });
    await page.reload();
    await expect(home(page)).toBeVisible();
  });
}

test('photos that were not sent go only after a question, and then with all of the user', async ({
  context,
}) => {
  const photo = (name: string) => ({
    event: 'upload_photo_stock_offline',
    kind: 'photo(STOCK)',
    folder: 'data/',
    name,
    fields: { task_id: name },
  });
  const { page, change, sent, stored } = await startApp(context, {
    signedIn: 'rep',
    stored: { dataUnsentFiles: ['1.jpg', '2.jpg', '3.jpg'].map(photo) },
    answers: { upload_photo_stock_offline: 0 },
  });
  await expect(home(page)).toBeVisible();
  const photos = ['data/1.jpg', 'data/2.jpg', 'data/3.jpg'];
  await filesOn(page, photos);

  await confirmLogOut(page);
  await answer(page, 'Photos and voice notes not sent yet: 3', 'no');
  // A broken line is not tried again for each photo.
  expect(sent('upload_photo_stock_offline')).toHaveLength(1);
  expect(sent('logout_post')).toEqual([]);
  expect(await filesOn(page)).toEqual(expect.arrayContaining(photos));

  await change({
    answers: {
      upload_photo_stock_offline: ({ task_id }) => ({ success: task_id === '1.jpg' }),
    },
  });
  await filesOn(page, ['data/video.mp4', 'cache/4.mp3']);
  await confirmLogOut(page);
  await answer(page, 'Photos and voice notes not sent yet: 2', 'yes');
  await expect(signInForm(page)).toBeVisible();
  expect(await filesOn(page)).toEqual([]);
  expect(await stored('dataUnsentFiles')).toBeUndefined();

  // The phone may close the app before all of them are gone.
  await filesOn(page, ['data/5.jpg', 'data/video.mp4', 'cache/6.mp3']);
  await page.reload();
  await expect.poll(() => filesOn(page)).toEqual([]);
});

test('clearing the data asks three times and then takes unsent work along', async ({ context }) => {
  const { page, stored } = await startApp(context, {
    signedIn: 'rep',
    stored: { dataCheckTask: waiting },
  });
  const questions = [
    'Do you want to clear data?',
    'Are you sure you want to clear data?',
    'Are you sure?',
  ];
  for (const answers of [['no'], ['yes', 'no'], ['yes', 'yes', 'no']] as const) {
    await chooseInMenu(page, 'clear data');
    for (const [index, reply] of answers.entries()) await answer(page, questions[index], reply);
  }
  expect(await stored('dataCheckTask')).toEqual(waiting);

  await chooseInMenu(page, 'clear data');
  for (const question of questions) await answer(page, question, 'yes');
  await expect(signInForm(page)).toBeVisible();
  expect(await stored('dataCheckTask')).toBeUndefined();
});
