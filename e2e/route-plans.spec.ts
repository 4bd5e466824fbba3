import { type BrowserContext, expect, type Page, test } from '@playwright/test';

import { doubleTap } from './double-tap.ts';
import { picture } from './picture.ts';
import { readAlert } from './read-alert.ts';
import { tap } from './tap.ts';
import { type RunningApp, startApp, type World } from './world.ts';

const task = (task_id: string, p_id: string, p_name: string, members: object = {}) => ({
  task_id,
  task_emp_id: '401',
  p_id,
  p_name,
  p_type: '0',
  p_coord_lat: `11.5${p_id}`,
  p_coord_lng: '104.92',
  status_visited: 'Pending',
  checked: 0,
  ...members,
});
const plan = (...tasks: { task_id: string }[]) => ({
  success: true,
  merchant_info: { country_code: 'KH', is_auto_place_order: '0' },
  data: Object.fromEntries(tasks.map((it) => [`_${it.task_id}`, it])),
});
const day = plan(
  task('901', '9', 'Far shop'),
  task('902', '6', 'Near shop'),
  task('903', '7', 'Next shop'),
  task('904', '8', 'Lost shop', { p_coord_lat: '' }),
);

const rows = (page: Page) => page.locator('.ion-page:not(.ion-page-hidden) app-task-row .name');
const markers = (page: Page) => page.locator('app-place-map .leaflet-marker-icon');
const state = (page: Page, name: string) =>
  page.locator('app-task-row', { hasText: name }).locator('.task b');

async function openPlan(context: BrowserContext, world: World = {}): Promise<RunningApp> {
  const app = await startApp(context, {
    signedIn: 'rep',
    position: { latitude: 11.55, longitude: 104.92 },
    ...world,
    answers: { my_task: day, ...world.answers },
  });
  await tap(app.page, 'route plan');
  return app;
}

async function download(page: Page): Promise<void> {
  await tap(page, 'download');
  await tap(page, 'proceed');
  await expect(rows(page)).toHaveText(['Far shop', 'Near shop', 'Next shop', 'Lost shop']);
}

/** Orders something in the open visit and saves it. */
async function saveVisit(page: Page): Promise<void> {
  await page.getByRole('button', { name: /^order/i }).click();
  await page.getByRole('button', { name: /^BEE0002/ }).click();
  await tap(page, '3');
  await tap(page, 'done');
  await tap(page, 'proceed');
  await tap(page, 'save');
  await page.locator('#VisitCompletedDialog').getByRole('button', { name: 'close' }).click();
}

test('a day is worked through from the map and the list, also without a connection', async ({
  context,
}) => {
  const app = await openPlan(context);
  const { page, change, stored, sent } = app;
  await download(page);
  await tap(page, 'GPS');
  await expect(rows(page)).toHaveText(['Near shop', 'Next shop', 'Far shop', 'Lost shop']);
  await doubleTap(page.getByRole('button', { name: 'map' }));
  await expect(markers(page)).toHaveCount(3);
  await page.getByRole('button', { name: 'Near shop' }).click();
  await expect(page.getByRole('dialog')).toContainText('1.11 KM');
  await expect(page.locator('app-place-action-panel [data-fact="phone"]')).toBeHidden();
  await tap(page, 'check in');
  await expect(page.getByRole('heading', { name: 'checking' })).toBeVisible();
  expect(sent('submit_check_in_task')).toEqual([
    expect.objectContaining({ task_id: '902', place_id: '6', coord_lat: '11.55', status_id: '1' }),
  ]);
  await saveVisit(page);
  // What is done leaves the map, whatever the phone's settings are by now.
  await change({ connection: 'none', locationSettings: { gps: false } });
  await expect(markers(page)).toHaveCount(2);

  await change({ locationSettings: {}, position: null });
  await page.getByRole('button', { name: 'Next shop' }).click();
  await tap(page, 'shop close');
  await tap(page, 'yes');
  await page.getByLabel('note').fill('Gone fishing');
  await tap(page, 'save');
  await tap(page, 'ok');
  await expect(markers(page)).toHaveCount(1);

  // A tap without a fix has not forgotten from where the list measures.
  await tap(page, 'list');
  await expect(rows(page)).toHaveText(['Near shop', 'Next shop', 'Far shop', 'Lost shop']);
  await expect(state(page, 'Near shop')).toHaveText('Complete');
  await expect(state(page, 'Next shop')).toHaveText('Complete');
  await page.getByRole('button', { name: 'Near shop' }).click();
  expect(await readAlert(page)).toEqual(['This Route Plan (902) is perform already.']);

  await expect
    .poll(() => stored('data_get_from_server'))
    .toMatchObject({ mytask_list: { _902: { checked_task: 1 }, _903: { checked_task: 1 } } });
  await page.reload();
  await tap(page, 'route plan');
  await expect(state(page, 'Next shop')).toHaveText('Complete');
  await expect(state(page, 'Far shop')).toHaveText('Pending');
});

