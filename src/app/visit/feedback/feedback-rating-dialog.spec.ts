/*
 * Checks the dialog that answers one feedback question with a face, a note, a photo and a voice
 * note. What counts is the state left behind: the entry in AppState.feedback_list and the files
 * that remain. Done writes the entry or removes it, and close drops the changes apart from a
 * deleted voice note. The file names are polled, because removal may still be going on after the
 * dialog has closed.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { AppState } from '../../core/state/app-state';
import type { FeedbackEntry } from '../../records/visit';
import { dialogs, files, namesOfFiles, navigation, open, startPhone } from '../../testing';
import { FeedbackRatingDialog } from './feedback-rating-dialog';

beforeEach(startPhone);
afterEach(() => vi.unstubAllGlobals());

const question = { id: '4', name: 'Is the owner happy?', code: 'SRV' };

async function ask() {
  const dialog = await open(FeedbackRatingDialog, { feedback_info: question });
  const face = () => dialog.page.querySelector('app-rating-face svg')!.getAttribute('aria-label')!;
  return {
    ...dialog,
    face,
    async tapFace(times = 1) {
      // The label changes with the face, so it is read again before each tap.
      for (let tap = 0; tap < times; tap++) await dialog.tap(face());
    },
    write(note: string) {
      const field = dialog.page.querySelector('textarea')!;
      field.value = note;
      // Setting the value by script fires no event, so the dialog would not notice the note.
      field.dispatchEvent(new Event('input'));
    },
  };
}

/** An answer of the visit with its files. */
async function answered(status: FeedbackEntry['status'] = 2): Promise<FeedbackEntry> {
  await files.write('data/', 'shelf.jpg', new Blob(['x']));
  await files.write('cache/', 'owner.mp3', new Blob(['x']));
  const entry: FeedbackEntry = {
    ...question,
    status,
    note: 'Late again',
    image_name: 'shelf.jpg',
    image_path: 'data/',
    path_voice: 'cache/',
    file_name_voice: 'owner.mp3',
    duration_voice: 12,
  };
  // A copy goes into the visit, so that the returned entry still tells the state before if the
  // dialog changes the stored one.
  AppState.feedback_list = { _4: { ...entry } };
  return entry;
}

// Taps go round from No answer to Good, Bad and back. Status 3 also shows No answer but is a state
// of its own: its first tap leads to the plain No answer, and Good needs a second.
it.each<[FeedbackEntry['status'] | undefined, string[]]>([
  [undefined, ['No answer', 'Good', 'Bad', 'No answer', 'Good']],
  [2, ['Bad', 'No answer', 'Good', 'Bad', 'No answer']],
  [3, ['No answer', 'No answer', 'Good', 'Bad', 'No answer']],
])('with the status %s, taps on the face show %j', async (status, faces) => {
  if (status) await answered(status);
  const dialog = await ask();
  const shown = [dialog.face()];
  for (let tap = 1; tap < faces.length; tap++) {
    await dialog.tapFace();
    shown.push(dialog.face());
  }
  expect(shown).toEqual(faces);
});

describe('an answer', () => {
  it('joins the visit once with what was noted, and only its last photo stays', async () => {
    const dialog = await ask();
    await dialog.tapFace();
    dialog.write(' Happy ');
    await dialog.photograph();
    const [first] = await namesOfFiles();
    await dialog.tap('Take Photo');
    // A replaced photo that was taken in this dialog goes at once, before Done.
    await vi.waitFor(async () => expect(await namesOfFiles()).not.toContain(first));
    // Done is pressed twice at the same time and may close the dialog just once.
    await Promise.all([dialog.end('done'), dialog.tap('done')]);
    expect(navigation.close).toHaveBeenCalledExactlyOnceWith('FeedbackRatingDialog');
    expect(AppState.feedback_list).toEqual({
      _4: {
        ...question,
        status: 1,
        note: ' Happy ',
        image_name: expect.stringMatching(/^\d+\.jpg$/),
        image_path: 'data/',
        path_voice: '',
        file_name_voice: '',
        duration_voice: 0,
      },
    });
    const { image_name } = AppState.feedback_list['_4']!;
    await vi.waitFor(async () => expect(await namesOfFiles()).toEqual([image_name]));
  });

  it('keeps its voice note when another photo takes the place of the first', async () => {
    const before = await answered();
    const dialog = await ask();
    await dialog.tap('Take Photo');
    // These are the old photo, the voice note and the new photo. The visit's photo has to stay
    // until Done, since closing would still need it.
    await vi.waitFor(async () => expect(await namesOfFiles()).toHaveLength(3));
    await dialog.end('done');
    const { image_name } = AppState.feedback_list['_4']!;
    expect(AppState.feedback_list).toEqual({ _4: { ...before, image_name } });
    await vi.waitFor(async () => expect(await namesOfFiles()).toEqual([image_name, 'owner.mp3']));
  });

  it('names the photo of the camera when the phone has no space for a copy', async () => {
    // Without a copy in data/ the entry has to name the camera's file in cache/, or the photo
    // would be lost to the visit.
    vi.spyOn(files, 'copy').mockRejectedValue({ name: 'Full', status: 0, message: '' });
    const dialog = await ask();
    await dialog.tapFace();
    await dialog.photograph();
    await dialog.end('done');
    const [image_name] = await namesOfFiles();
    expect(AppState.feedback_list).toMatchObject({ _4: { image_name, image_path: 'cache/' } });
    expect(dialogs.alert).toHaveBeenCalledOnce();
  });

  it('stays as it was when the dialog is closed', async () => {
    const before = await answered();
    const dialog = await ask();
    // From Bad, two taps lead by No answer to Good, so face, note and photo all differ from the
    // stored answer.
    await dialog.tapFace(2);
    dialog.write('');
    await dialog.tap('Take Photo');
    await vi.waitFor(async () => expect(await namesOfFiles()).toHaveLength(3));
    await dialog.end('close');
    expect(AppState.feedback_list).toEqual({ _4: before });
    await vi.waitFor(async () => expect(await namesOfFiles()).toEqual(['owner.mp3', 'shelf.jpg']));
  });

  it('has lost a deleted voice note also when the dialog is closed', async () => {
    const before = await answered();
    const dialog = await ask();
    await dialog.tap('Delete');
    // Deleting takes effect at once, so the visit's entry has to lose the voice note too;
    // otherwise it would name a file that is gone.
    await vi.waitUntil(() => dialog.has('Record voice'));
    await dialog.end('close');
    const voice = { path_voice: '', file_name_voice: '', duration_voice: 0 };
    expect(AppState.feedback_list).toEqual({ _4: { ...before, ...voice } });
    await vi.waitFor(async () => expect(await namesOfFiles()).toEqual(['shelf.jpg']));
  });

  it('leaves the visit without a face, with its files but for those that a saved visit names', async () => {
    // The saved visit names the photo but no voice note. When the tap from Bad to No answer
    // removes the entry, only owner.mp3 may go with it.
    const saved = { ...(await answered()), path_voice: '', file_name_voice: '' };
    AppState.checkedTask = { task_1: { feedback: { _4: saved } } };
    const dialog = await ask();
    await dialog.tapFace();
    await dialog.end('done');
    expect(AppState.feedback_list).toEqual({});
    await vi.waitFor(async () => expect(await namesOfFiles()).toEqual(['shelf.jpg']));
  });
});
