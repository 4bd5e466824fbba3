/*
 * Shows the tapped outlet as a card with its distance, and the outlet and the phone together on a
 * map. Card and markers are computed from the outlet and from the position in the shared
 * `OpenOutlet`, so both follow when that position arrives or changes.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';

import { LanguageService } from '../core/labels/language-service';
import type { MapMarker } from '../core/map/map-marker';
import { MapView } from '../core/map/map-view';
import { PhoneCalls } from '../core/overlays/phone-calls';
import { ActionButtons } from '../core/ui/action-buttons';
import { FooterButton } from '../core/ui/footer-button';
import { ReturnButton } from '../core/ui/return-button';
import { Panel } from '../core/ui/panel';
import { OpenOutlet } from './open-outlet';
import { OutletActions } from './outlet-actions';
import type { OutletCopy } from './outlet-rows';
import { distanceFrom } from '../places/distance-label';
import { PlaceCard } from '../places/place-card';
import { panelCard } from '../places/place-card-view';
import { coordsOf } from '../places/place-view';

/** The outlet that was tapped: its card, the way there at a glance, and all that can be done with it. */
@Component({
  selector: 'app-outlet-action-panel',
  imports: [ActionButtons, FooterButton, MapView, Panel, PlaceCard, ReturnButton],
  templateUrl: './outlet-action-panel.html',
  styleUrl: './outlet-action-panel.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletActionPanel {
  readonly outlet = input.required<OutletCopy>();
  /**
   * Off unless the parent allows it.
   */
  readonly canUpdate = input(false);

  /**
   * Provided by a surrounding component, since the class is not provided in root; a second
   * instance would not see the position of the opened outlet.
   */
  protected readonly open = inject(OpenOutlet);
  protected readonly actions = inject(OutletActions);
  protected readonly value_label = inject(LanguageService).current();
  private readonly calls = inject(PhoneCalls);

  /**
   * May have no value when the outlet has no usable coordinates, which `markers` has to allow for.
   */
  protected readonly place = computed(() => coordsOf(this.outlet()));
  /** A new position gives a new distance; without one the list's still holds. */
  protected readonly card = computed(() =>
    panelCard({ ...this.outlet(), ...distanceFrom(this.open.position(), this.outlet()) }),
  );
  protected readonly markers = computed<MapMarker[]>(() => {
    const [place, phone] = [this.place(), this.open.position()];
    // Both ends are needed: with only the outlet or only the phone known, the map gets no markers
    // at all.
    if (!place || !phone) return [];
    return [
      { ...place, id: 'outlet', label: this.outlet().s_name },
      { ...phone, id: 'phone', label: this.value_label.gps, look: 'sale-rep' },
    ];
  });

  protected funClickCall(): Promise<void> {
    // An outlet without a number passes an empty string, so `funClickCall` gets a string in either
    // case.
    return this.calls.funClickCall(this.outlet().contact_phone ?? '');
  }
}
