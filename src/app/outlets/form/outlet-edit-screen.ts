import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { AppState } from '../../core/state/app-state';
import { storedOutlet } from '../../places/stored-outlets';
import type { StoredFile } from '../../platform/files';
import { outletKey, type Outlet } from '../../records/places';
import { corrected } from '../../records/updated-outlet';
import { OutletForm, type PutOutlet } from './outlet-form';
import { correctionTerms } from './outlet-form-terms';
import { waitingPhoto, updatedOutletRecord } from './outlet-records';
import { emptyForm, formOfOutlet } from './read-outlet';

/** The form in which a downloaded outlet is corrected. A correction that still waits is its starting point. */
@Component({
  selector: 'page-myoutletupdate',
  imports: [OutletForm],
  template: `
    <app-outlet-form
      [heading]="[value_label.update, value_label.outlet]"
      [terms]="terms"
      [photo]="photo"
      [put]="put"
      [(state)]="state"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletEditScreen implements OnInit {
  /** The outlet's `pk_i_id`. */
  readonly id = input.required<string>();

  protected readonly value_label = inject(LanguageService).current();
  protected readonly terms = correctionTerms;
  protected readonly state = signal(emptyForm({}));
  protected photo?: StoredFile;
  protected put?: PutOutlet;

  ngOnInit(): void {
    const outlet = this.outlet();
    if (!outlet) return;
    this.state.set(formOfOutlet(outlet, AppState.dataInfo ?? {}));
    this.photo = waitingPhoto(AppState.outletUpdated[outletKey(this.id())]);
    this.put = (change, saving) => {
      const key = outletKey(this.id());
      const record = updatedOutletRecord(this.outlet() ?? outlet, this.state(), saving);
      change.set(['outletUpdated', key], record);
      // An object of its own: visits write into it, and not into the correction.
      change.set(['dataInfo', 'data_outlet', key], { ...record });
    };
  }

  /** A full phone has kept the last correction, but may have lost it in the list of outlets. */
  private outlet(): Outlet | undefined {
    const outlet = storedOutlet(this.id());
    const waiting = AppState.outletUpdated[outletKey(this.id())];
    return outlet && waiting ? corrected(outlet, waiting) : outlet;
  }
}
