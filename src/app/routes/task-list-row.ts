/*
 * Draws one task as a card with buttons beneath and reports what was tapped, without acting
 * itself. The row goes through shownTask and then cardOf to become the card; taps go out through
 * act to the frame, which picks the action.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import { SlideButton } from '../core/ui/slide-button';
import { SlideRow } from '../core/ui/slide-row';
import { PlaceCard } from '../places/place-card';
import type { PlaceCardView } from '../places/place-card-view';
import { shownTask, type ShownTask, type TaskRow } from './task-rows';

/**
 * Here "close" reports a shut shop and has nothing to do with closing the panel; a row that is
 * done does not offer it.
 */
export type TaskAction = 'open' | 'direction' | 'close' | 'detail';

/** One planned visit in the list, with what can be done with it beneath. */
@Component({
  selector: 'app-task-row',
  imports: [PlaceCard, SlideButton, SlideRow],
  template: `
    <app-slide-row>
      <button class="face" type="button" (click)="act.emit('open')">
        <app-place-card [card]="card()" [isDone]="row().checked" />
      </button>
      <ng-template #start>
        <button app-slide-button picture="direction" (click)="act.emit('direction')">
          {{ value_label.direction }}
        </button>
        @if (!row().checked) {
          <button app-slide-button picture="outletClose" (click)="act.emit('close')">
            {{ value_label.shop_close }}
          </button>
        }
        <button app-slide-button picture="detail" (click)="act.emit('detail')">
          {{ value_label.detail }}
        </button>
      </ng-template>
    </app-slide-row>
  `,
  styleUrl: '../places/place-row.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaskListRow {
  readonly row = input.required<TaskRow>();
  /**
   * A function, since plans word their cards differently: for id 7 and code K7, taskCard gives "7
   * K7" and ownTaskCard "K7 7".
   */
  readonly cardOf = input.required<(task: ShownTask) => PlaceCardView>();
  readonly act = output<TaskAction>();

  protected readonly value_label = inject(LanguageService).current();
  /**
   * Worked out again when the row or cardOf changes. Each build of the list makes new row objects,
   * so a changed record reaches the card that way and not by being altered in place.
   */
  protected readonly card = computed(() => this.cardOf()(shownTask(this.row())));
}
