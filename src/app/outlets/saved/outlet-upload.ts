import { inject, Injectable } from '@angular/core';

import { RecordQueues, type RecordCall } from '../../core/media/record-queues';
import type { UnsentFile } from '../../core/media/unsent-files';
import { Dialogs } from '../../core/overlays/dialogs';
import type { Fields } from '../../core/server/request';
import { AppState } from '../../core/state/app-state';
import { Store } from '../../core/store/store';
import type { SuccessMessage } from '../../core/ui/success-panel';
import type { NewOutletRecord } from '../../records/new-outlet';
import type { UpdatedOutletRecord } from '../../records/updated-outlet';

/** Sends new and corrected outlets. */
@Injectable({ providedIn: 'root' })
export class OutletUpload {
  private readonly queues = inject(RecordQueues);
  private readonly store = inject(Store);
  private readonly dialogs = inject(Dialogs);

  /** Gives `success` when the outlet has arrived. */
  async send(
    queue: 'savedOutlet' | 'outletUpdated',
    key: string,
    call: RecordCall,
    success: SuccessMessage,
  ): Promise<SuccessMessage | void> {
    if (!(key in AppState[queue])) return this.dialogs.alert('Do not have record to upload');
    if (await this.queues.send(queue, key, call)) return success;
  }

  /** The user has read that one has arrived. */
  count(): void {
    AppState.total_new_and_updated_outlet += 1;
    this.store.save('total_new_and_updated_outlet');
  }
}

/** The photo of an outlet, with the fields by which the server knows whose it is. */
export function outletPhoto(
  { url_photo: folder, photo_name: name }: NewOutletRecord | UpdatedOutletRecord,
  fields: Fields,
): UnsentFile {
  return { event: 'upload_photo_outlet_offline', folder, name, fields, kind: 'photo(Outlet)' };
}
