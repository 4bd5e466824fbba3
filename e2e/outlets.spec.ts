/*
 * Drives the outlet list of the app in a browser: downloading it, showing it as list and map,
 * correcting an outlet, checking in and reporting a closed shop. Most tests go through `openList`,
 * which signs a representative in, serves the given outlets as one downloaded page and waits until
 * the first is shown. They then act on the screen and compare three things: what is visible, what
 * was requested, and what the phone stored or passed on to the next screen. The answers, position
 * and phone settings of the running app can be changed between steps. The last test leaves the
 * outlets and follows route plans into the same stored data set.
 */
import { type BrowserContext, expect, type Page, test } from '@playwright/test';

import { chooseInMenu } from './choose-in-menu.ts';
import { doubleTap } from './double-tap.ts';
import { filesOn } from './files-on.ts';
import { openScreen } from './open-screen.ts';
import { picture } from './picture.ts';
import { readAlert } from './read-alert.ts';
import { type Answer, type RunningApp, startApp, type World } from './world.ts';

/**
 * The default outlet below lies 0.01 degrees north and 0.01 degrees east of this point. At this
 * latitude that is about 1.11 km and 1.09 km, so the straight line between them is the 1.56 KM
 * that the tests expect.
 */
const here = { latitude: 11.55, longitude: 104.92 };
const settings = { country_code: 'KH', is_required_lat_lng: '1' };

/**
 * `members` comes last and so overrides the defaults: `{ coord_lat: '' }` makes an outlet without
 * a position. Coordinates are strings here, while the app hands numbers to the check-in screen
 * when it fills them in from the phone.
 */
const outlet = (id: string, s_name: string, members: object = {}) => ({
  pk_i_id: id,
  s_name,
  key_code: `C${id}`,
  type: '0',
  coord_lat: '11.56',
  coord_lng: '104.93',
  place_day_id: '1',
  ...members,
});
/**
 * Builds one page of the download, with outlets keyed as `outlet_1`, `outlet_2` and so on.
 * `members` can add `total_page` or replace the whole `data_outlet`. In tests that take `page`
 * from the running app, that name hides this function, which is why the first test calls the
 * browser page `screen`.
 */
const page = (outlets: { pk_i_id: string }[], members: object = {}): Answer => ({
  success: true,
  merchant_info: settings,
  data_outlet: Object.fromEntries(outlets.map((it) => [`outlet_${it.pk_i_id}`, it])),
  ...members,
});

interface ListWorld extends World {
  outlets: ReturnType<typeof outlet>[];
  merchant_info?: object;
}

/** Signs a representative in and downloads the given outlets. */
async function openList(
  context: BrowserContext,
  { outlets, merchant_info, answers, ...world }: ListWorld,
): Promise<RunningApp> {
  // The spread of `world` stands last, so `position: null` from a test beats the default.
  // `merchant_info` is laid over the common settings instead of replacing them, and an answer of
  // the test for `outlet_offline` would take the place of the whole page.
  const app = await startApp(context, {
    signedIn: 'rep',
    position: here,
    answers: {
      outlet_offline: page(outlets, { merchant_info: { ...settings, ...merchant_info } }),
      ...answers,
    },
    ...world,
  });
  await app.page.getByRole('button', { name: 'outlet list' }).click();
  await download(app.page);
  // At least one outlet is required, as the first one serves as the sign that the download has
  // reached the list.
  await expect(app.page.getByRole('button', { name: outlets[0].s_name })).toBeVisible();
  return app;
}

/**
 * Must be called with the outlet list open. It does not wait for the result, so that tests can
 * also use it for downloads that fail.
 */
async function download(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'download' }).click();
  await page.getByRole('button', { name: 'proceed' }).click();
}

async function tapCheckIn(page: Page, name: string): Promise<void> {
  await page.getByRole('button', { name }).click();
  // The exact name is needed because names otherwise match in part and regardless of case, which
  // would also find buttons such as "Check In & Update".
  await page.getByRole('button', { name: 'check in', exact: true }).click();
}

interface ScreenStack {
  getActive(): Promise<{ element: Element; params: Record<string, unknown> }>;
}

