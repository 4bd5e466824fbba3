/*
 * Drives the app in a browser as the user `sup`, from the search for outlets around a point on the
 * map to the upload of a review. `openMap` starts the app with prepared server answers and goes on
 * to the map; a search then brings the pins, chosen outlets are downloaded, and the downloaded
 * ones can be reviewed. The steps depend on that order. A test can change the answers, the
 * connection and the position of its running app midway.
 */
import { type BrowserContext, expect, type Page, test } from '@playwright/test';

import { picture } from './picture.ts';
import { readAlert } from './read-alert.ts';
import { tap } from './tap.ts';
import { type Fields, type RunningApp, startApp, type World } from './world.ts';

const position = { latitude: 11.55, longitude: 104.92 };

const outlet = (id: number, s_name: string, emp_id: string, coord_lat: string) => ({
  pk_i_id: String(id),
  s_name,
  s_address: 'Street 5',
  type: '0',
  contact_phone: '010000111',
  coord_lat,
  coord_lng: '104.92',
  emp_id,
  emp_img: '',
  emp_name: `Employee ${emp_id}`,
});
/**
 * The first two outlets share employee 401, so choosing one must hide the other, while the third
 * belongs to 402 and can be chosen as well. Only 401 has a colour in this answer; the first test
 * expects the outlet of 402 to be stored with #094ce6.
 */
const found = {
  success: true,
  list_outlet: {
    _1: outlet(20001, 'First shop', '401', '11.552'),
    _2: outlet(20002, 'Second shop', '401', '11.551'),
    _3: outlet(20003, 'Third shop', '402', '11.549'),
    _4: outlet(20004, 'Lost shop', '402', ''),
  },
  list_color: { _401: { color: '#c8372d' } },
};
/**
 * The answer is built from the outlet asked for, so that stored visits can be told apart: outlet
 * 20001 gets task 7020001.
 */
const visitOf = ({ outlet_id }: Fields) => ({
  success: true,
  data: { task_info: { task_id: `70${outlet_id}` }, list_stock: { _1: { name: 'Soap' } } },
});

const pin = (page: Page, name: string) =>
  page.locator('app-point-map, app-place-map').getByRole('button', { name, exact: true });
const rows = (page: Page) => page.locator('page-show-map-work-review app-place-row .name');

async function openMap(context: BrowserContext, world: World = {}): Promise<RunningApp> {
  // The world of a test is spread over the defaults and can replace them. Its answers are merged
  // separately, so that a test which replaces one of the two keeps the other.
  const app = await startApp(context, {
    signedIn: 'sup',
    position,
    ...world,
    answers: {
      api_getdata_outlet_by_lat_lng: found,
      api_getdata_task_by_outlet: visitOf,
      ...world.answers,
    },
  });
  await tap(app.page, 'work review');
  const home = app.page.locator('page-welcome-work-review');
  await home.getByRole('button', { name: 'outlet list' }).click();
  return app;
}

async function search(page: Page): Promise<void> {
  await tap(page, 'review here');
  await tap(page, 'done');
}

