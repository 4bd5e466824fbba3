import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';

import { Avatar } from '../core/ui/avatar';
import { OutletTypeBadge } from '../core/ui/outlet-type-badge';
import { StateMark } from '../core/ui/state-mark';
import type { PlaceCardView } from './place-card-view';

/** An outlet, a task or a depot at a glance: who it is, where, how far, and whom to ask for. */
@Component({
  selector: 'app-place-card',
  imports: [Avatar, OutletTypeBadge, StateMark],
  templateUrl: './place-card.html',
  styleUrl: './place-card.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlaceCard {
  readonly card = input.required<PlaceCardView>();
  /** Stands alone: the end of a long name may be what tells two places apart. */
  readonly whole = input(false, { transform: booleanAttribute });
  /** The work there is done: the place has the mark for it, and recedes. */
  readonly isDone = input(false);
  /** "Actual" as the rows write it, in place of "ACTUAL". */
  readonly capitalized = input(false);
  /** Makes the phone number a button. */
  readonly canCall = input(false);
  readonly call = output<void>();
}
