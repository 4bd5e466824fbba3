import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { BrowserFileTransfer } from './file-transfer';
import type { Files } from './files';

/** A line whose every step the test decides. */
class Line extends EventTarget {
  static last: Line;
  upload = new EventTarget();
  status = 0;
  responseText = '';
  aborted = false;
  body?: FormData;
  open = vi.fn();

  send(body: FormData): void {
    this.body = body;
    Line.last = this;
  }

  abort(): void {
    this.aborted = true;
  }

  answer(status: number, text: string): void {
    this.status = status;
    this.responseText = text;
    this.dispatchEvent(new Event('load'));
    this.dispatchEvent(new Event('loadend'));
  }
}

const files = { read: async () => new Blob(['photo']) } as unknown as Files;
const upload = {
  address: 'https://api.test/?token=secret',
  file: { folder: 'data/', name: '7.jpg' },
  fileKey: 'file',
  params: { username_login: 'sok', password_login: 'pw', task_id: 9 },
};

describe('an upload from the browser', () => {
  let reply: Promise<unknown>;

  beforeEach(async () => {
    vi.useFakeTimers();
    vi.stubGlobal('XMLHttpRequest', Line);
    reply = new BrowserFileTransfer(files).upload(upload).catch((failure: unknown) => failure);
    await vi.advanceTimersByTimeAsync(0);
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  it('sends the fields in their order, the file last, and gives the reply', async () => {
    const parts = [...(Line.last.body ?? [])];
    expect(parts.map(([name]) => name)).toEqual([
      'username_login',
      'password_login',
      'task_id',
      'file',
    ]);
    expect(parts[3]?.[1]).toMatchObject({ name: '7.jpg', type: 'multipart/form-data', size: 5 });
    Line.last.answer(200, '{"success":1}');
    expect(await reply).toBe('{"success":1}');
  });

  it('lasts as long as bytes move, and a minute longer', async () => {
    for (let minute = 0; minute < 3; minute++) {
      await vi.advanceTimersByTimeAsync(59_000);
      Line.last.upload.dispatchEvent(new Event('progress'));
    }
    await vi.advanceTimersByTimeAsync(59_000);
    expect(Line.last.aborted).toBe(false);
    await vi.advanceTimersByTimeAsync(1000);
    expect(Line.last.aborted).toBe(true);
    expect(await reply).toMatchObject({ name: 'TimeoutError', status: 0 });
  });

  it('fails with the status, but neither address nor body', async () => {
    Line.last.answer(500, 'Error near password=pw');
    const failure = await reply;
    expect(failure).toMatchObject({ name: 'HttpError', status: 500 });
    expect(JSON.stringify(failure)).not.toMatch(/api\.test|secret|pw/);
  });
});