/** The name and the parameters of the screen in front. */
function screenInFront(page: Page) {
  // This function runs inside the browser, and its result has to be copied out to the test. A DOM
  // element cannot make that trip, so its tag name is returned in its place.
  return page.evaluate(async () => {
    const stack = document.querySelector('ion-nav') as unknown as ScreenStack;
    const { element, params } = await stack.getActive();
    return { name: element.localName, params };
  });
}

/**
 * Filters the log of requests at the moment of the call. A check-in that is still on its way to
 * being sent needs `expect.poll` around it, while an empty result proves something only once the
 * app has had time to send.
 */
const checkIns = ({ requests }: RunningApp) =>
  requests.filter(({ operation }) => operation === 'submit_check_in_place');

test('outlets come page by page, and old ones go only when all are there', async ({ context }) => {
  // Page one announces three pages, page two fails in spite of its truthy `success`, since it
  // brings a message and no outlets, and page three holds an entry that is null. The answer looks
  // into this object at each request, so replacing a page later changes what the next attempt
  // gets.
  const pages: Record<string, Answer> = {
    1: page([outlet('1', 'First shop'), outlet('2', 'Old name')], { total_page: 3 }),
    2: { success: 1, message: 'The server is tired.' },
    3: page([], { data_outlet: { gone: null, outlet_3: outlet('3', 'Third shop') } }),
  };
  const {
    page: screen,
    requests,
    stored,
  } = await startApp(context, {
    signedIn: 'rep',
    answers: { outlet_offline: ({ page_start }) => pages[page_start] },
  });
  await screen.getByRole('button', { name: 'outlet list' }).click();
  await download(screen);
  expect(await readAlert(screen)).toEqual(['The server is tired.']);
  // Page one had already arrived with two outlets, yet none of them may be stored while the
  // download is incomplete.
  expect(await stored('data_get_from_server')).not.toHaveProperty('data_outlet');

  // The second attempt starts again at page one. Page two now claims nine pages, but the total
  // from page one counts, so the requests end at page three. Outlet 2 comes twice and the later
  // name wins; without the null entry that leaves the three outlets in the heading.
  pages[2] = page([outlet('2', 'New name')], { total_page: 9 });
  await screen.getByRole('button', { name: 'proceed' }).click();
  await expect(screen.getByRole('heading', { name: 'list 3' })).toBeVisible();
  await expect(screen.getByRole('button', { name: 'New name' })).toBeVisible();
  const asked = requests.filter(({ operation }) => operation === 'outlet_offline');
  expect(asked.map(({ fields }) => fields['page_start'])).toEqual(['1', '2', '1', '2', '3']);

  // The list can be on screen before it is stored. Reloading without this wait could lose it, and
  // the check after the reload is meant to read the stored list.
  await expect.poll(() => stored('data_get_from_server')).toHaveProperty('data_outlet.outlet_3');
  await screen.reload();
  await screen.getByRole('button', { name: 'outlet list' }).click();
  await expect(screen.getByRole('button', { name: 'Third shop' })).toBeVisible();
});

const noConnection =
  'No internet connection. Make sure Wi-Fi or cellular data is turned on, please check connection';
/**
 * Each row holds the end of a test title, the answer of the server and the exact lines of the
 * alert. The object in the second row survives as JSON but cannot be turned into a number: its
 * `toString` is not a function, so the conversion throws in the middle of the download.
 */
const brokenDownloads: [string, Answer, string[]][] = [
  ['is refused without a word', { success: false, message: '' }, ['Unable_to_download']],
  ['brings what nobody can read', page([], { total_page: { toString: 0 } }), [noConnection, '0']],
];

for (const [name, answer, lines] of brokenDownloads) {
  test(`a download that ${name} says that it has failed`, async ({ context }) => {
    const app = await startApp(context, { signedIn: 'rep', answers: { outlet_offline: answer } });
    await app.page.getByRole('button', { name: 'outlet list' }).click();
    await download(app.page);
    expect(await readAlert(app.page)).toEqual(lines);
    // The button to start the download must still be there, so that the user can try again.
    await expect(app.page.getByRole('button', { name: 'proceed' })).toBeVisible();
  });
}

