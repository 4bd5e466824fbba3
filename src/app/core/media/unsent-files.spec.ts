import 'fake-indexeddb/auto';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { FileTransfer } from '../../platform/file-transfer';
import { BrowserFiles, Files } from '../../platform/files';
import type { LoginRecord } from '../../records/login-record';
import { Dialogs } from '../overlays/dialogs';
import { Toasts } from '../overlays/toasts';
import { ServerCalls } from '../server/server-calls';
import { AppState, resetAppState } from '../state/app-state';
import { Store } from '../store/store';
import { UnsentFiles, type UnsentFile } from './unsent-files';
import { uploadRequest, type UploadEvent } from './upload-request';

const signedIn = { account: 'demo', username: 'sok', password: 'p&w' } as LoginRecord;
const accepted = '{"success":true}';

describe('files that are still to be sent', () => {
  const upload = vi.fn();
  const show = vi.fn(async () => {});
  let files: BrowserFiles;
  let store: Store;
  let unsent: UnsentFiles;

  beforeEach(async () => {
    vi.resetAllMocks();
    resetAppState();
    AppState.dataInfo = { data_login: signedIn } as typeof AppState.dataInfo;
    files = new BrowserFiles();
    TestBed.configureTestingModule({
      providers: [
        { provide: Files, useValue: files },
        { provide: FileTransfer, useValue: { upload } },
        { provide: Toasts, useValue: { show } },
        { provide: Dialogs, useValue: { alert: async () => {} } },
        { provide: ServerCalls, useValue: { isConnected: async () => true } },
      ],
    });
    store = TestBed.inject(Store);
    unsent = TestBed.inject(UnsentFiles);
    await store.removeAll(['dataUnsentFiles']);
  });

  async function add(...names: string[]): Promise<void> {
    for (const name of names) await files.write('data/', name, new Blob([name]));
    const added = names.map((name): UnsentFile => {
      const event = 'upload_photo_stock_offline';
      return { event, folder: 'data/', name, fields: { task_id: 7 }, kind: 'photo(STOCK)' };
    });
    await store.saveWork((change) => unsent.add(change, added));
  }

  it('leave the list only when the server has taken them or they are gone', async () => {
    const replies: Record<string, string> = {
      'refused.jpg': '{"success":false}',
      'faulty.jpg': '{"error":"Too large"}',
      'portal.jpg': '<html>',
      'arrived.jpg': accepted,
      'empty.jpg': '',
      'plain.jpg': 'OK',
      'faultless.jpg': '{"error":""}',
    };
    const left = ['late.jpg', 'refused.jpg', 'faulty.jpg', 'portal.jpg'];
    await add('late.jpg', 'gone.jpg', ...Object.keys(replies));
    await files.remove('data/', 'gone.jpg');
    upload.mockImplementation(async ({ file: { name } }) => {
      if (name === 'late.jpg') throw { name: 'TimeoutError', status: 0, message: '' };
      return replies[name];
    });

    await unsent.send();
    const names = ['late.jpg', ...Object.keys(replies)];
    expect(upload.mock.calls.map(([{ file }]) => file.name)).toEqual(names);
    const exist = await Promise.all(names.map((name) => files.exists('data/', name)));
    expect(names.filter((_, index) => exist[index])).toEqual(left);
    expect(await unsent.count()).toBe(left.length);
    expect(show).toHaveBeenCalledTimes(left.length + 1);

    upload.mockResolvedValue(accepted);
    await unsent.send();
    expect(await unsent.count()).toBe(0);
  });

  it('go one at a time, with those that join meanwhile and the password of that moment', async () => {
    await add('1.jpg');
    let answer = (_: string) => {};
    upload.mockImplementation(() => new Promise((resolve) => (answer = resolve)));
    const run = unsent.send();
    await vi.waitFor(() => expect(upload).toHaveBeenCalledTimes(1));
    await add('2.jpg');
    void unsent.send();
    AppState.dataInfo!.data_login = { ...signedIn, password: 'new' };
    answer(accepted);
    await vi.waitFor(() => expect(upload).toHaveBeenCalledTimes(2));
    expect(upload.mock.lastCall?.[0].params).toMatchObject({ password_login: 'new', task_id: 7 });
    answer(accepted);
    await run;
    expect(await unsent.count()).toBe(0);
  });

  it('are tried once more at log-out, also by a round under way, until the line gives out', async () => {
    await add('1.jpg', '2.jpg', '3.jpg');
    let answer = (_: string) => {};
    upload.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)));
    upload.mockRejectedValue({ name: 'TimeoutError', status: 0, message: '' });
    void unsent.send();
    await vi.waitFor(() => expect(upload).toHaveBeenCalledTimes(1));
    const last = unsent.sendLast();
    answer('{"success":false}');
    await last;
    expect(upload).toHaveBeenCalledTimes(2);
    expect(await unsent.count()).toBe(3);

    await unsent.send();
    expect(upload).toHaveBeenCalledTimes(5);
  });

  it('go once for each record that names them, and stay on the phone for the last one', async () => {
    await add('shared.jpg');
    const [file] = (await store.read('dataUnsentFiles')) as UnsentFile[];
    await store.saveWork((change) => unsent.add(change, [{ ...file, fields: { task_id: 8 } }]));
    AppState.checkedTask = { task_9: { image_path: 'data/', image_name: 'shared.jpg' } };
    upload.mockResolvedValue(accepted);
    await unsent.send();
    expect(upload.mock.calls.map(([{ params }]) => params.task_id)).toEqual([7, 8]);
    expect(await unsent.count()).toBe(0);
    expect(await files.exists('data/', 'shared.jpg')).toBe(true);
  });

  it('stay on the phone while it cannot write that the server has their record', async () => {
    await add('1.jpg');
    AppState.checkedTask = { task_1: { image_path: 'data/', image_name: '1.jpg' } };
    store.save('checkedTask');
    await store.read('dataCheckTask');
    globalThis.velmoraWorld = { storeFails: { write: true } };
    await store.saveAccepted((change) => change.remove(['checkedTask', 'task_1']));
    upload.mockResolvedValue(accepted);
    await unsent.send();
    globalThis.velmoraWorld = {};
    expect(await unsent.count()).toBe(0);
    expect(await files.exists('data/', '1.jpg')).toBe(true);
  });

  it('leave the list for a newer photo of the same outlet', async () => {
    const photos = [7, 8, '7'].map((place_id, index): UnsentFile => {
      const event = 'upload_photo_outlet_offline';
      return { event, folder: 'data/', name: `${index}.jpg`, fields: { place_id }, kind: '' };
    });
    for (const photo of photos) await store.saveWork((change) => unsent.add(change, [photo]));
    expect(await store.read('dataUnsentFiles')).toEqual(photos.slice(1));
  });

  it('are stored without credentials', async () => {
    await add('1.jpg');
    expect(JSON.stringify(await store.read('dataUnsentFiles'))).not.toMatch(/sok|p&w/);
  });
});

