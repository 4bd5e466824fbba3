/*
 * Runs the outlet list and its map: rows are built, sorted and filtered in `OutletList`, and what
 * is chosen on a row goes to `OutletActions` or opens the outlet's panel through `OpenOutlet`.
 * These services are provided by the component, so its parts share one state that belongs to this
 * screen. Each entry takes over from `AppState` what was changed elsewhere: the count, the outlet
 * last handled and corrected records. Whether `map` is 0 decides if a new position rebuilds the
 * list or only moves the marker.
 */
import { ChangeDetectionStrategy, Component, inject, signal, viewChild } from '@angular/core';

import { CheckInTexts } from '../check-in/check-in-texts';
import { MissingCoordinates } from '../check-in/missing-coordinates';
import { ShopSignPhoto } from '../check-in/shop-sign-photo';
import type { Failure } from '../core/failure';
import { LanguageService } from '../core/labels/language-service';
import { twoLines } from '../core/labels/titles';
import { LocationGate, noFixText } from '../core/location/location-gate';
import { PhotoPanel } from '../core/media/photo-panel';
import { Navigation } from '../core/navigation/navigation';
import { Dialogs } from '../core/overlays/dialogs';
import { markup } from '../core/overlays/markup';
import { viewOf } from '../core/screen/view-of';
import { AppState } from '../core/state/app-state';
import { Chips } from '../core/ui/chips';
import { EmptyState } from '../core/ui/empty-state';
import { EndlessList } from '../core/ui/endless-list';
import { FooterButton } from '../core/ui/footer-button';
import { ListRow } from '../core/ui/list-row';
import { MainButton } from '../core/ui/main-button';
import { ReturnButton } from '../core/ui/return-button';
import { ScreenFrame } from '../core/ui/screen-frame';
import { SortPanel } from '../core/ui/sort-panel';
import { distanceFrom } from '../places/distance-label';
import { OpenPlace } from '../places/open-place';
import { PlaceActionPanel } from '../places/place-action-panel';
import { panelCard } from '../places/place-card-view';
import { PlaceList } from '../places/place-list';
import { PlaceListBar } from '../places/place-list-bar';
import { PlaceMap } from '../places/place-map';
import { isTextOne, isWholeOne } from '../records/flags';
import { LocationSettingsPanel } from './location-settings-panel';
import { OpenOutlet } from './open-outlet';
import { OutletActions } from './outlet-actions';
import { OutletCheckIn, outletCheckInTexts } from './outlet-check-in';
import { OutletList } from './outlet-list';
import { OutletListRow, type OutletAction } from './outlet-list-row';
import { openedOutlet, outletSortKeys, type OutletCopy, type OutletRow } from './outlet-rows';

