/*
 * Draws a row of the delivery list: a place card that is one large button, with a direction button
 * in the slide row's start template. The row acts on nothing itself; it emits chosen or direction,
 * and the parent knows which place it belongs to. What the card shows comes from the row and the
 * injected source together, so the same component serves outlets and depots.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { SlideButton } from '../../core/ui/slide-button';
import { SlideRow } from '../../core/ui/slide-row';
import { PlaceCard } from '../../places/place-card';
import { deliveryRowCard, type DeliveryRow } from './delivery-rows';
import { DeliverySource } from './delivery-source';

/** A place that waits for ordered goods: a tap opens its purchase orders. */
@Component({
  selector: 'app-delivery-row',
  imports: [PlaceCard, SlideButton, SlideRow],
  template: `
    <app-slide-row>
      <button class="face" type="button" (click)="chosen.emit()">
        <app-place-card [card]="card()" [isDone]="isDone()" />
      </button>
      <ng-template #start>
        <button app-slide-button picture="direction" (click)="direction.emit()">
          {{ value_label.direction }}
        </button>
      </ng-template>
    </app-slide-row>
  `,
  styleUrl: '../../places/place-row.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliveryListRow {
  readonly row = input.required<DeliveryRow>();
  /** Nothing waits there any more. */
  readonly isDone = input(false);
  readonly chosen = output<void>();
  readonly direction = output<void>();

  private readonly source = inject(DeliverySource);
  protected readonly value_label = inject(LanguageService).current();
  /**
   * Worked out when the template first reads it, and anew when the row input gets another object;
   * changing a field inside the same row object does not refresh the card.
   */
  protected readonly card = computed(() => deliveryRowCard(this.row(), this.source));
}
