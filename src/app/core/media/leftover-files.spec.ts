import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { BrowserFiles, Files } from '../../platform/files';
import type { DownloadedVideo } from '../../records/training-video';
import type { FeedbackEntry } from '../../records/visit';
import { Dialogs } from '../overlays/dialogs';
import { AppState, resetAppState } from '../state/app-state';
import { leaveUnread } from '../store/pieces';
import { Store } from '../store/store';
import { LeftoverFiles } from './leftover-files';

const needed = {
  'data/12.jpg': 'the logo',
  'data/20.mp4': 'a training video',
  'data/20.jpg': 'its picture',
  'data/30.jpg': 'a photo of a saved visit',
  'data/31.jpg': 'a photo of a visit in progress',
  'data/32.jpg': 'a photo that is still to be sent',
  'data/33.jpg': 'a photo of a payment that only the store knows, before a sign-in',
  'data/34.mp4.part': 'a download that is under way',
  'cache/35.jpg': 'a photo of this start',
  'work/dataCheckTask.json': 'the copy of the work',
};
const leftOver = {
  'data/40.jpg': 'a photo whose form was never saved',
  'cache/41.jpg': 'a camera picture',
  'cache/42.mp3': 'a recording',
  'data/43.mp4.part': 'a download that was cut off',
};

describe('files that belong to nothing', () => {
  let files: BrowserFiles;
  let store: Store;
  let leftovers: LeftoverFiles;

  const write = (path: string, to: Files) => {
    const [folder, name] = path.split('/');
    return to.write(`${folder}/`, name, new Blob([path]));
  };
  const left = async () => {
    const paths = Object.keys({ ...needed, ...leftOver });
    const exist = await Promise.all(
      paths.map((path) => {
        const [folder, name] = path.split('/');
        return new BrowserFiles().exists(`${folder}/`, name);
      }),
    );
    return paths.filter((_, index) => exist[index]);
  };

  beforeEach(async () => {
    resetAppState();
    const before = new BrowserFiles();
    for (const path of Object.keys({ ...needed, ...leftOver })) await write(path, before);

    files = new BrowserFiles();
    TestBed.configureTestingModule({
      providers: [
        { provide: Files, useValue: files },
        { provide: Dialogs, useValue: {} },
      ],
    });
    store = TestBed.inject(Store);
    leftovers = TestBed.inject(LeftoverFiles);
    await write('cache/35.jpg', files);
    files.path('data/', '34.mp4');

    AppState.dataReceivedPayment = { payment_1: { photo: '33.jpg' } };
    store.save('dataReceivedPayment');
    AppState.dataReceivedPayment = {};
    store.write('dataUnsentFiles', [{ folder: 'data/', name: '32.jpg' }]);
    AppState.checkedTask = { task_1: { image_path: 'data/', image_name: '30.jpg' } };
    const answer = { image_path: 'data/', image_name: '31.jpg' } as FeedbackEntry;
    AppState.feedback_list = { _1: answer };
    const video = { file_video_name: '20.mp4', file_img_name: '20.jpg' } as DownloadedVideo;
    AppState.dataInfo = { merchant_info: { pk_i_id: '12' }, videos_list: { _1: video } };
  });

  it('go after a start, and no others', async () => {
    await leftovers.remove();
    expect(await left()).toEqual(Object.keys(needed));
  });

  it.each<[string, () => void]>([
    ['the files cannot be listed', () => vi.spyOn(files, 'untouched').mockRejectedValue({})],
    ['the store does not answer', () => (globalThis.velmoraWorld = { storeFails: { read: true } })],
    ['a queue is still being read', () => leaveUnread(AppState, 'checkedTask')],
  ])('stay when %s', async (_, fail) => {
    const before = await left();
    fail();
    await leftovers.remove();
    globalThis.velmoraWorld = {};
    expect(await left()).toEqual(before);
  });
});