test('a check-in is sent once, and the visit begins without its answer', async ({ context }) => {
  const app = await openList(context, {
    outlets: [outlet('1', 'First shop')],
    answers: { submit_check_in_place: 'silence' },
  });
  await app.page.getByRole('button', { name: 'First shop' }).click();
  await expect(app.page.getByText('1.56 KM')).toBeVisible();
  // Both clicks land before any answer could arrive, as the server stays silent. The single entry
  // expected in the request log below shows that the second click sends nothing.
  await app.page.getByRole('button', { name: 'check in', exact: true }).dblclick();
  await expect(app.page.getByRole('heading', { name: 'checking' })).toBeVisible();
  const { name, params } = await screenInFront(app.page);
  expect(name).toBe('page-checkin');
  // The screen receives the position as numbers, while the request carries the same values as
  // strings. Besides the fields of the outlet, `info` holds the place of the check-in and the
  // first letter of the name, which the app adds.
  expect(params).toMatchObject({
    outlet_id: '1',
    task_id: '',
    lat: here.latitude,
    long: here.longitude,
    info: {
      ...outlet('1', 'First shop'),
      checkIn_lat: here.latitude,
      checkIn_lng: here.longitude,
      first_letter_name: 'F',
    },
    objectImageShopSign: {},
  });
  expect(checkIns(app).map(({ fields }) => fields)).toEqual([
    expect.objectContaining({
      place_id: '1',
      coord_lat: '11.55',
      coord_lng: '104.92',
      status_id: '1',
    }),
  ]);
});

test('a double tap on an outlet checks in nowhere', async ({ context }) => {
  // Nine is the limit for these names: "Shop 1" is matched as a part of the button name, and a
  // "Shop 10" would make the first click ambiguous.
  const names = Array.from({ length: 9 }, (_, i) => `Shop ${i + 1}`);
  const app = await openList(context, {
    outlets: names.map((name, i) => outlet(String(i + 1), name)),
    clock: new Date(2026, 2, 16, 9, 5),
  });
  const { page } = app;
  await page.getByRole('button', { name: 'Shop 1' }).click();
  const checkIn = page.getByRole('button', { name: 'check in', exact: true });
  // The button is measured while the card is open and the card is then closed, so that the same
  // spot of the screen first hits the list and, once a card is open again, the button.
  const { x, y, width, height } = (await checkIn.boundingBox())!;
  const tap = () => page.mouse.click(x + width / 2, y + height / 2);
  await page.getByRole('button', { name: 'close', exact: true }).click();
  await expect(checkIn).toBeHidden();

  // Stopping the clock makes the gap between the two taps exactly 200 milliseconds of page time,
  // however slow the machine is. Timers of the page run only through `runFor` until the clock is
  // resumed.
  await page.clock.pauseAt(new Date(2026, 2, 16, 10));
  await tap();
  await page.clock.runFor(200);
  await expect(checkIn).toBeVisible();
  // The first tap has opened a card, and this one falls on its check-in button. It has to be
  // ignored as the second half of a double tap, even after another second has passed.
  await tap();
  await page.clock.runFor(1000);
  await expect(checkIn).toBeVisible();
  expect(checkIns(app)).toEqual([]);
  // A later, separate click has to work, which shows that the button was held back only for a
  // while.
  await checkIn.click();
  await page.clock.resume();
  await expect.poll(() => checkIns(app)).toHaveLength(1);
});

test('an outlet gets its first coordinates only from a point chosen for it', async ({
  context,
}) => {
  // One missing coordinate is enough for the outlet to count as having none. The tags in the name
  // must appear as plain text in each question, so they are part of the expected wording.
  const app = await openList(context, {
    outlets: [outlet('1', 'Lost <b>shop</b>', { coord_lng: '' })],
    merchant_info: { isShowMapDuringUpdateOutlet: '0' },
  });
  const { page } = app;
  const answer = (name: string) => page.getByRole('button', { name, exact: true }).click();
  await tapCheckIn(page, 'Lost <b>shop</b>');
  await expect(page.getByText("Lost <b>shop</b> dont't have LAT/LNG yet.")).toBeVisible();
  await answer('Check In & Update');
  await answer('MAP');
  const picker = page.locator('page-show-map');
  await picker.getByRole('button', { name: 'GPS' }).click();
  await picker.getByRole('button', { name: 'Update' }).click();
  await expect(page.getByText("update lat/lng's Lost <b>shop</b>?")).toBeVisible();
  await answer('no');

  // The point that was given up must not become the outlet's.
  await answer('check in');
  await answer('Check In Without Update');
  await expect(page.getByText('Do you want to check in Lost <b>shop</b>?')).toBeVisible();
  await answer('yes');
  // The first visit is discarded to get back to the list, where the same outlet can be checked in
  // a second time.
  await page.locator('page-checkin').getByRole('button', { name: 'discard' }).click();
  await answer('yes');
  await expect.poll(() => checkIns(app).length).toBe(1);
  expect(checkIns(app)[0].fields).not.toHaveProperty('isUpdatelatlng');

  // The second round takes the position of the phone without a map. Only this check-in may carry
  // `isUpdatelatlng`, and the outlet handed to the next screen must already have the new
  // coordinates.
  await tapCheckIn(page, 'Lost <b>shop</b>');
  await answer('Check In & Update');
  await answer('WITHOUT MAP');
  await answer('yes');
  await expect(page.getByRole('heading', { name: 'checking' })).toBeVisible();
  expect(checkIns(app)[1].fields).toMatchObject({ isUpdatelatlng: '1', coord_lng: '104.92' });
  expect((await screenInFront(page)).params).toMatchObject({
    lat: here.latitude,
    info: { coord_lat: here.latitude, coord_lng: here.longitude },
  });
});

