import { expect, test, type Page } from '@playwright/test';

import { filesOn } from './files-on.ts';
import { readAlert } from './read-alert.ts';
import { startApp } from './world.ts';

const create = 'outlet_save_offline';
const correct = 'save_outlet_offline';
const photo = 'upload_photo_outlet_offline';

const newOutlet = (offline_id: number, name: string, photo_name: string) => ({
  offline_id,
  name,
  address: 'Street 63',
  contact_phone: '012000999',
  type_id: '1',
  group_week_day: '5',
  city_id: '12',
  district_id: '1201',
  commune_id: '120102',
  date_time: '01-01-2025 09:00:00',
  photo_name,
  url_photo: 'data/',
});

test('a new outlet reaches the server once, and its photo too, whatever breaks on the way', async ({
  context,
}) => {
  const dataSavedOutlet = {
    outlet_1: newOutlet(1, 'First stall', '1.jpg'),
    outlet_2: newOutlet(2, 'Second shop', '2.jpg'),
    outlet_3: newOutlet(3, '<b>Third</b> shop', '3.jpg'),
  };
  const app = await startApp(context, { signedIn: 'rep', stored: { dataSavedOutlet } });
  const { page, outlets, stored, change } = app;
  await filesOn(page, ['data/1.jpg', 'data/2.jpg', 'data/3.jpg']);
  await openList(page, 'Created Outlets');
  await rename(page, 'First stall', 'First shop');

  // The server takes the outlet, and its answer gets lost.
  await page.route('**/index.php?*', async (route) => {
    if (!route.request().url().includes(create)) return route.fallback();
    await route.fetch();
    await route.abort();
  });
  await tap(page, 'First shop', 'Upload');
  expect(await readAlert(page)).toEqual([
    'Sorry, unable to upload. Please check your internet connection. (0)',
  ]);
  await page.unrouteAll();

  // Changed meanwhile, it is still the same outlet.
  await rename(page, 'First shop', 'First mart');

  // It gets through, and the app is closed before its photo does.
  await change({ answers: { [photo]: 'silence' } });
  await tap(page, 'First mart', 'Upload');
  await expect(page.getByRole('alertdialog', { name: 'NEW OUTLETS' })).toBeVisible();
  expect(Object.keys((await stored('dataSavedOutlet')) as object)).toEqual([
    'outlet_2',
    'outlet_3',
  ]);
  await expect.poll(() => app.sent(photo)).toHaveLength(1);
  await page.reload();

  // Each list tries again.
  await change({ answers: { [photo]: 0 } });
  await openList(page, 'Created Outlets');
  await expect(page.getByText('Unable to upload photo(Outlet)')).toBeVisible();
  await change({ answers: { [photo]: undefined } });
  await back(page);
  await page.getByRole('button', { name: 'Updated Outlets' }).click();
  await expect.poll(() => outlets().map(({ photos }) => photos.length)).toEqual([1]);
  expect(outlets()[0]!.records.map(({ fields }) => fields['name'])).toEqual([
    'First shop',
    'First mart',
  ]);
  expect(outlets()[0]!.photos[0]!.fields).toMatchObject({
    date_time_create_offline: '01-01-2025 09:00:00',
  });
  await expect.poll(() => filesOn(page)).toEqual(['data/2.jpg', 'data/3.jpg']);
  await back(page);

  await change({
    answers: { [create]: { success: 0, error_message: ['No city'], message: 'Sorry' } },
  });
  await page.getByRole('button', { name: 'Created Outlets' }).click();
  await tap(page, 'Second shop', 'Upload');
  expect(await readAlert(page)).toEqual(['No city']);

  // Without its id the server cannot know whose photo it gets.
  await change({ answers: { [create]: { success: '1' } } });
  await tap(page, 'Second shop', 'Upload');
  await page.getByRole('button', { name: 'OK', exact: true }).click();
  await expect.poll(() => filesOn(page)).toEqual(['data/3.jpg']);
  expect(app.sent(photo)).toHaveLength(3);

  await tap(page, 'Third', 'Delete');
  expect(await readAlert(page, 'YES')).toEqual(['Do you want to delete <b>Third</b> shop?', 'NO']);
  await expect(page.getByText('New Outlets: 0')).toBeVisible();
  await expect.poll(() => filesOn(page)).toEqual([]);
  expect(await stored('dataSavedOutlet')).toEqual({});
});

