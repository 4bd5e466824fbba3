import { inject, Injectable } from '@angular/core';

import { FileTransfer } from '../../platform/file-transfer';
import { Files, fileMissing } from '../../platform/files';
import type { LoginRecord } from '../../records/login-record';
import { failureOf, type Failure } from '../failure';
import { markup } from '../overlays/markup';
import { Toasts } from '../overlays/toasts';
import { ServerCalls } from '../server/server-calls';
import { isAccepted, type ServerReply } from '../server/server-client';
import { AppState } from '../state/app-state';
import { hasCredentials, login } from '../state/login';
import type { Change } from '../store/change';
import { Store } from '../store/store';
import { MediaFiles } from './media-files';
import { uploadRequest, type FileToSend } from './upload-request';

export interface UnsentFile extends FileToSend {
  /** How the note about a failed upload names the file: "photo(STOCK)". */
  kind: string;
  /** The same in the note about a file that is gone, where it differs. */
  missingKind?: string;
}

/**
 * The photos and voice notes of records that the server has already taken. They stay in one stored list until they
 * have arrived or no longer exist. `RecordQueues` adds them, and each list of waiting records tries them again. Log-out
 * forgets the list, after `sendLast`.
 */
@Injectable({ providedIn: 'root' })
export class UnsentFiles {
  private readonly store = inject(Store);
  private readonly files = inject(Files);
  private readonly media = inject(MediaFiles);
  private readonly transfer = inject(FileTransfer);
  private readonly calls = inject(ServerCalls);
  private readonly toasts = inject(Toasts);
  private running?: Promise<void>;
  private endsWithLine = false;

  /** Remembers files in the same step that takes their record from its queue. */
  add(change: Change, files: readonly UnsentFile[]): void {
    const existing = files.filter(({ folder, name }) => folder && name);
    if (!existing.length) return;
    change.update('dataUnsentFiles', (stored) => [
      ...listOf(stored).filter((file) => !existing.some((newer) => replaces(newer, file))),
      ...existing,
    ]);
  }

  async count(): Promise<number> {
    return (await this.list()).length;
  }

  /** Tries each file once, one after another, also those that join meanwhile. Never fails. */
  send(): Promise<void> {
    this.running ??= this.sendAll()
      // The list cannot be read or written now. It is still there for the next time.
      .catch(() => undefined)
      .finally(() => (this.running = undefined));
    return this.running;
  }

  /**
   * The same while the user waits: the first file that does not get through ends the round, also one that is
   * under way already. On a stalled line each would take a minute.
   */
  async sendLast(): Promise<void> {
    this.endsWithLine = true;
    await this.send();
    this.endsWithLine = false;
  }

  private async sendAll(): Promise<void> {
    const tried = new Set<string>();
    while (await this.calls.isConnected()) {
      const file = (await this.list()).find((waiting) => !tried.has(idOf(waiting)));
      const credentials = hasCredentials() && login();
      if (!file || !credentials) return;
      tried.add(idOf(file));
      const failure = await this.sendOne(file, credentials);
      if (!failure) await this.forget(file);
      else if (failure.status === 0 && this.endsWithLine) return;
    }
  }

  /** No failure: the file has arrived, or is gone and never can. */
  private async sendOne(file: UnsentFile, credentials: LoginRecord): Promise<Failure | undefined> {
    const { folder, name, kind, missingKind = kind } = file;
    try {
      if (await this.files.exists(folder, name)) {
        checkReply(await this.transfer.upload(uploadRequest(AppState, credentials, file)));
      } else {
        this.tell(`File exists ${missingKind}`, fileMissing);
      }
      return undefined;
    } catch (error) {
      const failure = failureOf(error);
      this.tell(`Unable to upload ${kind}`, failure);
      return failure;
    }
  }

  private tell(text: string, failure: Failure): void {
    void this.toasts.show(markup`${text}.<br/>${JSON.stringify(failure)}`, 5000);
  }

  /** The file itself goes as well, unless another record needs it. */
  private async forget(done: UnsentFile): Promise<void> {
    await this.store.update('dataUnsentFiles', (stored) =>
      listOf(stored).filter((file) => idOf(file) !== idOf(done)),
    );
    await this.media.discardWhenWritten([done]);
  }

  private async list(): Promise<UnsentFile[]> {
    return listOf(await this.store.read('dataUnsentFiles'));
  }
}

/** An outlet shows the photo that has come last: an older one that has failed until now must not be that. */
function replaces(newer: UnsentFile, file: UnsentFile): boolean {
  return (
    newer.event === 'upload_photo_outlet_offline' &&
    file.event === newer.event &&
    String(file.fields['place_id']) === String(newer.fields['place_id'])
  );
}

/** Two records may name the same file: it goes to the server for each of them. */
function idOf(file: UnsentFile): string {
  return JSON.stringify(file);
}

function listOf(stored: unknown): UnsentFile[] {
  return (stored as UnsentFile[] | undefined) ?? [];
}

/**
 * A transfer that went through may still not have reached the server: the sign-in page of a public Wi-Fi
 * answers every upload as well. And the server may refuse a file in its answer. One that says nothing of
 * either has taken it.
 */
function checkReply(text: string): void {
  const isPage = text.trimStart().startsWith('<');
  const reply = isPage ? {} : replyOf(text);
  const isRefused = reply.success === undefined ? Boolean(reply['error']) : !isAccepted(reply);
  if (!isPage && !isRefused) return;
  const message = reply.message || 'The server has not taken the file.';
  throw { name: 'Refusal', status: 200, message } satisfies Failure;
}

function replyOf(text: string): ServerReply {
  try {
    return (JSON.parse(text) as ServerReply | null) ?? {};
  } catch {
    return {};
  }
}
