/*
 * Renders one list entry of whatever row type the list has as a single button: the caller's
 * function turns the row into a card view, and a click anywhere on it emits an event without a
 * payload.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';

import { PlaceCard } from './place-card';
import type { PlaceCardView } from './place-card-view';

/** A place in a list with which one thing can be done: it is one large button. */
@Component({
  selector: 'app-place-row',
  imports: [PlaceCard],
  template: `
    <button class="face" type="button" (click)="chosen.emit()">
      <app-place-card [card]="card()" [isDone]="isDone()" />
    </button>
  `,
  styleUrl: './place-row.css',
  styles: `
    /* No other button stands beside it. */
    app-place-card {
      margin-inline-end: var(--app-gap-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlaceRow<Row> {
  readonly row = input.required<Row>();
  readonly cardOf = input.required<(row: Row) => PlaceCardView>();
  readonly isDone = input(false);
  readonly chosen = output<void>();

  /**
   * The first call reads the input, the second applies the function. The result is kept until
   * either input changes by reference, so a row altered in place keeps its old card.
   */
  protected readonly card = computed(() => this.cardOf()(this.row()));
}