test('a supervisor visits an outlet for an employee below', async ({ context }) => {
  const app = await openPlan(context, { signedIn: 'sup' });
  const { page, stored, sent } = app;
  await tap(page, "downline's route plan");
  await page.getByRole('button', { name: 'Sok Dara' }).click();
  await expect(page.getByRole('heading', { name: 'Sok Dara' })).toBeVisible();
  await download(page);
  expect(sent('my_task')).toEqual([expect.objectContaining({ downline_id: '401' })]);

  // The check-in without coordinates of its own takes the position first.
  await page.getByRole('button', { name: 'Lost shop' }).click();
  await tap(page, 'check in without update');
  await expect(page.getByRole('heading', { name: 'checking' })).toBeVisible();
  expect(sent('submit_check_in_task')).toEqual([
    expect.objectContaining({ task_id: '904', coord_lat: '11.55', coord_lng: '104.92' }),
  ]);
  await saveVisit(page);
  await expect(state(page, 'Lost shop')).toHaveText('Complete');
  expect(Object.values((await stored('dataCheckTask')) as object)).toEqual([
    expect.objectContaining({ id_outlet: '8', isDownLineTask: 1, task_emp_id: '401' }),
  ]);
  await tap(page, 'return');
  await expect(page.getByRole('button', { name: 'Sok Dara' })).toBeVisible();
});

test('an outlet without coordinates gets them where the merchant asks for them', async ({
  context,
}) => {
  const merchant_info = { is_requiredPlaceLatLng: '1', isRequiredImageCheckIn: '1' };
  const app = await openPlan(context, {
    answers: { my_task: { ...day, merchant_info } },
    pictures: ['broken:', 'broken:', picture],
  });
  const { page, sent } = app;
  await download(page);
  // Who gives up the photo is back at the list.
  await page.getByRole('button', { name: 'Near shop' }).click();
  await tap(page, 'check in');
  expect(await readAlert(page)).toEqual(['Unable to open camera']);
  await tap(page, 'close');
  await expect(page.getByRole('dialog')).toBeHidden();

  await page.getByRole('button', { name: 'Lost shop' }).click();
  await expect(page.getByRole('button', { name: 'Check In Without Update' })).toBeHidden();
  await tap(page, 'check in & update');
  await page.getByRole('alertdialog').getByRole('button', { name: 'Map', exact: true }).click();
  const picker = page.locator('page-show-map');
  await picker.getByRole('button', { name: 'GPS' }).click();
  await picker.getByRole('button', { name: 'Update' }).click();
  expect(await readAlert(page)).toEqual(['Unable to open camera']);
  await tap(page, 'take photo');
  await tap(page, 'done');
  await expect(page.getByRole('heading', { name: 'checking' })).toBeVisible();
  expect(sent('submit_check_in_task')).toEqual([
    expect.objectContaining({ task_id: '904', coord_lat: '11.55', isUpdatelatlng: '1' }),
  ]);
});