/** The user's outlets as a list and on a map. Here begins the work at each of them. */
@Component({
  selector: 'page-myoutlet',
  imports: [
    Chips,
    EmptyState,
    EndlessList,
    FooterButton,
    ListRow,
    LocationSettingsPanel,
    MainButton,
    OutletListRow,
    PlaceActionPanel,
    PlaceListBar,
    PlaceMap,
    ReturnButton,
    ScreenFrame,
    PhotoPanel,
    SortPanel,
  ],
  providers: [
    MissingCoordinates,
    OpenOutlet,
    OutletActions,
    OutletCheckIn,
    OutletList,
    ShopSignPhoto,
    { provide: PlaceList, useExisting: OutletList },
    { provide: OpenPlace, useExisting: OpenOutlet },
    { provide: CheckInTexts, useValue: outletCheckInTexts },
  ],
  templateUrl: './outlet-list-screen.html',
  styleUrl: './outlet-list-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutletListScreen {
  protected readonly list = inject(OutletList);
  protected readonly open = inject(OpenOutlet);
  protected readonly shopSign = inject(ShopSignPhoto);
  protected readonly actions = inject(OutletActions);
  private readonly gate = inject(LocationGate);
  private readonly dialogs = inject(Dialogs);
  private readonly navigation = inject(Navigation);
  protected readonly value_label = inject(LanguageService).current();

  protected readonly menu = viewOf(() =>
    isTextOne(AppState.optionworkreview) ? 'menuOutletWorkReview' : 'menuOutletList',
  );
  /**
   * Read once, when the screen is created. A later change in `merchant_info` does not reach a
   * screen that already exists.
   */
  protected readonly is_allow_update_outlet = isWholeOne(
    AppState.dataInfo?.merchant_info?.allow_sale_rep_update_outlet,
  );

  protected readonly total_outlet = signal(0);
  /**
   * A count of 0 is left out, so the second line then carries no number.
   */
  protected readonly heading = viewOf(() => {
    const [first, second] = twoLines(this.value_label, 'outlet', 'list');
    return [first, this.total_outlet() ? `${second} ${this.total_outlet()}` : second];
  });
  /**
   * The empty value comes first and stands for all days; `OutletDay` sends it to `OutletAllDay`.
   */
  protected readonly days = [
    { value: '', text: this.value_label.all },
    ...this.list.outlet_day.map(({ id, code }) => ({ value: id, text: code })),
  ];
  protected readonly isSorting = signal(false);
  /** A new value builds the map anew; 0 while the list shows. */
  protected readonly map = signal(0);
  protected readonly panelCard = panelCard;
  protected readonly sortKeys = outletSortKeys(this.value_label);
  protected readonly missingInSort = { key: 'Invalid SORT BY.', direction: 'Invalid ORDER BY.' };
  private readonly outletMap = viewChild(PlaceMap);

  constructor() {
    this.load_outlet();
  }

  /**
   * Ionic calls this before each entry, also on the way back from another screen. The rows are
   * only patched here, not built anew, so their order stays.
   */
  ionViewWillEnter(): void {
    this.total_outlet.set(Object.keys(AppState.dataInfo?.data_outlet ?? {}).length);
    const { last_outlet_check_task } = AppState;
    if (last_outlet_check_task) this.list.markHandled(last_outlet_check_task);
    // Emptied once it is used, so that the next entry does not mark the same outlet again.
    AppState.last_outlet_check_task = '';
    this.takeCorrections();
  }

  protected OutletDay(id: string): void {
    if (id) this.list.OutletDay(id);
    else this.list.OutletAllDay();
    // An open map is built anew for the chosen day, which also brings back the handled outlets
    // that had left it.
    if (this.map()) this.show_map();
  }

  protected show_map(): void {
    this.list.isShowSearch.set(false);
    // Handled outlets return to the markers before the new number asks for another map.
    this.list.beginMap();
    // Counts 1, 2, 3 while the map is rebuilt. `show_list` sets it back to 0, so the next opening
    // starts at 1 again.
    this.map.update((build) => build + 1);
  }

  protected show_list(): void {
    this.map.set(0);
  }

  protected submit_sort(): void {
    this.isSorting.set(false);
    // The order has to be chosen before the build, which sorts by it.
    this.list.orderByKey();
    this.load_outlet();
  }

  /** The nearest outlets first; on the map, only where the phone is. */
  protected async sort_outlet_by_lat_lng(): Promise<void> {
    // Called before the position is looked for, so its effect stays even when no point is found
    // and the method ends early.
    this.list.orderByDistance();
    const point = await this.gate.locate('short', (failure) => this.tellNoFix(failure));
    if (!point) return;
    // Stored before the build, since `load_outlet` measures the distances from it. With the map
    // open there is no build, and `openMarker` measures the distance of the one outlet that is
    // tapped.
    this.list.position = point;
    if (this.map()) this.outletMap()?.setCurrentMarker(this.list.position);
    else this.load_outlet();
  }

  protected act(action: OutletAction, row: OutletRow): Promise<void> {
    const outlet = this.opened(row);
    switch (action) {
      case 'open':
        return this.show(outlet);
      case 'direction':
        return this.actions.show_direction(outlet);
      case 'close':
        // From here on the id is enough: `shop_close` looks the outlet up in the store, and the
        // other two hand the id to the next screen.
        return this.actions.shop_close(row.pk_i_id);
      case 'update':
        return this.actions.update_outlet(row.pk_i_id);
      case 'detail':
        return this.actions.view_detail(row.pk_i_id);
    }
  }

  protected async openMarker(id: string): Promise<void> {
    const outlet = this.openedWithId(id);
    // Nothing opens when the id is not among the rows of the last build.
    if (!outlet) return;
    // On the map the phone may have been found after the list was built.
    Object.assign(outlet, distanceFrom(this.list.position, outlet));
    await this.show(outlet);
  }

  protected downloadOutlet(): Promise<void> {
    return this.navigation.withLogin(() =>
      this.navigation.push('DownloadFilterScreen', { is_download: 1, is_dowload_outlet: 1 }),
    );
  }

  protected click_return(): Promise<void> {
    return this.navigation.root('IndividualWorkHomeScreen');
  }

  private show(outlet: OutletCopy): Promise<void> {
    // The list has no position after this, so `openMarker` must work out its distance before it
    // calls `show`.
    this.list.position = undefined;
    return this.open.show_map_before_check_in(outlet);
  }

  private takeCorrections(): void {
    // The rows come first, because the outlet in the open panel is then taken anew from them.
    this.list.takeCorrections();
    const open = this.open.outlet_info();
    // The id is made a text because the rows are searched with `===`, which would never match a
    // number.
    const outlet = open && this.openedWithId(String(open.pk_i_id));
    if (outlet) this.open.takeCorrected(outlet);
  }

  private openedWithId(id: string): OutletCopy | undefined {
    // Searches all rows that were built, not only those the filter lets through, so an open outlet
    // is found even when the search hides it.
    const row = this.list.data_outlets().find(({ pk_i_id }) => pk_i_id === id);
    return row && this.opened(row);
  }

  private opened(row: OutletRow): OutletCopy {
    return openedOutlet(row, AppState.dataInfo?.outlet_business);
  }

  /** In a step of its own: the screen first shows what the tap has changed. */
  private load_outlet(): void {
    // The build runs after the caller has finished, so it uses the order and the position as they
    // are then.
    setTimeout(() => this.list.load_outlet());
  }

  private async tellNoFix(failure: Failure): Promise<void> {
    // On the map the last known position is kept. In the list it is forgotten, but the rows are
    // not built anew and keep the distances they had.
    if (this.map()) return this.dialogs.alert(noFixText(failure));
    this.list.position = undefined;
    await this.dialogs.alert(markup`${JSON.stringify(failure)}`, { title: 'Sort Lat/Lng(1)' });
  }
}
