import { expect, type Page, test } from '@playwright/test';

import { chooseInMenu } from './choose-in-menu.ts';
import { doubleTap } from './double-tap.ts';
import { filesOn } from './files-on.ts';
import { openScreen } from './open-screen.ts';
import { picture } from './picture.ts';
import { readAlert } from './read-alert.ts';
import { startApp } from './world.ts';

const here = { latitude: 11.55, longitude: 104.92 };

interface WaitingOutlet {
  offline_id: number;
  date_time: string;
  photo_name: string;
}

/** Chooses the first option of a field, or the one that is named. */
async function choose(page: Page, field: string, option?: string): Promise<void> {
  await page.getByRole('button', { name: field }).click();
  const picker = page.locator('page-modal-select-option');
  const rows = picker.getByRole('listitem').getByRole('button');
  await (option ? rows.filter({ hasText: option }) : rows).first().click();
  await expect(picker).toBeHidden();
}

async function pickOnMap(page: Page): Promise<void> {
  const picker = page.locator('page-show-map');
  await picker.getByRole('button', { name: 'GPS' }).click();
  await picker.getByRole('button', { name: 'ok' }).click();
  await expect(picker).toBeHidden();
}

test('a new outlet is registered with its position and photo, and can be changed while it waits', async ({
  context,
}) => {
  const { page, change, stored } = await startApp(context, {
    signedIn: 'rep',
    position: here,
    pictures: [picture, picture],
  });
  const outlets = async () =>
    Object.values(((await stored('dataSavedOutlet')) ?? {}) as Record<string, WaitingOutlet>);
  await page.getByRole('button', { name: 'outlet list' }).click();
  await page.getByRole('button', { name: 'Download' }).waitFor();
  await chooseInMenu(page, 'New Outlet');
  const form = page.locator('page-newoutlet');
  // The second tap must not open the field that lies below the question.
  await form.getByRole('button', { name: 'Discard' }).click();
  await doubleTap(page.getByRole('button', { name: 'no', exact: true }));
  await choose(page, 'Outlet Day', 'Monday');
  await choose(page, 'Geo Location');
  await choose(page, 'City/Province');
  await choose(page, 'District');
  await choose(page, 'Commnue');
  await form.getByLabel('Outlet Name').fill('Sok <b>shop</b>');
  await form.getByLabel('Contact Phone').fill('012 345 678');
  await form.getByLabel('Address', { exact: true }).fill('Street 271');
  const gps = form.getByRole('button', { name: 'GPS' });
  await gps.click();
  await page.locator('page-show-map').getByRole('button', { name: 'return' }).click();
  const save = form.getByRole('button', { name: 'Save' });
  await save.click();
  expect(await readAlert(page)).toEqual(['Not click get location yet, please click.']);

  await gps.click();
  await pickOnMap(page);
  await form.getByRole('button', { name: 'Take Photo' }).click();
  await change({ storeFails: { write: true } });
  await save.click();
  expect(await readAlert(page)).toEqual(['Unable to save, please check your storage.']);
  expect(await outlets()).toEqual([]);
  await change({ storeFails: {} });
  await save.click();
  await expect(page.getByText('new outlet create is completed')).toBeVisible();
  const [record] = await outlets();
  const [photo] = await filesOn(page);
  expect(record).toMatchObject({
    name: 'Sok <b>shop</b>',
    contact_phone: '012345678',
    coord_lat: here.latitude,
    coord_lng: here.longitude,
    under: '1',
    store_id: '1',
    url_photo: 'data/',
    photo_name: photo.replace('data/', ''),
  });

  await page.getByRole('button', { name: 'ok', exact: true }).click();
  await expect(form).toBeHidden();
  const waiting = page.locator('page-saved-outlet-update');
  await openScreen(page, 'SavedOutletFormScreen', { id: record.offline_id, type: 'update' });
  await waiting.getByLabel('CONTACT PHONE').fill('ask Dara');
  await waiting.getByRole('button', { name: 'Take Photo' }).click();
  await waiting.getByRole('button', { name: 'Save' }).click();
  await expect(waiting).toBeHidden();
  const [changed, ...others] = await outlets();
  expect(others).toEqual([]);
  const { date_time: _, photo_name, ...same } = record;
  expect(changed).toMatchObject({ ...same, contact_phone: 'ask Dara' });
  expect(changed.photo_name).not.toBe(photo_name);
  await expect.poll(() => filesOn(page)).toEqual([`data/${changed.photo_name}`]);
});

