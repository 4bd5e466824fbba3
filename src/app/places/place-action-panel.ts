import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
} from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import type { MapMarker } from '../core/map/map-marker';
import { MapView } from '../core/map/map-view';
import { PhoneCalls } from '../core/overlays/phone-calls';
import { ActionButtons } from '../core/ui/action-buttons';
import { Panel } from '../core/ui/panel';
import { distanceFrom } from './distance-label';
import { OpenPlace } from './open-place';
import { PlaceCard } from './place-card';
import type { PlaceCardView } from './place-card-view';
import { coordsOf, placeView } from './place-view';

/**
 * The place that was tapped: its card and the way there at a glance. The buttons for all that can be done with
 * it come from the screen.
 */
@Component({
  selector: 'app-place-action-panel',
  imports: [ActionButtons, MapView, Panel, PlaceCard],
  templateUrl: './place-action-panel.html',
  styleUrl: './place-action-panel.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlaceActionPanel<T extends object> {
  readonly heading = input.required<readonly string[]>();
  readonly place = input.required<T>();
  readonly cardOf = input.required<(place: T) => PlaceCardView>();
  /** The map shows the place also while nobody knows where the phone is. */
  readonly alwaysMap = input(false, { transform: booleanAttribute });

  protected readonly open = inject(OpenPlace);
  private readonly value_label = inject(LanguageService).current();
  private readonly calls = inject(PhoneCalls);

  protected readonly coords = computed(() => coordsOf(this.place()));
  /** A new position gives a new distance; without one the list's still holds. */
  protected readonly card = computed(() =>
    this.cardOf()({ ...this.place(), ...distanceFrom(this.open.position(), this.place()) }),
  );
  protected readonly markers = computed<MapMarker[]>(() => {
    const [place, phone] = [this.coords(), this.open.position()];
    if (!place || !(phone || this.alwaysMap())) return [];
    return [
      { ...place, id: 'outlet', label: placeView(this.place()).name },
      ...(phone
        ? [{ ...phone, id: 'phone', label: this.value_label.gps, look: 'sale-rep' as const }]
        : []),
    ];
  });

  protected funClickCall(): Promise<void> {
    return this.calls.funClickCall(placeView(this.place()).contact_phone);
  }
}
