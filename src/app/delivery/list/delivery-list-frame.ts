/*
 * Runs the list and the map of places that wait for a delivery, for outlets and depots alike: a
 * `DeliverySource` supplies what differs between them. `DeliveryList` holds the rows and the state
 * of list and map, `OpenDelivery` the panel of a chosen place. From a row, a marker or the panel
 * the way leads over an optional route preview to `source.open`, after which the delivered orders
 * are read again. The screen around it has to provide these services through
 * `deliveryListProviders`.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  type Provider,
  type Type,
  viewChild,
} from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import { twoLines } from '../../core/labels/titles';
import { LocationGate } from '../../core/location/location-gate';
import { oneAtATime } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';
import { viewOf } from '../../core/screen/view-of';
import { isGiven } from '../../core/text/numbers';
import { EmptyState } from '../../core/ui/empty-state';
import { EndlessList } from '../../core/ui/endless-list';
import { FooterButton } from '../../core/ui/footer-button';
import { ListRow } from '../../core/ui/list-row';
import { MainButton } from '../../core/ui/main-button';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import { OpenPlace } from '../../places/open-place';
import { PlaceActionPanel } from '../../places/place-action-panel';
import { PlaceList } from '../../places/place-list';
import { PlaceListBar } from '../../places/place-list-bar';
import { PlaceMap } from '../../places/place-map';
import { PlacePhoto } from '../../places/place-photo';
import { hasNoCoordinates } from '../../places/place-view';
import { noRouteText, RoutePreview } from '../../places/route-preview/route-preview';
import { DeliveryList } from './delivery-list';
import { DeliveryListRow } from './delivery-list-row';
import { deliveryCard, shownDelivery, type DeliveryRow, type ShownDelivery } from './delivery-rows';
import { DeliverySource } from './delivery-source';
import { OpenDelivery } from './open-delivery';

/** The places that wait for ordered goods, as a list and on a map. The deliveries themselves begin behind it. */
@Component({
  selector: 'app-delivery-list',
  imports: [
    DeliveryListRow,
    EmptyState,
    EndlessList,
    FooterButton,
    ListRow,
    MainButton,
    PlaceActionPanel,
    PlaceListBar,
    PlaceMap,
    PlacePhoto,
    ReturnButton,
    ScreenFrame,
  ],
  templateUrl: './delivery-list-frame.html',
  styleUrl: '../../places/place-list-frame.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeliveryListFrame {
  protected readonly source = inject(DeliverySource);
  protected readonly list = inject(DeliveryList);
  protected readonly open = inject(OpenDelivery);
  private readonly gate = inject(LocationGate);
  private readonly dialogs = inject(Dialogs);
  private readonly routePreview = inject(RoutePreview);
  private readonly once = oneAtATime();
  protected readonly value_label = inject(LanguageService).current();

  protected readonly heading = twoLines(this.value_label, this.source.name, 'list');
  protected readonly panelCard = deliveryCard;
  /**
   * The ids of the delivered orders as texts; they are kept until `refresh`, which `checkDelivery`
   * calls.
   */
  private readonly delivered = viewOf(() => this.source.delivered());
  /**
   * Undefined while no map is drawn, so it is asked for at each use.
   */
  private readonly map = viewChild(PlaceMap);

  constructor() {
    // In a step of its own: the screen first shows what the tap has changed.
    setTimeout(() => this.list.load_task());
  }

  protected isDone({ place }: DeliveryRow): boolean {
    const orders = this.source.orders(place);
    // The length is tested first because `every` is true for an empty list: a place without orders
    // would count as done. With orders 5 and 6 and only '5' delivered, the place is not done.
    return orders.length > 0 && orders.every((id) => this.delivered().has(String(id)));
  }

  protected download_outlet(): Promise<void> {
    return this.once(async () => {
      // The list is loaded again only when the download reports success; otherwise the rows stay
      // as they are.
      if (await this.source.download()) this.list.load_task();
    });
  }

  /** The nearest places first; on the map, only where the phone is. */
  protected async current_location(): Promise<void> {
    // Sorts the list and gives the phone's position; without one no marker is set.
    const point = await this.list.sort_outlet_by_lat_lng();
    if (point) this.map()?.setCurrentMarker(point);
  }

  protected show_list(): void {
    this.list.isMap.set(false);
    // The search comes back together with the list.
    this.list.isShowSearch.set(true);
  }

  protected async openMarker(id: string): Promise<void> {
    const row = this.list.rowWith(id);
    // This is the method of `OpenDelivery`, not the private one of the same name below, which
    // leads on to the orders. A marker whose row is not found does nothing.
    if (row) await this.open.show_map_before_check_in(this.shown(row));
  }

  protected async show_direction(row: DeliveryRow): Promise<void> {
    // Comes before the location gate, so the user is not held up there for a place without a
    // route.
    if (hasNoCoordinates(row.place)) return this.dialogs.alert(noRouteText);
    if (await this.gate.pass('full')) await this.show_map_before_check_in(this.shown(row));
  }

  protected show_route(place: ShownDelivery): Promise<void> {
    // The panel belongs to the place being left and is closed before the preview appears.
    this.open.fun_close_modal_detail_outlet();
    return this.show_map_before_check_in(place);
  }

  protected async checkDelivery(place: ShownDelivery): Promise<void> {
    // Closed here too, as this can be called without passing through `show_route`.
    this.open.fun_close_modal_detail_outlet();
    await this.source.open(place);
    // `isDone` works with the ids read before, so without this a place delivered just now would
    // still look open.
    this.delivered.refresh();
  }

  protected shown(row: DeliveryRow): ShownDelivery {
    return shownDelivery(row, this.source);
  }

  /** The way there, where one can be shown; then its purchase orders. */
  private async show_map_before_check_in(place: ShownDelivery): Promise<void> {
    const { lat, lng } = this.source.destination(place);
    // A place without coordinates skips the preview and goes straight to its orders.
    // `show_direction` stops such a place earlier, but `show_route` lets it through.
    if (isGiven(lat) && isGiven(lng)) {
      const goesOn = await this.routePreview.show({
        outlet_lat: lat,
        outlet_lng: lng,
        outlet_info: place,
        from_page: 'outlet_delivery',
      });
      // The user turned back in the preview, so the orders are not opened.
      if (!goesOn) return;
    }
    await this.checkDelivery(place);
  }
}

/** What a screen with an `app-delivery-list` provides. */
export function deliveryListProviders(source: Type<DeliverySource>): Provider[] {
  // `useExisting` gives the shared place components the very same list and panel under their
  // general names. With `useClass` they would get a second instance, whose rows and open place
  // would differ from those used here. As a component's providers, they are made anew for each
  // screen that is opened.
  return [
    { provide: DeliverySource, useClass: source },
    DeliveryList,
    OpenDelivery,
    { provide: PlaceList, useExisting: DeliveryList },
    { provide: OpenPlace, useExisting: OpenDelivery },
  ];
}
