/*
 * Starts an empty outlet form from the downloaded data set and, on saving, adds the record to
 * `savedOutlet` under an unused key. The form edits this screen's state signal, and `put` reads it
 * back when the store runs the save.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { AppState } from '../../core/state/app-state';
import { freeId } from '../../core/text/ids';
import { newOutletKey } from '../../records/new-outlet';
import { OutletForm, type PutOutlet } from './outlet-form';
import { registrationTerms } from './outlet-form-terms';
import { newOutletRecord } from './outlet-records';
import { emptyForm } from './read-outlet';

/** The form for an outlet that the server does not know yet. */
@Component({
  selector: 'page-newoutlet',
  imports: [OutletForm],
  template: `
    <app-outlet-form
      [heading]="[value_label.create, value_label.outlet]"
      [terms]="terms"
      [put]="put"
      [(state)]="state"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletRegistrationScreen {
  protected readonly value_label = inject(LanguageService).current();
  protected readonly terms = registrationTerms;
  protected readonly state = signal(emptyForm(AppState.dataInfo ?? {}));

  protected readonly put: PutOutlet = (change, saving) => {
    // The callback tells `freeId` which ids are taken. Choosing the id only now, not when the
    // screen opens, checks it against the records queued by then.
    const offline_id = freeId((id) => newOutletKey(id) in AppState.savedOutlet);
    const record = newOutletRecord(offline_id, this.state(), saving);
    change.set(['savedOutlet', newOutletKey(offline_id)], record);
  };
}