test('a correction outlives an outlet download, and the next one goes on from it', async ({
  context,
}) => {
  const outlet = {
    pk_i_id: '7',
    s_name: 'Old name',
    key_code: 'C7',
    contact_name: 'Dara',
    contact_phone: '+855 12',
    s_address: 'Street 1',
    type: '0',
    place_geo_id: '1',
    place_day_id: '1',
    city_id: '1',
    district_id: '1',
    commune_id: '1',
    coord_lat: '',
    coord_lng: '',
  };
  const { page, stored } = await startApp(context, {
    signedIn: 'rep',
    position: here,
    pictures: [picture, picture],
    answers: {
      outlet_offline: {
        success: true,
        merchant_info: { allow_sale_rep_update_outlet: '1', isShowMapDuringUpdateOutlet: '0' },
        data_outlet: { outlet_7: outlet },
      },
    },
  });
  const queue = async () => ((await stored('dataOutletUpdated')) ?? {}) as Record<string, object>;
  const form = page.locator('page-myoutletupdate');
  const open = async () => {
    await page.getByRole('button', { name: 'Options' }).click();
    await page.getByRole('button', { name: 'Update', exact: true }).click();
    await expect(form.getByLabel('Outlet Name')).toBeVisible();
  };
  const save = async () => {
    await form.getByRole('button', { name: 'Save' }).click();
    await page.getByRole('button', { name: 'ok', exact: true }).click();
    await expect(form).toBeHidden();
  };
  await page.getByRole('button', { name: 'outlet list' }).click();
  await page.getByRole('button', { name: 'download' }).click();
  await page.getByRole('button', { name: 'proceed' }).click();
  await open();
  await form.getByLabel('Outlet Name').fill('New name');
  await form.getByLabel('Contact Phone').press('End');
  await form.getByLabel('Contact Phone').pressSequentially('-3a4');
  await form.getByRole('button', { name: 'GPS' }).click();
  await page.getByRole('button', { name: 'Without Map' }).click();
  await form.getByRole('button', { name: 'Take Photo' }).click();
  await save();
  const corrected = {
    s_name: 'New name',
    contact_phone: '+855 1234',
    coord_lat: here.latitude,
    coord_lng: here.longitude,
  };
  const [photo] = await filesOn(page);
  const withPhoto = { url_photo: 'data/', photo_name: photo.replace('data/', '') };
  expect((await queue())['outlet_7']).toMatchObject({ ...corrected, ...withPhoto });
  expect(await stored('data_get_from_server')).toMatchObject({
    data_outlet: { outlet_7: corrected },
  });

  await chooseInMenu(page, 'Download');
  await page.getByRole('button', { name: 'proceed' }).click();
  await expect(page.locator('page-myoutlet')).toHaveCount(1);
  await open();
  await form.getByRole('button', { name: 'GPS' }).click();
  expect(await readAlert(page)).toEqual(['This outlet is have LAT & LONG already.']);
  await form.getByLabel('Contact Name').fill('Sok');
  await save();
  expect((await queue())['outlet_7']).toMatchObject({
    ...corrected,
    ...withPhoto,
    contact_name: 'Sok',
  });

  await open();
  await form.getByRole('button', { name: 'Take Photo' }).click();
  await save();
  const files = await filesOn(page);
  expect(files).toHaveLength(1);
  expect(files).not.toEqual([photo]);
});
