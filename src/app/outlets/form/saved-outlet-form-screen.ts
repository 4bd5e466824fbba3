/*
 * Opens a waiting outlet from `savedOutlet` in the form, either to be read or to be changed.
 * `ngOnInit` fills the state and the photo from the record, and sets `put` only for a change.
 * Saving then writes a new record over the old one, under the same key.
 */
import { ChangeDetectionStrategy, Component, input, type OnInit, signal } from '@angular/core';

import { AppState } from '../../core/state/app-state';
import type { StoredFile } from '../../platform/files';
import { newOutletKey, registeredAt } from '../../records/new-outlet';
import { OutletForm, type PutOutlet } from './outlet-form';
import { savedOutletDetailTerms, savedOutletTerms } from './outlet-form-terms';
import { newOutletRecord, waitingPhoto } from './outlet-records';
import { emptyForm, formOfNewOutlet } from './read-outlet';

/** The form in which a new outlet is seen or changed while it waits to be sent. */
@Component({
  selector: 'page-saved-outlet-update',
  imports: [OutletForm],
  template: `
    <app-outlet-form
      [heading]="[type() === 'detail' ? 'DETAIL' : 'UPDATE', 'Outlet']"
      [terms]="type() === 'detail' ? savedOutletDetailTerms : savedOutletTerms"
      [photo]="photo"
      [put]="put"
      [(state)]="state"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SavedOutletFormScreen implements OnInit {
  /** The record's `offline_id`. */
  readonly id = input.required<number>();
  readonly type = input.required<'detail' | 'update'>();

  protected readonly savedOutletTerms = savedOutletTerms;
  protected readonly savedOutletDetailTerms = savedOutletDetailTerms;
  /**
   * A blank form without lists stands in until `ngOnInit`, since required inputs cannot be read
   * while the class is being constructed.
   */
  protected readonly state = signal(emptyForm({}));
  protected photo?: StoredFile;
  protected put?: PutOutlet;

  ngOnInit(): void {
    const key = newOutletKey(this.id());
    const outlet_info = AppState.savedOutlet[key];
    // Without a record the form stays blank and has no `put`.
    if (!outlet_info) return;
    this.state.set(formOfNewOutlet(outlet_info, AppState.dataInfo ?? {}));
    this.photo = waitingPhoto(outlet_info);
    // Returning before `put` is set is what makes the detail form one that only shows.
    if (this.type() === 'detail') return;
    // Taken from the old record and added again at saving, because `newOutletRecord` builds its
    // result from the form alone and would lose it.
    const first_sent = registeredAt(outlet_info);
    this.put = (change, saving) => {
      const record = newOutletRecord(this.id(), this.state(), saving);
      change.set(['savedOutlet', key], { ...record, first_sent });
    };
  }
}
