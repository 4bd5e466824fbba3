/*
 * Runs `PhotoCapture` and `MediaFiles` together on `BrowserFiles`, so that the tests can look at
 * which files really exist after a photo is taken, kept or discarded. Camera, dialogs and store
 * are replaced. A file survives a discard when `AppState` or the answer of `readUnsent` names it,
 * and the tests set these two before or even during the deletion. Both are set back before each
 * test.
 */
import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import type { FeedbackEntry } from '../../records/visit';
import { Camera } from '../../platform/camera';
import { BrowserFiles, Files, type StoredFile } from '../../platform/files';
import { Dialogs } from '../overlays/dialogs';
import { AppState, resetAppState } from '../state/app-state';
import { Store } from '../store/store';
import { MediaFiles } from './media-files';
import { PhotoCapture } from './photo-capture';

const alert = vi.fn(async () => {});
const takePicture = vi.fn();
let files: BrowserFiles;
let photos: PhotoCapture;
let media: MediaFiles;
/**
 * It is called at the moment the store is read, so a test can change the state or fail in the
 * middle of a discard.
 */
let readUnsent: () => unknown;

beforeEach(() => {
  // The state is shared by the tests: a record left in it would keep later files from being
  // deleted.
  resetAppState();
  vi.clearAllMocks();
  readUnsent = () => undefined;
  files = new BrowserFiles();
  TestBed.configureTestingModule({
    providers: [
      { provide: Files, useValue: files },
      { provide: Camera, useValue: { takePicture } },
      { provide: Dialogs, useValue: { alert } },
      { provide: Store, useValue: { read: async () => readUnsent() } },
    ],
  });
  photos = TestBed.inject(PhotoCapture);
  media = TestBed.inject(MediaFiles);
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

async function file(name: string, folder = files.cacheFolder): Promise<StoredFile> {
  // The content is the file's own name, by which a copy under a new name can be traced to its
  // source.
  await files.write(folder, name, new Blob([name]));
  return { folder, name };
}

const exists = ({ folder, name }: StoredFile) => files.exists(folder, name);

describe('taking a photo', () => {
  it('tells in the words of the caller that there is none', async () => {
    takePicture.mockRejectedValue({ message: 'No camera' });
    expect(await photos.takePhoto(({ message }) => `Sorry: ${message}`)).toBeUndefined();
    expect(alert).toHaveBeenLastCalledWith('Sorry: No camera');
    // The count stays at 1 from the call before, as an empty text opens no dialog.
    await photos.takePhoto(() => '');
    expect(alert).toHaveBeenCalledTimes(1);
  });

  it('opens the camera once for two quick taps', async () => {
    takePicture.mockResolvedValue({ folder: 'cache/', name: '1.jpg' });
    // The second call gets undefined from `Busy` and no failure, so it ends without an alert.
    const taken = await Promise.all([photos.takePhoto(), photos.takePhoto()]);
    expect(taken).toEqual([{ folder: 'cache/', name: '1.jpg' }, undefined]);
  });
});

describe('keeping photos', () => {
  it('gives the photos of one millisecond names of their own', async () => {
    // Only the date stands still. Timers go on, which `waitFor` needs for its repeated tries.
    vi.useFakeTimers({ toFake: ['Date'], now: 1741305909123 });
    const taken = await Promise.all(['1.jpg', '2.jpg', '3.jpg'].map((name) => file(name)));
    const kept = await Promise.all(taken.map((photo) => photos.keepPhoto(photo)));

    expect(new Set(kept.map(({ name }) => name)).size).toBe(3);
    const contents = kept.map(async ({ folder, name }) => {
      expect([folder, name]).toEqual(['data/', expect.stringMatching(/^\d+\.jpg$/)]);
      return new TextDecoder().decode(await (await files.read(folder, name)).arrayBuffer());
    });
    expect(await Promise.all(contents)).toEqual(['1.jpg', '2.jpg', '3.jpg']);
    // `keepPhoto` does not wait for the deletion of the camera's file, so this has to be polled.
    await vi.waitFor(async () => expect(await exists(taken[0])).toBe(false));
  });

  it('gives a form that could not be stored the same photo again', async () => {
    const taken = await file('9.jpg');
    const kept = await photos.keepPhoto(taken);
    await vi.waitFor(async () => expect(await exists(taken)).toBe(false));
    // The camera's file is gone by now, so a second copy would fail. The answer comes from what
    // `PhotoCapture` remembers under the name `9.jpg`.
    expect(await photos.keepPhoto(taken)).toEqual(kept);
    expect(await exists(kept)).toBe(true);
    expect(alert).not.toHaveBeenCalled();
  });

  it('keeps the camera file when it cannot be copied', async () => {
    const taken = await file('4.jpg');
    vi.spyOn(files, 'copy').mockRejectedValue({ name: 'Full', status: 0, message: '<b>' });
    expect(await photos.keepPhoto(taken)).toEqual(taken);
    expect(await exists(taken)).toBe(true);
    // The reason is the failure as JSON, escaped by `markup`: the quotes become `&quot;` and `<b>`
    // becomes `&lt;b&gt;`.
    const html =
      'Unable to copy file, please check your storage.' +
      '{&quot;name&quot;:&quot;Full&quot;,&quot;status&quot;:0,&quot;message&quot;:&quot;&lt;b&gt;&quot;}';
    expect(alert).toHaveBeenCalledExactlyOnceWith({ html }, { button: 'OK' });
    // The first alert has ended by now. While one is open, `warn` shows no other.
    await photos.keepPhoto(taken, 'Not copied.');
    expect(alert).toHaveBeenLastCalledWith({ html: expect.stringMatching(/^Not copied.<br\/>{/) });
  });
});

describe('letting files go', () => {
  it('waits until no stored record names them', async () => {
    const [old, kept, voice] = await Promise.all([
      file('5.jpg', files.dataFolder),
      file('6.jpg', files.dataFolder),
      file('7.mp3'),
    ]);
    const photo = ({ folder, name }: StoredFile) => ({ image_path: folder, image_name: name });
    const stored = {
      feedback: { _1: { ...photo(old), path_voice: voice.folder, file_name_voice: voice.name } },
      objectImageShopSign: { path: kept.folder, fileName: kept.name },
    };
    AppState.checkedTask = { task_1: stored };
    await media.discard(old);
    expect(await exists(old)).toBe(true);

    // The entry is changed first and its old content passed afterwards. `6.jpg` stays because
    // `objectImageShopSign` still names it, while nothing names `5.jpg` and `7.mp3` any more.
    AppState.checkedTask = { task_1: { ...stored, feedback: {} } };
    await media.discardFilesOf(stored);
    expect(await Promise.all([old, kept, voice].map(exists))).toEqual([false, true, false]);
  });

  // Each function gives one reason to keep the photo. Those that set `readUnsent` take effect only
  // inside `discard`, between its two looks at the state.
  const inUse: [string, (photo: StoredFile) => void][] = [
    [
      'a visit in progress names it',
      ({ folder, name }) =>
        (AppState.feedback_list = {
          _1: { image_path: folder, image_name: name } as FeedbackEntry,
        }),
    ],
    ['it is still to be sent', (photo) => (readUnsent = () => [photo])],
    [
      'it passes from its record to the files to be sent',
      (photo) => {
        // The first look at the state finds the name here, and `discard` ends before it reads the
        // store. With the store read first, the record would be gone by the time the state is
        // searched, and the photo would be deleted.
        AppState.checkedTask = { task_1: { photo } };
        readUnsent = () => void (AppState.checkedTask = {});
      },
    ],
    [
      'its record comes back because its removal could not be stored',
      (photo) => (readUnsent = () => void (AppState.checkedTask = { task_1: { photo } })),
    ],
    [
      'the files to be sent cannot be read',
      () => {
        // The error rejects the read, and `discard` returns before it removes anything.
        readUnsent = () => {
          throw new Error();
        };
      },
    ],
  ];

  it.each(inUse)('leaves a photo while %s', async (_, use) => {
    const photo = await file('8.jpg', files.dataFolder);
    use(photo);
    await media.discard(photo);
    expect(await exists(photo)).toBe(true);
  });
});
