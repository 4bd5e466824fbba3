import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { PlaceCard } from '../places/place-card';
import { panelCard } from '../places/place-card-view';
import { shownOf, type OutletRow } from './outlet-rows';

/** One outlet that can be chosen as the customer. */
@Component({
  selector: 'app-customer-row',
  imports: [PlaceCard],
  template: `
    <button class="face" type="button" (click)="chosen.emit()">
      <app-place-card [card]="card()" />
    </button>
  `,
  styleUrl: '../places/place-row.css',
  styles: `
    /* No other button stands beside it. */
    app-place-card {
      margin-inline-end: var(--app-gap-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomerRow {
  readonly row = input.required<OutletRow>();
  readonly chosen = output<void>();

  protected readonly card = computed(() => {
    const { outlet } = this.row();
    const shown = shownOf(this.row(), undefined);
    return panelCard({ ...outlet, ...shown, contact_phone_f: outlet.contact_phone });
  });
}
