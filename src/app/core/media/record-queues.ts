import { inject, Injectable } from '@angular/core';

import type { SavedRecord } from '../../records/keyed';
import { ServerCalls, type ServerCall } from '../server/server-calls';
import type { ServerReply } from '../server/server-client';
import { AppState } from '../state/app-state';
import type { Change } from '../store/change';
import { Store } from '../store/store';
import { MediaFiles } from './media-files';
import { filesNamedIn } from './named-files';
import { UnsentFiles, type UnsentFile } from './unsent-files';

/** The fields of the state that hold records until they are sent. */
export type QueueName =
  | 'checkedTask'
  | 'checkedTaskDelivery'
  | 'checkedTaskWorkReview'
  | 'checkedTaskWorkWith'
  | 'dataExpenses'
  | 'dataReceivedPayment'
  | 'outletUpdated'
  | 'savedOutlet';

/** The request that sends a record, and what follows when the server has taken it. */
export type RecordCall = ServerCall & {
  whenAccepted?: undefined;
  /** What the record notes before it is sent: it may arrive, and its answer be lost. */
  firstTry?: object;
  /** Its photos and voice notes, with the ids that the server has given in its reply. */
  files?: (reply: ServerReply) => readonly UnsentFile[];
  /** What the phone has kept for the record elsewhere is settled in the step that takes it out. */
  settle?: (change: Change, reply: ServerReply) => void;
  /** What is left of a record that stays, marked as sent. A file that it still names would never go. */
  left?: SavedRecord;
};

/**
 * Takes records out of their queues, because the server has them or the user does not want them any more. Each
 * list of waiting records sends and deletes through it:
 *
 *     const isSent = await queues.send('dataExpenses', key, {
 *       operation: { event_post: 'post_expenses', fields: expenseFields(record) },
 *       failure: withStatus('Sorry, unable to upload.'),
 *       left: record,
 *     });
 */
@Injectable({ providedIn: 'root' })
export class RecordQueues {
  private readonly calls = inject(ServerCalls);
  private readonly store = inject(Store);
  private readonly media = inject(MediaFiles);
  private readonly unsent = inject(UnsentFiles);

  /** True when the server has the record; its files follow by themselves. If not, the user has been told why. */
  async send(queue: QueueName, key: string, call: RecordCall): Promise<boolean> {
    const { firstTry, files, settle, left, ...request } = call;
    // A full phone has only the state for this. Its work must get out all the same.
    if (firstTry && (await this.calls.isConnected())) {
      const tried = { ...AppState[queue][key], ...firstTry };
      await this.store.saveAccepted((change) => change.set([queue, key], tried));
    }
    const record = AppState[queue][key];
    const reply = await this.calls.send({
      ...request,
      whenAccepted: (reply) =>
        this.store.saveAccepted((change) => {
          if (left) change.set([queue, key], { ...left, uploaded: 1 });
          else change.remove([queue, key]);
          settle?.(change, reply);
          this.unsent.add(change, files?.(reply) ?? []);
        }),
    });
    if (!reply) return false;
    // Only what will not be sent goes at once.
    void this.media.discardWhenWritten(filesNamedIn(record));
    void this.unsent.send();
    return true;
  }

  /** Takes a record out with its files; `settle` does the same with what the phone has kept for it elsewhere. */
  async delete(queue: QueueName, key: string, settle?: (change: Change) => void): Promise<boolean> {
    const record = AppState[queue][key];
    const isDeleted = await this.store.saveWork((change) => {
      change.remove([queue, key]);
      settle?.(change);
    });
    if (isDeleted) void this.media.discardFilesOf(record);
    return isDeleted;
  }
}
