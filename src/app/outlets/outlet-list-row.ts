/*
 * Draws one outlet row and tells its parent which action was chosen, without carrying it out. The
 * card is computed from the row and the merchant's businesses, so it follows a change of either.
 * The output names only the action, so the parent must know which row it came from.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { SlideButton } from '../core/ui/slide-button';
import { SlideRow } from '../core/ui/slide-row';
import type { Businesses } from '../places/business-name';
import { PlaceCard } from '../places/place-card';
import { rowCard } from '../places/place-card-view';
import { shownOf, type OutletRow } from './outlet-rows';

/**
 * `act` in the list screen has a case for each of these, so a new action needs one there too.
 */
export type OutletAction = 'open' | 'direction' | 'close' | 'update' | 'detail';

/** One outlet in the list, with what can be done with it beneath. */
@Component({
  selector: 'app-outlet-row',
  imports: [PlaceCard, SlideButton, SlideRow],
  templateUrl: './outlet-list-row.html',
  styleUrl: '../places/place-row.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletListRow {
  readonly row = input.required<OutletRow>();
  /** The merchant's kinds of business. */
  readonly outlet_business = input<Businesses>();
  readonly isDone = input(false);
  readonly canUpdate = input(false);
  readonly act = output<OutletAction>();

  protected readonly value_label = inject(LanguageService).current();
  protected readonly card = computed(() => {
    const row = this.row();
    return rowCard(row.outlet, shownOf(row, this.outlet_business()));
  });
}