test('a corrected outlet shows at once in list and card, and a check-in knows its position', async ({
  context,
}) => {
  const members = { contact_name: 'Sok', contact_phone: '012345678', s_address: 'Street 1' };
  const area = { place_geo_id: '1', city_id: '1', district_id: '1', commune_id: '1' };
  const app = await openList(context, {
    outlets: [
      outlet('1', 'First shop'),
      outlet('2', 'Old shop', { ...members, ...area, coord_lat: '', coord_lng: '' }),
      outlet('3', 'Third shop'),
      outlet('4', 'Depot'),
    ],
    merchant_info: { allow_sale_rep_update_outlet: '1', isShowMapDuringUpdateOutlet: '0' },
  });
  const { page } = app;
  await page.getByRole('button', { name: 'search' }).click();
  // The search stays active for the rest of the test. "Depot" does not match it, while the
  // corrected name "New shop" still does, so exactly three rows remain, in their old order.
  await page.getByRole('searchbox').fill('shop');
  await page.getByRole('button', { name: 'Old shop' }).click();
  const card = page.getByRole('dialog', { name: 'Detail outlet' });
  await card.getByRole('button', { name: 'update' }).click();
  const form = page.locator('page-myoutletupdate');
  await form.getByLabel('Outlet Name').fill('New shop');
  await form.getByLabel('Contact Phone').fill('098765432');
  await form.getByRole('button', { name: 'GPS' }).click();
  await page.getByRole('button', { name: 'Without Map' }).click();
  await form.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('button', { name: 'ok', exact: true }).click();

  await expect(card).toContainText('New shop');
  await expect(card).toContainText('098 765 432');
  // The outlet has just taken over the position of the phone, so the distance is zero. An outlet
  // without coordinates could not show one.
  await expect(card).toContainText('0 M');
  const rows = page.locator('app-outlet-row');
  await expect(rows).toHaveText([/First shop/, /New shop/, /Third shop/]);
  await expect(rows.nth(1)).toContainText('098 765 432');
  // Once the position is saved, the check-in must begin directly, without the question about a
  // missing LAT/LNG.
  await card.getByRole('button', { name: 'check in' }).click();
  await expect(page.getByRole('heading', { name: 'New shop checking' })).toBeVisible();
  expect((await screenInFront(page)).params).toMatchObject({
    lat: here.latitude,
    info: { coord_lat: here.latitude, s_name: 'New shop' },
  });
});

