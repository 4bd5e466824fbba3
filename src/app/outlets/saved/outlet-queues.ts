import { inject, Injectable, signal } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { MediaFiles } from '../../core/media/media-files';
import { filesNamedIn } from '../../core/media/named-files';
import { UnsentFiles, type UnsentFile } from '../../core/media/unsent-files';
import { Dialogs } from '../../core/overlays/dialogs';
import type { Fields, Operation } from '../../core/server/request';
import { ServerCalls, type ServerCall } from '../../core/server/server-calls';
import type { ServerReply } from '../../core/server/server-client';
import { AppState } from '../../core/state/app-state';
import type { Change } from '../../core/store/change';
import { Store } from '../../core/store/store';
import type { SuccessMessage } from '../../core/ui/success-panel';
import type { NewOutletRecord } from '../../records/new-outlet';
import type { UpdatedOutletRecord } from '../../records/updated-outlet';

type QueueName = 'savedOutlet' | 'outletUpdated';

interface WaitingOutlet {
  /** Its key in the queue. */
  key: string;
  record: NewOutletRecord | UpdatedOutletRecord;
}

/** What differs between new and corrected outlets on their way to the server. */
interface OutletUpload extends Pick<ServerCall, 'noConnection' | 'failure'> {
  operation: Operation;
  /** What the record notes before it is sent: nobody knows whether it arrives when its answer is lost. */
  firstTry?: Partial<NewOutletRecord>;
  /** By which the server knows whose photo it gets; none when its reply does not tell. */
  photoFields: (reply: ServerReply) => Fields | undefined;
  /** What the server says against the record; empty when it gives no reason. */
  refusal: (reply: ServerReply) => string;
  /** What else the phone notes when the server has the record. */
  settle?: (change: Change) => void;
  success: SuccessMessage;
}

/** Sends outlets that wait on the phone, and their photos after them. Each list has one of its own. */
@Injectable()
export class OutletQueues {
  private readonly calls = inject(ServerCalls);
  private readonly store = inject(Store);
  private readonly unsent = inject(UnsentFiles);
  private readonly media = inject(MediaFiles);
  private readonly dialogs = inject(Dialogs);
  private readonly language = inject(LanguageService);
  /** Tells that an outlet has arrived. */
  readonly success = signal<SuccessMessage | undefined>(undefined);

  constructor() {
    // Photos of earlier outlets that did not get through.
    void this.unsent.send();
  }

  async upload(queue: QueueName, outlet: WaitingOutlet, upload: OutletUpload): Promise<void> {
    const { key, record } = outlet;
    const { operation, noConnection, failure, photoFields, refusal, settle, success } = upload;
    if (!(key in AppState[queue])) return this.dialogs.alert('Do not have record to upload');
    if (upload.firstTry) {
      const tried = { ...record, ...upload.firstTry };
      if (!(await this.store.saveWork((change) => change.set([queue, key], tried)))) return;
    }
    const reply = await this.calls.send({
      operation,
      noConnection,
      whenAccepted: (reply) =>
        this.store.saveAccepted((change) => {
          change.remove([queue, key]);
          settle?.(change);
          this.unsent.add(change, photosOf(record, photoFields(reply)));
        }),
      refusal: (reply) => refusal(reply) || this.language.current().unable_to_upload,
      failure,
    });
    if (!reply) return;
    this.success.set(success);
    // Goes at once only when the server cannot get it.
    void this.media.discardSent(filesNamedIn(record));
    void this.unsent.send();
  }

  /** The user has read of the success. */
  closeSuccess(): void {
    AppState.total_new_and_updated_outlet += 1;
    this.store.save('total_new_and_updated_outlet');
    this.success.set(undefined);
  }

  async delete(queue: QueueName, { key, record }: WaitingOutlet): Promise<void> {
    const isDeleted = await this.store.saveWork((change) => change.remove([queue, key]));
    if (isDeleted) void this.media.discardFilesOf(record);
  }
}

function photosOf({ url_photo, photo_name }: WaitingOutlet['record'], fields?: Fields) {
  if (!fields) return [];
  const photo: UnsentFile = {
    event: 'upload_photo_outlet_offline',
    folder: url_photo,
    name: photo_name,
    fields,
    kind: 'photo(Outlet)',
  };
  return [photo];
}
