/*
 * Checks that a download is all or nothing: either the new entry and its two files take the place
 * of the old ones, or the old entry and files stay. The transfer and the store are replaced by
 * small fakes that fail on demand, while the files go through the test's file system, so leftovers
 * show up by name.
 */
import { TestBed } from '@angular/core/testing';
import { beforeEach, expect, it } from 'vitest';

import { AppState } from '../core/state/app-state';
import { Change } from '../core/store/change';
import { Store } from '../core/store/store';
import { FileTransfer } from '../platform/file-transfer';
import type { StoredFile } from '../platform/files';
import type { DownloadedVideo } from '../records/training-video';
import { dialogs, files, namesOfFiles, startPhone } from '../testing';
import { VideoDownload } from './video-download';

/**
 * The source and the picture double as the addresses by which a case picks the transfer that
 * fails.
 */
const video = { pk_i_id: '5', s_name: 'Shelves', source: 'film', image_thumbnail: 'picture' };
const old = {
  ...video,
  path_sourece_video: 'data/',
  file_video_name: '1.mp4',
  path_sourece_img: 'data/',
  file_img_name: '1.jpg',
} as DownloadedVideo;

/**
 * A second entry shows whether replacing the first keeps the order of the table.
 */
const other = { pk_i_id: '6', s_name: 'Stock' } as DownloadedVideo;

/**
 * Holds the address whose transfer breaks, or 'store' for a save that fails. Undefined lets
 * everything through.
 */
let failing: string | undefined;

beforeEach(async () => {
  await startPhone();
  failing = undefined;
  const download = async (address: string, { folder, name }: StoredFile) => {
    if (address === failing) throw { name: 'NetworkError', status: 0, message: 'No line.' };
    await files.write(folder, name, new Blob([address]));
  };
  // The change is made first and then undone, so a failing save also proves that the entry can be
  // put back.
  const saveWork = async (make: (change: Change) => void) => {
    const change = new Change(AppState);
    make(change);
    if (failing === 'store') change.undo();
    return failing !== 'store';
  };
  TestBed.overrideProvider(FileTransfer, { useValue: { download } });
  TestBed.overrideProvider(Store, { useValue: { read: async () => undefined, saveWork } });
  for (const name of ['1.mp4', '1.jpg']) await files.write('data/', name, new Blob(['old']));
  AppState.dataInfo = { videos_list: { _5: old, _6: other } };
});

it('replaces an earlier download in its place, and its files go', async () => {
  expect(await TestBed.inject(VideoDownload).download(video)).toBe(true);
  const videos = AppState.dataInfo!.videos_list!;
  const entry = videos['_5'];
  // The key `_5` comes first still: it was overwritten, not removed and added at the end.
  expect(Object.keys(videos)).toEqual(['_5', '_6']);
  expect(entry.local_source).toMatch(/^data\/\d+\.mp4$/);
  // Only the new pair is left; 1.mp4 and 1.jpg have gone.
  expect(await namesOfFiles()).toEqual([entry.file_img_name, entry.file_video_name]);
});

it.each([
  ['film', video, 'Unable to download this video(No line.)'],
  ['picture', video, 'Unable to download image thum.(No line.)'],
  [undefined, { ...video, image_thumbnail: '' }, 'Unable to download image thum.(image_thumbnail)'],
  ['store', video, undefined],
])('leaves no file, and the earlier one, when it fails: %s', async (part, wanted, message) => {
  // In the third case nothing is set to fail: the empty picture address alone has to stop the
  // download.
  failing = part;
  expect(await TestBed.inject(VideoDownload).download(wanted)).toBe(false);
  // The very same object is expected, not an equal copy.
  expect(AppState.dataInfo?.videos_list?.['_5']).toBe(old);
  expect(await namesOfFiles()).toEqual(['1.jpg', '1.mp4']);
  const told = dialogs.alert.mock.calls.map(([text]) => (text as { html: string }).html);
  // For a failing save the download itself raises no alert.
  expect(told).toEqual(message ? [message] : []);
});