test('a phone setting that stands in the way of a position is named', async ({ context }) => {
  const app = await openList(context, {
    outlets: [outlet('1', 'Lost shop', { coord_lat: '' })],
  });
  const { page } = app;
  const advice = page.getByRole('dialog', { name: 'TO ACCESS VELMORA APP...' });
  // Follows one piece of advice into the phone settings, closes them and puts the settings back to
  // their defaults, as if the user had switched the service on.
  const switchOn = async (button: string) => {
    await advice.getByRole('button', { name: button }).click();
    await page.getByRole('button', { name: 'Close', exact: true }).click();
    await app.change({ locationSettings: {} });
  };
  // With the permission refused for good, the app shows a message with a way to the settings, not
  // the list of advice that the cases below expect.
  await app.change({ locationSettings: { authorized: false, asksAgain: false } });
  await page.getByRole('button', { name: 'Lost shop' }).click();
  await expect(page.getByText('The app needs your precise location')).toBeVisible();
  await page.getByRole('button', { name: 'GO TO SETTINGS' }).click();
  await page.getByRole('button', { name: 'Close', exact: true }).click();

  await app.change({ locationSettings: { wifi: false } });
  await page.getByRole('button', { name: 'Lost shop' }).click();
  await expect(advice.getByRole('listitem')).toHaveText(['WIFI ON']);
  await switchOn('GO TO WIFI');

  await page.getByRole('button', { name: 'Lost shop' }).click();
  const checkIn = page.getByRole('button', { name: 'check in', exact: true });
  await expect(checkIn).toBeVisible();
  // The card was opened while the location service was on. Switching it off now shows that the
  // check-in looks at the settings again and does not rely on the earlier look.
  await app.change({ locationSettings: { gps: false } });
  await checkIn.click();
  await expect(advice.getByRole('listitem')).toHaveText([
    'LOCATION SERVICE ON',
    'METHOD HIGH ACCURACY',
  ]);
  await switchOn('GO TO LOCATION SERVICE');
  await checkIn.click();
  // With the settings in order the check-in gets as far as its next question, which comes up
  // because the latitude of this outlet is empty.
  await expect(page.getByText("Lost shop dont't have LAT/LNG yet.")).toBeVisible();
});

test('a required photo of the shop sign is kept before the visit begins', async ({ context }) => {
  // The pictures are used up in order, one each time the camera opens: two failures for the two
  // taps on "check in", then two good ones for the two taps on "Take Photo".
  const app = await openList(context, {
    outlets: [outlet('1', 'First shop')],
    merchant_info: { isRequiredImageCheckIn: '1' },
    pictures: ['broken:', 'broken:', picture, picture],
  });
  const { page } = app;
  const dialog = page.getByRole('dialog', { name: 'Take Photo Shop Sign' });
  await tapCheckIn(page, 'First shop');
  expect(await readAlert(page)).toEqual(['Unable open camera']);
  await expect(dialog).toContainText('Shop Sign Photo Required.');
  // Closing the dialog without a photo gives the check-in up, so no request may have been sent.
  await dialog.getByRole('button', { name: 'close' }).click();
  expect(checkIns(app)).toEqual([]);

  await page.getByRole('button', { name: 'check in', exact: true }).click();
  expect(await readAlert(page)).toEqual(['Unable open camera']);
  await dialog.getByRole('button', { name: 'Take Photo' }).click();
  // The second photo replaces the first. Since exactly one file is expected afterwards, the
  // replaced photo must not stay behind on the phone.
  await dialog.getByRole('button', { name: 'Take Photo' }).click();
  await dialog.getByRole('button', { name: 'done' }).click();
  await expect(page.getByRole('heading', { name: 'checking' })).toBeVisible();
  const files = await filesOn(page);
  expect(files).toEqual([expect.stringMatching(/^data\/\d+\.jpg$/)]);
  // Folder and file name are handed on separately: "data/" and the name without it have to add up
  // to the path of the stored file.
  expect((await screenInFront(page)).params).toMatchObject({
    objectImageShopSign: { path: 'data/', fileName: files[0].replace('data/', '') },
  });
  expect(checkIns(app)).toHaveLength(1);
});

test('without a position the merchant decides whether there is a visit', async ({ context }) => {
  const app = await openList(context, { outlets: [outlet('1', 'First shop')], position: null });
  const { page } = app;
  await tapCheckIn(page, 'First shop');
  await page.getByRole('button', { name: 'ok', exact: true }).click();
  await page.getByRole('button', { name: 'First shop' }).click();
  await expect(page.getByRole('dialog').locator('.map')).toBeHidden();
  await page.getByRole('button', { name: 'outlet close' }).last().click();
  await expect(page.getByText('First shop is closed?')).toBeVisible();
  await page.getByRole('button', { name: 'yes' }).click();
  await page.getByRole('button', { name: 'ABUSE TO SHOP CLOSE' }).click();
  await expect(page.getByRole('heading', { name: 'First shop checking' })).toBeVisible();
  const { params } = await screenInFront(page);
  // Unlike the other tests this one compares the parameters as a whole: empty strings stand for
  // the missing position, and there is no `info`. A visit that begins this way sends no check-in.
  expect(params).toEqual({ outlet_id: '1', task_id: '', lat: '', long: '' });
  expect(checkIns(app)).toEqual([]);
});

