/*
 * Rates a colleague's visit from its scanned code, and checks what the merchant receives after
 * refusals, a full store, a restart and a lost answer. The rating goes first and its voice note
 * follows, since the note needs the id that the server gives the rating. A shorter test covers the
 * count of saved reviews and the switch to individual work.
 */
import { expect, test } from '@playwright/test';

import { addMicrophone } from './add-microphone.ts';
import { readAlert } from './read-alert.ts';
import { button, tap } from './tap.ts';
import { startApp } from './world.ts';

/**
 * The spelling has to stay as it is: `answers` finds an operation by its exact name.
 */
const upload = 'work_with_palce_save_json_offline';
const uploadVoice = 'upload_voice_record_work_with_offline';

/** The code that the phone of "rep" has shown after a visit. */
const stamp = '2701010930151234';
/**
 * The transaction code expected at the end is joined from parts of this one: `401`, `20001` and
 * the stamp.
 */
const code = `100,101,201,401,20001,${stamp},Chan Mart, Phnom Penh`;

test('a visit is rated from its code and reaches the server once, with its voice note', async ({
  context,
}) => {
  // Each scan takes the next code: an empty one, one with 202 in place of 201, one without its
  // stamp, and the right one. The first two are refused for the rep's id, the third for the code
  // itself.
  const app = await startApp(context, {
    signedIn: 'sup',
    position: null,
    scans: ['', code.replace('201', '202'), code.replace(stamp, ''), code],
  });
  const { page, ratings, stored, change } = app;
  await tap(page, 'work with');
  await expect.poll(() => stored('is_optionworkwith')).toBe(1);
  for (const refusal of [
    'Invalid your Sale Rep Id.',
    'Invalid your Sale Rep Id.',
    'Invalid QR Code',
  ]) {
    await tap(page, 'scan qr code');
    expect(await readAlert(page)).toEqual([refusal]);
  }
  await tap(page, 'scan qr code');
  await expect(page.getByRole('heading', { name: 'Chan Mart' })).toBeVisible();

  // A note without a face is no rating.
  const noFace = ['Invalid Status', 'Please select Smile or Sad icon.'];
  await expect(button(page, 'save')).toBeHidden();
  await page.getByLabel('note').fill('Late');
  await tap(page, 'save');
  expect(await readAlert(page, 'OK')).toEqual(noFace);
  // With the note emptied, the recording is the only content, so the second refusal is about the
  // voice note alone.
  await page.getByLabel('note').fill('');
  await addMicrophone(page);
  await tap(page, 'record voice');
  await expect(page.getByText('00:01')).toBeVisible();
  await tap(page, 'stop');
  await tap(page, 'save');
  expect(await readAlert(page, 'OK')).toEqual(noFace);
  // The button is named after the present answer, so two taps go from "No answer" to "Good" and
  // one further. That answer arrives as `rate_id` 2.
  await tap(page, 'no answer');
  await tap(page, 'good');
  // Characters that mean something in markup must reach the merchant unchanged, as the comparison
  // at the end shows.
  await page.getByLabel('note').fill('Late & <tired>');

  // The phone finds no position, and has no space for the rating at first.
  await change({ storeFails: { write: true } });
  await tap(page, 'save');
  // Without a position, saving takes this second tap. It is needed again after the failed try.
  await tap(page, 'abuse to save');
  const full = page.getByRole('alertdialog').filter({ hasText: 'Unable to save' });
  await full.getByRole('button').click();
  await expect(full).toBeHidden();
  await change({ storeFails: {} });
  await tap(page, 'save');
  await tap(page, 'abuse to save');
  await expect(page.getByText('SAVED WORK WITH')).toBeVisible();

  // The app ends before the panel is closed. Then the answer to the upload is lost.
  await page.reload();
  // The number in the name is the count of saved ratings, so the rating has outlived the restart.
  await tap(page, 'work with 1');
  await tap(page, 'saved task 1');
  // Lets the merchant take the rating but cuts off its answer. Other operations fall through to
  // the handler of `startApp`.
  await page.route('**/index.php?*', async (route) => {
    if (!route.request().postData()?.includes(upload)) return route.fallback();
    await route.fetch();
    await route.abort();
  });
  await tap(page, 'upload');
  expect((await readAlert(page)).at(-1)).toBe('(0)');
  await page.unrouteAll();
  // Without its id the voice note could not follow.
  await change({ answers: { [upload]: { success: true } } });
  // Success without an id is treated as a failure, so the rating stays saved and can be sent
  // again.
  await tap(page, 'upload');
  expect(await readAlert(page)).toEqual(['Unable to upload']);
  await change({ answers: { [upload]: undefined } });

  // The rating gets through, but not its voice note.
  await change({ answers: { [uploadVoice]: 0 } });
  await tap(page, 'upload');
  await tap(page, 'ok');
  await expect(page.getByText('Unable to upload audio(WORK WITH)')).toBeVisible();
  // The rating is no longer kept for upload, while its voice note waits among the unsent files.
  expect(await stored('datacheckedTaskWorkWith')).toEqual({});
  await change({ answers: { [uploadVoice]: undefined } });
  await tap(page, 'return');
  await tap(page, 'saved task');
  await expect.poll(() => stored('dataUnsentFiles')).toEqual([]);

  // The merchant got this rating twice, once with its answer lost. The exact comparison with one
  // entry shows that it was booked once. The missing position arrives as empty text.
  expect(ratings()).toEqual([
    {
      task_id: expect.any(String),
      username: 'sup',
      fields: expect.objectContaining({
        place_id: '20001',
        code_transaction: `40120001${stamp}`,
        rate_id: '2',
        description: 'Late & <tired>',
        coord_lat: '',
      }),
      files: [expect.objectContaining({ event: uploadVoice })],
    },
  ]);
});

test('the home of a work review shows what is saved, until individual work ends the review', async ({
  context,
}) => {
  const { page, stored } = await startApp(context, {
    signedIn: 'region',
    position: { latitude: 11.55, longitude: 104.92 },
    stored: { datacheckedTaskWorkReview: { task_1: {}, task_2: {} } },
  });
  await tap(page, 'work review 2');
  // Rating a visit stores 1 under this key, as the test above shows, and a review stores 2.
  await expect.poll(() => stored('is_optionworkwith')).toBe(2);
  await expect(page.getByRole('button', { name: 'saved task 2' })).toBeVisible();
  await tap(page, 'outlet list');
  await tap(page, 'return');
  await expect(page.getByRole('button', { name: 'saved task 2' })).toBeVisible();
  await tap(page, 'work individual');
  await expect(page.getByRole('button', { name: 'route plan' })).toBeVisible();
});
