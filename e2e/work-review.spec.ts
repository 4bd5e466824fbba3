/*
 * Plays the review of an outlet through the built app, from check-in to upload, with a pretended
 * phone and a demo merchant. Both tests start from the same two stored outlets, and `change`
 * alters the phone or the server's answers midway. The first follows one review through a restart,
 * a full store, a lost answer and a photo that fails. The second has no position and looks at
 * restoring and discarding. The steps build on each other, so their order matters.
 */
import { expect, test } from '@playwright/test';

import { addMicrophone } from './add-microphone.ts';
import { filesOn } from './files-on.ts';
import { picture } from './picture.ts';
import { readAlert } from './read-alert.ts';
import { tap } from './tap.ts';
import { startApp } from './world.ts';

/**
 * Both names are what the app sends as its operation. They serve as keys of `answers`, and this
 * one is also searched for in the posted body.
 */
const review = 'work_review_place_save_json';
const photo = 'upload_photo_work_review';

const beer = { name: 'Beer', code: 'BEE1' };
/** The last visit at an outlet: only what the outlet has said and what lies on its shelf. */
const toReview = (id: string) => ({
  outletInfo: { pk_i_id: id, s_name: `Shop ${id}`, s_address: 'Street 1', city_id: '1' },
  task_info: { task_id: `8${id}` },
  ...{ list_order: {}, list_survey: {}, list_redemption: {}, list_promotion: {} },
  list_stock: { _1: { ...beer, stock: '4', unit: 'Case', stock_status_name: 'OSA' } },
  list_brands: {},
  list_feedback: { _1: { name: 'Is the owner happy?', code: 'F1', status: 2, description: '' } },
});
/**
 * Two outlets, so that the end can show that only the reviewed one leaves the list and `_20002`
 * stays.
 */
const OutletListToCheckWorkReview = { _20001: toReview('20001'), _20002: toReview('20002') };

test('a review outlives the app, and reaches the server once with all its files', async ({
  context,
}) => {
  const app = await startApp(context, {
    signedIn: 'sup',
    stored: { OutletListToCheckWorkReview },
    pictures: [picture],
    position: { latitude: 11.55, longitude: 104.92 },
  });
  const { page, change, reviews, stored } = app;
  // Locators look their elements up anew at each use, so these still work after `page.reload()`.
  const form = page.locator('page-modalcheckworkreview');
  const slide = (title: string) => form.locator('app-review-slide', { hasText: title });
  const ok = page.locator('app-success-panel').getByRole('button');
  const save = form.getByRole('button', { name: 'save' });
  const home = page.locator('page-welcome-work-review');
  await tap(page, 'work review');
  await home.getByRole('button', { name: 'outlet list' }).click();
  // A review tells where it was made only when the user has let the phone be found.
  await tap(page, 'GPS', 'Shop 20001.*', 'check in');

  // The outlet's survey list is empty, hence the count of 0. With nothing entered yet there is
  // nothing to save either, and the button stays away.
  await expect(slide('Survey')).toContainText('survey: 0');
  await expect(save).toBeHidden();
  await slide('Stock').getByLabel('note').fill('Fill the shelf');
  await save.click();
  // The note alone makes saving possible, but a slide that has a note still needs an answer.
  expect(await readAlert(page, 'OK')).toContain('Invalid Status On Stock');
  // The button is named after the present answer. A tap on "No answer" turns it into "Good", which
  // is looked for after the restart.
  await slide('Stock').getByRole('button', { name: 'No answer' }).click();
  await slide('Stock').getByRole('button', { name: 'Take Photo' }).click();
  await expect(slide('Stock').locator('img[appStoredPhoto]')).toBeVisible();
  await addMicrophone(page);
  await slide('Feedback').getByRole('button', { name: 'Record voice' }).click();
  // Waits until the recording has run for a second before anything else happens to it.
  await expect(page.getByText('00:01')).toBeVisible();
  // An open camera would take the microphone away.
  await expect(slide('Stock').locator('app-photo-box')).toHaveAttribute('inert');
  await slide('Feedback').getByRole('button', { name: 'Stop' }).click();
  // The camera of the next photo needs the memory, and the phone takes it from the app.
  await change({ pictures: [] });
  // The wait has to begin before the tap, otherwise the event could pass unnoticed. It is awaited
  // only afterwards.
  const camera = page.waitForEvent('filechooser');
  await slide('Feedback').getByRole('button', { name: 'Take Photo' }).click();
  await camera;
  // The app ends while the file chooser is still open, so that photo is never delivered.
  await page.reload();

  // No menu is tapped after the restart: the form has to come back by itself, with the answer and
  // the note of before.
  await expect(slide('Stock').getByRole('button', { name: 'Good' })).toBeVisible();
  await expect(slide('Stock').getByLabel('note')).toHaveValue('Fill the shelf');
  await save.click();
  // Feedback has a voice note but no answer yet. That it is refused also shows that the recording
  // was restored.
  expect(await readAlert(page, 'OK')).toEqual([
    'Invalid Status On Feedback',
    'Please select Smile or Sad icon.',
  ]);
  await slide('Feedback').getByRole('button', { name: 'No answer' }).click();
  // A failed save must leave the form open with its contents, since the same button is tapped
  // again once the store can write.
  await change({ storeFails: { write: true } });
  await save.click();
  expect(await readAlert(page)).toEqual(['Unable to save, please check your storage.']);
  await change({ storeFails: {} });
  await save.click();
  await ok.click();
  await expect(form).toHaveCount(0);
  expect(await stored('dataUnfinishedWork')).toEqual({});
  // The unfinished work is gone, but its files now belong to the saved task and must still lie on
  // the phone until they are sent.
  expect(await filesOn(page)).toEqual([
    expect.stringMatching(/^cache\/\d+\.mp3$/),
    expect.stringMatching(/^data\/\d+\.jpg$/),
  ]);

  // The server takes the review, and its answer gets lost.
  await tap(page, 'work review.*', 'saved task.*');
  // Routes of the page come before those of the context, so this handler sees a request first.
  // `fallback` hands all other operations on to the handler of `startApp`.
  await page.route('**/index.php?*', async (route) => {
    if (!route.request().postData()?.includes(review)) return route.fallback();
    // The fetch brings the review to the merchant. Aborting afterwards means that the app never
    // learns of it.
    await route.fetch();
    await route.abort();
  });
  const upload = page.locator('page-task-list-work-review').getByRole('button', { name: 'upload' });
  await upload.click();
  expect((await readAlert(page)).join()).toContain('(0)');
  expect(reviews()).toHaveLength(1);
  // Removes only the routes of the page. The handler of `startApp` belongs to the context and goes
  // on giving `answers`.
  await page.unrouteAll();

  // Without the server's ids its files could not follow.
  await change({ answers: { [review]: { success: true, message: 'Thanks' } } });
  // This answer is given without passing the request on, so the merchant does not see this try.
  await upload.click();
  expect(await readAlert(page)).toEqual(['Please try again']);
  // An undefined entry lets the request through to the demo merchant again.
  await change({ answers: { [review]: undefined } });

  // It gets through, but not its photo.
  await change({ answers: { [photo]: 0 } });
  // The same review now reaches the merchant a second time. The list compared at the end has one
  // entry, so the repeat must not count as another review.
  await upload.click();
  await ok.click();
  await expect(page.getByText('Unable to upload image(Work Review)')).toBeVisible();
  await expect(page.getByText('Saved Tasks: 0')).toBeVisible();
  // The outlet is done as soon as its review is accepted, even though the photo is still waiting.
  expect(Object.keys((await stored('OutletListToCheckWorkReview')) as object)).toEqual(['_20002']);
  // The photo still fails during the restart, so it has to survive in the list of unsent files.
  await page.reload();
  await change({ answers: { [photo]: undefined } });
  await tap(page, 'work review.*', 'saved task.*');
  // Nothing taps "upload" here: what is left is expected to go out without it.
  await expect.poll(() => stored('dataUnsentFiles')).toEqual([]);
  // The task id comes from `toReview`: outlet 20001 gives `8` and `20001`, thus 820001. The
  // latitude is the pretended phone's 11.55, sent as text.
  expect(reviews()).toMatchObject([
    {
      fields: { place_id: '20001', task_id_ref: '820001', coord_lat: '11.55' },
      files: [
        { event: 'upload_voice_record_work_review', fields: { typeAction: '5' } },
        { event: photo, fields: { typeAction: '1' } },
      ],
    },
  ]);
  // Files may leave the phone only after they have been sent.
  await expect.poll(() => filesOn(page)).toEqual([]);
});