test('the report of a closed shop waits with its photo until the phone can store it', async ({
  context,
}) => {
  const { page, change, stored } = await openList(context, {
    outlets: [outlet('1', 'First shop')],
    pictures: [picture],
  });
  await page.getByRole('button', { name: 'First shop' }).click();
  await page.getByRole('button', { name: 'outlet close' }).last().click();
  await page.getByRole('button', { name: 'yes' }).click();
  const save = page.getByRole('button', { name: 'save' });
  // The note is still empty, so saving is refused and the form stays open for the steps that
  // follow.
  await save.click();
  expect(await readAlert(page, 'OK')).toEqual(['Invalid Note', 'Please input value note.']);
  await change({ refused: ['camera', 'microphone'] });
  // Each button is tried while its permission is refused. The second line of the alert has to name
  // the right device, and closing the app settings leads back to the form.
  for (const [button, needed] of [
    ['Take Photo', 'camera'],
    ['Record voice', 'microphone'],
  ]) {
    await page.getByRole('button', { name: button }).click();
    expect((await readAlert(page, 'GO TO SETTINGS'))[1]).toContain(`The app needs the ${needed}`);
    await page.getByRole('dialog', { name: 'App settings' }).getByRole('button').click();
  }
  await change({ refused: [] });
  await page.getByLabel('note').fill('Gone fishing');
  await page.getByRole('button', { name: 'Take Photo' }).click();
  // Writing files fails from here on, after the photo was taken. The failed save must keep both
  // note and photo, because the second attempt below enters neither again.
  await change({ storeFails: { write: true } });
  await save.click();
  expect(await readAlert(page)).toEqual(['Unable to save, please check your storage.']);

  await change({ storeFails: {} });
  await save.click();
  // A double tap on the confirmation must not store the report twice; the comparison below allows
  // a single record.
  await doubleTap(page.getByRole('button', { name: 'OK', exact: true }));
  await expect(page.getByRole('img', { name: 'Visited' })).toBeVisible();
  const [photo] = await filesOn(page);
  const records = Object.values((await stored('dataCheckTask')) as object);
  expect(records).toEqual([
    expect.objectContaining({
      id_outlet: '1',
      is_shop_close: 1,
      outlet_info: expect.objectContaining({ s_name: 'First shop' }),
      feedback: {
        _10: expect.objectContaining({
          note: 'Gone fishing',
          image_path: 'data/',
          image_name: photo.replace('data/', ''),
        }),
      },
    }),
  ]);
});

test('an outlet on the map opens with its distance from where the phone was found', async ({
  context,
}) => {
  // The outlet lies 0.0005 degrees due north of the phone, about 56 metres, which the app shows as
  // 60 M.
  const app = await openList(context, {
    outlets: [outlet('1', 'First shop', { coord_lat: '11.5505', coord_lng: '104.92' })],
  });
  const { page } = app;
  await page.getByRole('button', { name: 'Map', exact: true }).click();
  await page.getByRole('button', { name: 'GPS' }).click();
  await expect(page.locator('.leaflet-marker-icon')).toHaveCount(2);
  // The phone can no longer be located, so the distance has to come from the position found by the
  // tap on "GPS".
  await app.change({ position: null });
  await page.getByRole('button', { name: 'First shop' }).click();
  await expect(page.getByText('60 M')).toBeVisible();

  // Due north of the phone, its pin must not lie on that of the phone.
  await app.change({ position: here });
  await page.getByRole('button', { name: 'close', exact: true }).click();
  await page.getByRole('button', { name: 'First shop' }).click();
  const pin = (name: string) => page.locator('app-place-action-panel').getByAltText(name);
  // Screen coordinates grow downwards. The pin of the phone must start lower than that of the
  // outlet by more than the height of a pin, so that the two do not overlap. The check is repeated
  // because the map may still be moving.
  const top = async (name: string) => (await pin(name).boundingBox())!.y;
  await expect(pin('GPS')).toBeVisible();
  await expect
    .poll(async () => (await top('GPS')) - (await top('First shop')))
    .toBeGreaterThan((await pin('First shop').boundingBox())!.height);
});

