import { inject, Injectable } from '@angular/core';
import { Files, type StoredFile } from './files';
import { onPhone } from './on-phone';
import { phoneServer } from './phone-server';
import { reporting } from './plain-failure';

export interface Upload {
  address: string;
  file: StoredFile;
  /** The name of the form part that carries the file. */
  fileKey: string;
  /** The other form fields, sent before the file and in this order. */
  params: Record<string, string | number>;
}

/** Bytes moved so far and in all; the total is 0 while nobody knows it. */
export type TransferProgress = (moved: number, total: number) => void;

/**
 * Fails with the name "TimeoutError" when no byte has moved for a minute: a large file on a weak
 * line may take as long as it needs. "QuotaExceededError" says that the phone's storage is full.
 */
@Injectable({
  providedIn: 'root',
  useFactory: () =>
    onPhone ? new PhoneFileTransfer(inject(Files)) : new BrowserFileTransfer(inject(Files)),
})
export abstract class FileTransfer {
  /** Resolves with the text of the server's reply. */
  abstract upload(upload: Upload, progress?: TransferProgress): Promise<string>;
  /** The file appears only when all of it has arrived. */
  abstract download(address: string, to: StoredFile, progress?: TransferProgress): Promise<void>;
}

const longestSilence = 60_000;

export class PhoneFileTransfer extends FileTransfer {
  private count = 0;

  constructor(private readonly files: Files) {
    super();
  }

  upload({ address, file, fileKey, params }: Upload, progress?: TransferProgress): Promise<string> {
    return this.run(progress, async (id) => {
      const { text } = await phoneServer.upload({
        id,
        address,
        path: this.files.path(file.folder, file.name),
        fileKey,
        fileName: file.name,
        fields: Object.entries(params).map(([name, value]) => [name, String(value)]),
        silence: longestSilence,
      });
      return text;
    });
  }

  download(address: string, to: StoredFile, progress?: TransferProgress): Promise<void> {
    return this.run(progress, (id) => {
      const path = this.files.path(to.folder, to.name);
      return phoneServer.download({ id, address, path, silence: longestSilence });
    });
  }

  private run<T>(
    progress: TransferProgress | undefined,
    transfer: (id: string) => Promise<T>,
  ): Promise<T> {
    return reporting(async () => {
      const id = String(++this.count);
      const listener =
        progress &&
        (await phoneServer.addListener('progress', (event) => {
          if (event.id === id) progress(event.moved, event.total);
        }));
      try {
        return await transfer(id);
      } finally {
        await listener?.remove();
      }
    });
  }
}

export class BrowserFileTransfer extends FileTransfer {
  constructor(private readonly files: Files) {
    super();
  }

  upload({ address, file, fileKey, params }: Upload, progress?: TransferProgress): Promise<string> {
    return reporting(async () => {
      const form = new FormData();
      for (const [name, value] of Object.entries(params)) form.append(name, String(value));
      // The server gets the same declared kind for every file, photos and recordings alike.
      const content = await this.files.read(file.folder, file.name);
      form.append(fileKey, new Blob([content], { type: 'multipart/form-data' }), file.name);
      const request = new XMLHttpRequest();
      request.open('POST', address);
      request.responseType = 'text';
      await finished(request, request.upload, form, progress);
      return request.responseText;
    });
  }

  download(address: string, to: StoredFile, progress?: TransferProgress): Promise<void> {
    return reporting(async () => {
      const request = new XMLHttpRequest();
      request.open('GET', address);
      request.responseType = 'blob';
      await finished(request, request, null, progress);
      await this.files.write(to.folder, to.name, request.response as Blob);
    });
  }
}

function finished(
  request: XMLHttpRequest,
  moving: XMLHttpRequestEventTarget,
  body: FormData | null,
  progress: TransferProgress | undefined,
): Promise<void> {
  return new Promise((resolve, reject) => {
    const fail = (name: string, message: string) =>
      reject({ name, status: request.status, message });
    let silence: ReturnType<typeof setTimeout>;
    const wait = () => {
      clearTimeout(silence);
      silence = setTimeout(() => {
        reject({ name: 'TimeoutError', status: 0, message: 'No byte has moved for a minute.' });
        request.abort();
      }, longestSilence);
    };
    moving.addEventListener('progress', (event) => {
      const { loaded, lengthComputable, total } = event as ProgressEvent;
      progress?.(loaded, lengthComputable ? total : 0);
    });
    request.upload.addEventListener('progress', wait);
    request.addEventListener('progress', wait);
    request.addEventListener('loadend', () => clearTimeout(silence));
    request.addEventListener('error', () => fail('NetworkError', 'The server was not reached.'));
    request.addEventListener('load', () => {
      if (request.status >= 200 && request.status < 300) resolve();
      else fail('HttpError', `The server answered with ${request.status}.`);
    });
    wait();
    request.send(body);
  });
}