describe('the request for a file', () => {
  const main = 'https://api.test/index.php?page=api_field&s_version=3&s_token=t&';
  const credentials = 'merchant_code_login=demo&username_login=sok&password_login=';

  it.each<[UploadEvent, string, string]>([
    [
      'upload_photo_stock_offline',
      'action=access&event_post=upload_photo_stock_offline',
      `${credentials}p&w&pro_id=5&task_id=7`,
    ],
    [
      'upload_photo_outlet_offline',
      'action=access&event_post=upload_photo_outlet_offline',
      `${credentials}p&w&pro_id=5&task_id=7&date_time_upload_offline=07-03-2025 10:05:09`,
    ],
    [
      'upload_voice_record_work_review',
      'action=access&pro_id=5&task_id=7',
      `${credentials}p&w&fileName=1.mp3&event_post=upload_voice_record_work_review`,
    ],
    [
      'upload_voice_record_work_with_offline',
      `${credentials}p%26w&action=access&event_post=upload_voice_record_work_with_offline&pro_id=5&task_id=7`,
      'fileName=1.mp3',
    ],
  ])('puts the fields of %s where the server looks for them', (event, query, form) => {
    const file = { event, folder: 'cache/', name: '1.mp3', fields: { pro_id: 5, task_id: 7 } };
    const installation = { domain: 'https://api.test/', api_version: 3, s_token: 't' } as const;
    const now = new Date(2025, 2, 7, 10, 5, 9);
    const { address, params, fileKey } = uploadRequest(installation, signedIn, file, now);
    expect(address).toBe(main + query);
    expect(
      Object.entries(params)
        .map((field) => field.join('='))
        .join('&'),
    ).toBe(form);
    expect(fileKey).toBe('file');
  });
});