test('a review outlives an empty battery, and one that a full phone cannot forget keeps its photo', async ({
  context,
}) => {
  const { page, change, stored } = await startApp(context, {
    signedIn: 'sup',
    stored: { OutletListToCheckWorkReview },
    pictures: [picture],
    position: null,
  });
  const stock = page.locator('app-review-slide').first();
  // Within this test the name stands for the shown image and hides the operation name above.
  const photo = stock.locator('img[appStoredPhoto]');
  await tap(page, 'work review');
  const home = page.locator('page-welcome-work-review');
  await home.getByRole('button', { name: 'outlet list' }).click();
  await page.getByRole('button', { name: 'Shop 20001' }).click();
  await tap(page, 'check in');
  await stock.getByRole('button', { name: 'Take Photo' }).click();
  await expect(photo).toBeVisible();
  await stock.getByLabel('note').fill('Fill the shelf');
  // Typing reaches the store with a delay. Without this wait the restart could come before the
  // note is written.
  await expect
    .poll(async () => JSON.stringify(await stored('dataUnfinishedWork')))
    .toContain('Fill the shelf');
  await page.reload();

  await expect(stock.getByLabel('note')).toHaveValue('Fill the shelf');
  await change({ storeFails: { write: true } });
  await tap(page, 'discard', 'yes');
  const full = page.getByRole('alertdialog').filter({ hasText: 'Unable to save' });
  await full.waitFor();
  // The store still cannot write after the restart, because `startApp` sets up the phone again
  // with the changed parts. The message is therefore expected once more.
  await page.reload();
  await full.getByRole('button').click();
  // An image whose file is missing has a natural width of 0, so 40 proves that the photo can still
  // be read.
  await expect.poll(() => photo.evaluate((img: HTMLImageElement) => img.naturalWidth)).toBe(40);
  await change({ storeFails: {} });
  // Now the discarding can be written down, and only then may the photo go.
  await tap(page, 'discard', 'yes');
  await expect.poll(() => filesOn(page)).toEqual([]);
});
