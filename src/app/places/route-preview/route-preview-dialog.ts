/*
 * Finds the phone, shows it on a map together with the place, and closes with the position found
 * or with none. Each search clears the old position and route first; the markers, the card's
 * distance and the permission to go on are all derived from that one position. The route is
 * fetched afterwards in the background, so neither its delay nor its failure holds the user up.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { LocationGate, noFixText } from '../../core/location/location-gate';
import type { MapMarker, MapPoint } from '../../core/map/map-marker';
import { MapView } from '../../core/map/map-view';
import { Navigation } from '../../core/navigation/navigation';
import { Dialogs } from '../../core/overlays/dialogs';
import { ServerClient } from '../../core/server/server-client';
import { getDistance } from '../../core/text/distance';
import { FooterBar } from '../../core/ui/footer-bar';
import { FooterButton } from '../../core/ui/footer-button';
import { ReturnButton } from '../../core/ui/return-button';
import { ToolButton } from '../../core/ui/tool-button';
import { distanceLabel } from '../distance-label';
import { PlaceCard } from '../place-card';
import { previewCard } from '../place-card-view';
import { routeOf } from './route-of-reply';
import type { RoutePreviewParams, RoutePreviewResult } from './route-preview';

/** The route is only a help: nobody waits longer for it. */
const routeLimit = 60_000;

/** Shows where the user is and where the place, with the way there, before the user goes on. */
@Component({
  selector: 'page-show-map-before-check-in',
  imports: [FooterBar, FooterButton, MapView, PlaceCard, ReturnButton, ToolButton],
  templateUrl: './route-preview-dialog.html',
  styleUrls: ['../map-screen.css', './route-preview-dialog.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RoutePreviewDialog implements OnInit {
  readonly outlet_lat = input.required<string | number>();
  readonly outlet_lng = input.required<string | number>();
  readonly outlet_info = input.required<object>();
  readonly from_page = input<RoutePreviewParams['from_page']>();

  private readonly navigation = inject(Navigation);
  private readonly gate = inject(LocationGate);
  private readonly client = inject(ServerClient);
  private readonly dialogs = inject(Dialogs);
  protected readonly value_label = inject(LanguageService).current();

  /** Where the phone was last found. */
  private readonly current = signal<MapPoint | undefined>(undefined);
  protected readonly canLocate = signal(false);
  /**
   * Opened from "outlet_detail" the dialog is for looking only, so this stays false there even
   * with a position.
   */
  protected readonly canGoOn = computed(
    () => this.current() !== undefined && this.from_page() !== 'outlet_detail',
  );
  protected readonly route = signal<readonly MapPoint[]>([]);
  /**
   * The inputs may be texts, while the distance and the marker need numbers: "11.5" becomes 11.5.
   */
  private readonly outlet = computed(() => ({
    lat: Number.parseFloat(String(this.outlet_lat())),
    lng: Number.parseFloat(String(this.outlet_lng())),
  }));
  protected readonly markers = computed<MapMarker[]>(() => {
    const current = this.current();
    if (!current) return [];
    return [
      { ...this.outlet(), id: 'outlet', label: this.card().name },
      { ...current, id: 'phone', label: this.value_label.gps, look: 'sale-rep' },
    ];
  });
  protected readonly card = computed(() => {
    const current = this.current();
    const { img_direction_route = '' } = this.outlet_info() as { img_direction_route?: string };
    // Without a position this is undefined, and the card then leaves the distance out.
    const distance = current && {
      ...distanceLabel(getDistance(current, this.outlet())),
      img_direction_route,
    };
    return { ...previewCard(this.outlet_info()), distance };
  });

  /**
   * Required inputs can be read from here on, but not yet in the constructor.
   */
  ngOnInit(): void {
    void this.current_location();
  }

  protected async current_location(): Promise<void> {
    if (!(await this.gate.pass('full'))) return;
    // Clearing both before the search keeps an old position from being confirmed, or an old route
    // from being shown, while the new one is still unknown.
    this.current.set(undefined);
    this.route.set([]);
    const point = await this.gate.findPoint((failure) => this.dialogs.alert(noFixText(failure)));
    // Set before the result is checked, so a search that found nothing also counts; a refusal at
    // the gate does not get this far.
    this.canLocate.set(true);
    if (!point) return;
    this.current.set(point);
    // Not awaited: the position can be used at once, and the route is added when it comes.
    void this.display_route(point);
  }

  /** The user may go on meanwhile; without a route the map keeps its two markers. */
  private async display_route(from: MapPoint): Promise<void> {
    const [flat, flng] = [from.lat, from.lng];
    const [tlat, tlng] = [this.outlet_lat(), this.outlet_lng()];
    const operation = {
      event_post: 'api_google_route',
      namedIn: 'address',
      fields: {
        origin: `${flat},${flng}`,
        destination: `${tlat},${tlng}`,
        ...{ flat, flng, tlat, tlng },
      },
    } as const;
    const reply = this.client.ask(operation, { limit: routeLimit });
    // A failed or timed-out request becomes an empty route, since no caller is there to catch a
    // rejection.
    const points = await reply.then(routeOf, () => []);
    // Compares the object itself, not its coordinates. If another search has meanwhile cleared or
    // replaced the position, the late route belongs to the old one and is dropped.
    if (this.current() === from) this.route.set(points);
  }

  /**
   * Does nothing until a position is known, so state 2 comes with coordinates in every case.
   */
  protected done(): Promise<void> {
    const current = this.current();
    return current
      ? this.close({ state: 2, current_lat: current.lat, current_lng: current.lng })
      : Promise.resolve();
  }

  /**
   * State 1 carries no position, even if one was found.
   */
  protected leave(): Promise<void> {
    return this.close({ state: 1 });
  }

  private close(result: RoutePreviewResult): Promise<void> {
    return this.navigation.close('RoutePreviewDialog', result);
  }
}