test('a download takes back neither a correction nor a visit that waits on the phone', async ({
  context,
}) => {
  const old = { pk_i_id: '20001', s_name: 'Old name', contact_phone: '1', number_task: 3 };
  const corrected = { s_name: 'New name', contact_phone: '012000999' };
  const correction = {
    ...old,
    ...corrected,
    number_task: 2,
    dateUpdate: '01-01-2027 09:00:00',
    photo_name: '',
    url_photo: '',
  };
  const gone = { ...correction, pk_i_id: '7', s_name: 'No longer downloaded' };
  const app = await startApp(context, {
    signedIn: 'rep',
    stored: {
      dataOutletUpdated: { outlet_20001: correction, outlet_7: gone },
      dataCheckTask: { task_1: { uploaded: 0, id_outlet: '20001', task_id: '' } },
    },
    answers: { outlet_offline: { success: true, data_outlet: { outlet_20001: old } } },
  });
  const { page, outlets, stored, change } = app;
  const known = { outlet_20001: { ...old, ...corrected, checked_task: 1 } };
  const data_outlet = () =>
    stored('data_get_from_server').then((set) => (set as { data_outlet?: object }).data_outlet);
  await page.getByRole('button', { name: 'outlet list' }).click();
  await page.getByRole('button', { name: 'download' }).click();
  await page.getByRole('button', { name: 'proceed' }).click();
  await expect.poll(data_outlet).toEqual(known);
  await page.reload();
  await openList(page, 'Updated Outlets');

  const answers = [
    { success: 0, error_message: { a: 'No name', b: 'No <i>city</i>' }, message: 'Sorry' },
    { success: 0 },
    undefined,
  ];
  await change({ answers: { [correct]: () => answers.shift() } });
  for (const told of [['No name', 'No <i>city</i>', 'Sorry'], ['Unable to upload']]) {
    await tap(page, 'New name', 'upload');
    expect(await readAlert(page)).toEqual(told);
  }
  await tap(page, 'New name', 'upload');
  const ok = page.getByRole('button', { name: 'ok', exact: true });
  await ok.click();
  await change({ answers: { [correct]: { success: true } } });
  await tap(page, 'No longer downloaded', 'upload');
  await ok.click();
  await expect(page.getByText('Outlets: 0')).toBeVisible();

  expect(outlets().map(({ id }) => id)).toEqual(['20001']);
  expect(await stored('dataOutletUpdated')).toEqual({});
  expect(await data_outlet()).toEqual(known);
  await expect.poll(() => stored('dataTotalNewAndUpdatedOutlets')).toBe(2);
});

async function openList(page: Page, tile: string): Promise<void> {
  await page.getByRole('button', { name: 'upload' }).click();
  await page.getByRole('button', { name: tile }).click();
}

async function tap(page: Page, outlet: string, action: string): Promise<void> {
  await page.getByRole('button', { name: outlet }).first().click();
  await page.locator('app-saved-record-row').getByRole('button', { name: action }).click();
}

async function rename(page: Page, outlet: string, name: string): Promise<void> {
  await tap(page, outlet, 'Update');
  await page.getByLabel('OUTLET NAME').fill(name);
  await page.getByRole('button', { name: 'Save' }).click();
}

async function back(page: Page): Promise<void> {
  await page.locator('app-saved-record-list').getByRole('button', { name: 'return' }).click();
}