test('outlets at the place where the phone is can all be opened on the map', async ({
  context,
}) => {
  // The second outlet is about 6 metres from the phone and the third about 56. Only the first two
  // may be offered when the spot of the phone is tapped.
  const at = (coord_lat: string) => ({ coord_lat, coord_lng: '104.92' });
  const { page } = await openList(context, {
    outlets: [
      outlet('1', 'First shop', at('11.55')),
      outlet('2', 'Second shop', at('11.55005')),
      outlet('3', 'Far shop', at('11.5505')),
    ],
  });
  await page.getByRole('button', { name: 'Map', exact: true }).click();
  await page.getByRole('button', { name: 'GPS' }).click();
  // The click goes to a point on the screen and not to the marker itself, as Playwright would
  // refuse to click an element that is covered by the pin of an outlet.
  const { x, y, width, height } = (await page.getByAltText('GPS').boundingBox())!;
  await page.mouse.click(x + width / 2, y + height / 2);
  const choice = page.getByRole('dialog');
  await expect(choice.getByRole('button')).toHaveText(['First shop', 'Second shop']);
  await choice.getByRole('button', { name: 'Second shop' }).click();
  await expect(page.getByRole('dialog', { name: 'Detail outlet' })).toContainText('Second shop');
});

test('the list keeps its place while the map is looked at', async ({ context }) => {
  // The full stop ends each name, so that "Shop 1." does not also match "Shop 10." or "Shop 100."
  // when rows are filtered by text.
  const names = Array.from({ length: 300 }, (_, i) => `Shop ${i + 1}.`);
  const { page } = await openList(context, {
    outlets: names.map((name, i) => outlet(String(i + 1), name)),
  });
  const row = page.getByRole('listitem').filter({ hasText: 'Shop 90.' });
  await page.getByRole('listitem').first().hover();
  // The wheel acts where the mouse is, hence the hover over the list before. Scrolling goes on in
  // steps until the row is there to be seen, since a long list need not have all its rows in the
  // document at once.
  while (!(await row.isVisible())) await page.mouse.wheel(0, 500);
  await row.scrollIntoViewIfNeeded();
  const { y } = (await row.boundingBox())!;
  await page.getByRole('button', { name: 'Map', exact: true }).click();
  await expect(page.locator('.leaflet-marker-icon').first()).toBeVisible();
  await page.getByRole('button', { name: 'List', exact: true }).click();
  // Half a pixel of difference is tolerated. The position is polled because the row may need a
  // moment to come back after the map.
  await expect.poll(async () => (await row.boundingBox())?.y).toBeCloseTo(y, 0);

  // Another day's list is a new one.
  await page.getByRole('button', { name: 'Map', exact: true }).click();
  await page.getByRole('button', { name: 'Monday' }).click();
  await page.getByRole('button', { name: 'List', exact: true }).click();
  await expect(page.getByRole('listitem').filter({ hasText: 'Shop 1.' })).toBeInViewport();
});

test('the way to an outlet is shown, and a check-in can begin there', async ({ context }) => {
  // The address is 1260 characters long, 21 repeated 60 times, to show that even such a text does
  // not push the "Return" button off the screen.
  const longest = outlet('1', 'First shop', { s_address: 'House 7, Street 271, '.repeat(60) });
  const app = await openList(context, { outlets: [longest] });
  const { page } = app;
  const showWay = async () => {
    await page.getByRole('button', { name: 'Options' }).click();
    await page.getByRole('button', { name: 'direction' }).click();
  };
  await app.change({ connection: 'none' });
  await showWay();
  expect((await readAlert(page))[0]).toMatch('No internet connection');

  await app.change({ connection: '3g' });
  await showWay();
  const dialog = page.locator('page-show-map-before-check-in');
  await expect(dialog.getByText('1.56 KM')).toBeVisible();
  await expect(dialog.locator('.map-route')).toBeAttached();
  await expect(dialog.getByRole('button', { name: 'Return' })).toBeInViewport();
  await dialog.getByRole('button', { name: 'Return' }).click();
  await expect(dialog).toBeHidden();
  // Looking at the way and returning is no visit; only the button "Check In" in the same dialog
  // sends one.
  expect(checkIns(app)).toEqual([]);

  await showWay();
  await dialog.getByRole('button', { name: 'Check In' }).click();
  await expect(page.getByRole('heading', { name: 'checking' })).toBeVisible();
  expect((await screenInFront(page)).params).toMatchObject({ lat: here.latitude });
  expect(checkIns(app)).toHaveLength(1);
});