test('outlets are found around a point, chosen and kept, and reviewed without a connection', async ({
  context,
}) => {
  const app = await openMap(context, {
    merchant: { settings: { isRequiredImageCheckIn: '1' } },
    pictures: [picture],
  });
  const { page, sent, stored, change } = app;
  await expect(page.getByRole('button', { name: 'review here' })).toBeVisible();
  // The map is dragged 100 pixels straight down, in steps so that the page sees the movement. The
  // button must be gone while the mouse is held and back after the release, or the next tap would
  // not find it.
  await page.mouse.move(180, 300);
  await page.mouse.down();
  await page.mouse.move(180, 400, { steps: 5 });
  await expect(page.getByRole('button', { name: 'review here' })).toBeHidden();
  await page.mouse.up();
  await tap(page, 'review here');
  await page.getByRole('button', { name: /^cluster/i }).click();
  await page.getByRole('radio', { name: /^Silver/ }).click();
  await tap(page, 'apply');
  await tap(page, 'done');
  await expect(pin(page, 'Third shop')).toBeVisible();
  const [{ lat, lng, ...fields }] = sent('api_getdata_outlet_by_lat_lng') as [Fields];
  // The map has moved south, and so the point north.
  expect(Number(lat)).toBeGreaterThan(position.latitude + 0.0005);
  // The drag was vertical, so the longitude may differ by less than 0.00005 degrees, whereas the
  // latitude above must have changed by more than ten times that.
  expect(Number(lng)).toBeCloseTo(position.longitude, 4);
  expect(fields).toMatchObject({ emp_id_downloaded: '', outlet_cluster: '2', segment: '' });

  await pin(page, 'First shop').click();
  await tap(page, 'select');
  // Each representative is reviewed at one outlet.
  await expect(pin(page, 'Second shop')).toBeHidden();
  await pin(page, 'Third shop').click();
  await tap(page, 'select');
  await expect(page.getByRole('button', { name: /^download 2$/i })).toBeVisible();
  // Choosing outlets writes nothing under this key; the download that follows does.
  expect(await stored('OutletListToCheckWorkReview')).toBeUndefined();
  await page.getByRole('button', { name: /^download/i }).click();
  await tap(page, 'ok');
  await expect(pin(page, 'First shop')).toBeVisible();
  // The keys are the outlet ids behind an underscore, and `index` follows the order of choice. The
  // task ids show that each outlet was stored with its own visit.
  expect(await stored('OutletListToCheckWorkReview')).toMatchObject({
    _20001: { task_info: { task_id: '7020001' }, outletInfo: { s_name: 'First shop', index: 1 } },
    _20003: { task_info: { task_id: '7020003' }, outletInfo: { color: '#094ce6', index: 2 } },
  });

  // From here on neither server nor position is available, so list, reports and check-in must work
  // from what the download stored.
  await change({ connection: 'none', position: null });
  await tap(page, 'list');
  await page.getByRole('button', { name: 'Third shop' }).click();
  await tap(page, 'shop close');
  await tap(page, 'yes');
  await tap(page, 'abuse to shop close');
  await page.getByLabel('note').fill('Gone fishing');
  // The outlet is not among the superior's own: its name leads nowhere.
  const report = page.locator('page-modalcheckshopclose');
  await expect(report.getByText('Third shop')).toBeVisible();
  await expect(report.getByRole('button', { name: 'Third shop' })).toHaveCount(0);
  await tap(page, 'save');
  await tap(page, 'ok');
  await expect(rows(page)).toHaveText(['First shop']);
  await page.getByRole('button', { name: 'First shop' }).click();
  await tap(page, 'check in');
  await expect(page.locator('app-photo-panel img[appStoredPhoto]')).toBeVisible();
  // The photo of the shop's sign is lost before it is kept: the user is told so in the chosen language.
  await page.evaluate(() => {
    const opening = indexedDB.open('velmora-files', 1);
    return new Promise((resolve) => {
      opening.onsuccess = () => {
        const files = opening.result.transaction('files', 'readwrite').objectStore('files');
        // The character after "/" is "0", so this range covers each key that begins with "cache/"
        // and leaves the files under "data/" alone.
        files.delete(IDBKeyRange.bound('cache/', 'cache0')).onsuccess = resolve;
        // Closing at once does not cut the deletion short: IndexedDB waits for running
        // transactions before it closes. A connection left open could block a later upgrade or
        // removal of the database.
        opening.result.close();
      };
    });
  });
  await tap(page, 'done');
  expect(await readAlert(page, 'ok')).toContain('Unable to copy file, please check your storage.');
  await expect(page.locator('page-modalcheckworkreview')).toBeVisible();
});

test('when all outlets are reviewed and sent, others can be chosen', async ({ context }) => {
  const { page } = await openMap(context);
  await search(page);
  await pin(page, 'First shop').click();
  await tap(page, 'select');
  await page.getByRole('button', { name: /^download/i }).click();
  await tap(page, 'ok');
  await pin(page, 'First shop').click();
  // With a position at hand the note follows directly after "yes"; in the test above, without one,
  // "abuse to shop close" comes in between.
  await tap(page, 'shop close');
  await tap(page, 'yes');
  await page.getByLabel('note').fill('Gone fishing');
  await tap(page, 'save');
  await tap(page, 'ok');
  await tap(page, 'saved task');
  await tap(page, 'upload');
  await tap(page, 'ok');
  await tap(page, 'return');
  await expect(page.getByRole('button', { name: 'review here' })).toBeVisible();
  await expect(pin(page, 'First shop')).toBeHidden();
  await expect(page.getByRole('button', { name: /^download/i })).toBeHidden();
});

test('what the server refuses or leaves out changes nothing', async ({ context }) => {
  const app = await openMap(context, {
    answers: { api_getdata_outlet_by_lat_lng: { success: true, list_outlet: [] } },
  });
  const { page, change } = app;
  // The parameter bears the name of the operation so that the shorthand below makes it the key. A
  // number makes the request itself fail, and 500 turns up again in the text of the alert.
  const answer = (api_getdata_outlet_by_lat_lng: object | number) =>
    change({ answers: { api_getdata_outlet_by_lat_lng } });
  await search(page);
  expect(await readAlert(page)).toEqual(['Outlet: 0']);
  await answer({ success: true });
  await search(page);
  expect(await readAlert(page)).toEqual(['Please try again']);
  await answer(500);
  await search(page);
  expect((await readAlert(page)).join()).toContain('(500). (download last task)');
  await answer(found);
  await search(page);

  await change({ answers: { api_getdata_task_by_outlet: { success: false, message: 'Too old' } } });
  await pin(page, 'First shop').click();
  await tap(page, 'select');
  expect(await readAlert(page)).toEqual(['Too old']);
  await change({ answers: { api_getdata_task_by_outlet: { success: true, data: [] } } });
  // No pin is tapped before this second attempt: after a refusal the outlet must still be open,
  // with its "select" button in reach.
  await tap(page, 'select');
  expect(await readAlert(page)).toEqual(['Please try again']);
  await change({ answers: { api_getdata_task_by_outlet: visitOf } });
  await tap(page, 'select');
  await pin(page, 'First shop').click();
  // Dropping the only chosen outlet leaves nothing to download, so the screen must return to the
  // state before the search.
  await tap(page, 'ignore');
  await tap(page, 'yes');
  await expect(pin(page, 'First shop')).toBeHidden();
  await expect(page.getByRole('button', { name: /^download/i })).toBeHidden();
  await expect(page.getByRole('button', { name: 'review here' })).toBeVisible();
});