test('the details bring photo and map when they are asked for, and show the way', async ({
  context,
}) => {
  const photo = 'assets/images/marker-outlet.png';
  const app = await openList(context, {
    outlets: [outlet('1', 'First shop', { contact_phone: '012345678', photo })],
    answers: { api_static_mp_with_route: { success: false, message: 'No map today.' } },
  });
  const { page } = app;
  await page.getByRole('button', { name: 'Options' }).click();
  await page.getByRole('button', { name: 'Detail', exact: true }).click();
  const details = page.locator('page-myoutletdetail');
  const map = details.getByRole('button', { name: 'Map' });
  await map.click();
  expect(await readAlert(page)).toEqual(['No map today.']);
  // A refused map takes its button away. The tap on the outlet further down brings it back,
  // together with the photo, once the server has an image to offer.
  await expect(map).toBeHidden();
  await app.change({ answers: { api_static_mp_with_route: { success: true, url: '/map.png' } } });
  const shop = details.getByRole('button', { name: 'outlet', exact: true });
  await shop.click();
  await expect(map.locator('img')).toHaveAttribute('src', '/map.png');
  await expect(shop.locator('img')).toHaveAttribute('src', photo);

  await details.getByRole('button', { name: 'direction' }).click();
  const way = page.locator('page-show-map-before-check-in');
  await expect(way).toContainText('012 345 678');
  await expect(way.locator('app-avatar')).toHaveText('F');
  // Opened from the details, the way offers no check-in, whereas the same dialog opened from the
  // list does in the test above.
  await expect(way.getByRole('button', { name: 'Check In' })).toBeHidden();
});

test('each route plan has its place in the data set', async ({ context }) => {
  const { page, sent, stored } = await startApp(context, { signedIn: 'sup' });
  const set = () => stored('data_get_from_server') as Promise<Record<string, object>>;
  // Storing ends some time after the download, so the member is awaited first and then read from a
  // fresh copy of the data set.
  const saved = async (member: string) => {
    await expect.poll(set).toHaveProperty(member);
    return (await set())[member];
  };
  const routePlan = page.locator('page-mytask').getByRole('heading');
  const proceed = async () => {
    await page.getByRole('button', { name: 'proceed' }).click();
    await expect(routePlan).toBeVisible();
  };
  await page.getByRole('button', { name: 'route plan' }).click();
  await expect(routePlan).toBeVisible();
  await chooseInMenu(page, "download downline's route plan");
  await page.locator('page-filterData').getByRole('button', { name: 'downline' }).click();
  await page.getByRole('radio', { name: 'Sok Dara(rep)' }).click();
  await page.getByRole('button', { name: 'apply' }).click();
  await proceed();
  // The id is taken from the latest request, so the test does not need to know it. The stored
  // plans must be keyed by this same id behind an underscore.
  const { downline_id } = sent('my_task').at(-1)!;
  const plans = await saved('downline_task_list');
  expect(Object.keys(plans)).toEqual([`_${downline_id}`]);
  expect(await set()).not.toHaveProperty('mytask_list');

  await chooseInMenu(page, 'download my route plance');
  await proceed();
  // For the user's own plan the request names downline "0", and the result goes into a member of
  // its own.
  expect(sent('my_task').at(-1)).toMatchObject({ downline_id: '0', s_task_for: '1' });
  expect(Object.keys(await saved('mytask_list'))).not.toEqual([]);

  // The screen is opened directly with its parameters here, not through the menu. With 3 for
  // `s_task_for` the plan must land in a third member.
  await openScreen(page, 'DownloadFilterScreen', { is_download_task: 1, s_task_for: 3 });
  await proceed();
  const [depot] = Object.values(await saved('routePlanReceivePaymentDepo'));
  expect(depot).toHaveProperty('depo_id');
  // The two later downloads must leave the plans of the downline exactly as they were stored
  // first.
  expect(await saved('downline_task_list')).toEqual(plans);
});
