/*
 * Holds the path from choosing outlets to reviewing them. ReviewSelection keeps what is being
 * chosen, ReviewList what is already stored, and both lead into the one detail panel that
 * OpenReviewOutlet opens. Saving writes the selection to the phone; closing the success message
 * then empties the selection and reloads the list, so the outlets change from one holder to the
 * other. The component provides these services itself, and PlaceList and OpenPlace are aliases of
 * the same instances, so child components that inject the general tokens share this screen's
 * state.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';

import { ShopSignPhoto } from '../../check-in/shop-sign-photo';
import { LanguageService } from '../../core/labels/language-service';
import { twoLines } from '../../core/labels/titles';
import { PhotoPanel } from '../../core/media/photo-panel';
import { Navigation } from '../../core/navigation/navigation';
import { oneAtATime } from '../../core/one-at-a-time';
import { AppState } from '../../core/state/app-state';
import { EmptyState } from '../../core/ui/empty-state';
import { EndlessList } from '../../core/ui/endless-list';
import { FooterButton } from '../../core/ui/footer-button';
import { ListRow } from '../../core/ui/list-row';
import { MainButton } from '../../core/ui/main-button';
import { ReturnButton } from '../../core/ui/return-button';
import { ScreenFrame } from '../../core/ui/screen-frame';
import { SuccessPanel, type SuccessMessage } from '../../core/ui/success-panel';
import { ToolButton } from '../../core/ui/tool-button';
import { OpenPlace } from '../../places/open-place';
import { PlaceActionPanel } from '../../places/place-action-panel';
import { PlaceList } from '../../places/place-list';
import { PlaceMap } from '../../places/place-map';
import { PlaceRow } from '../../places/place-row';
import { placeMarker } from '../../places/place-view';
import { PointMap } from '../../places/point-map';
import { OpenReviewOutlet } from './open-review-outlet';
import { Representative } from './representative';
import { ReviewActions } from './review-actions';
import { ReviewList } from './review-list';
import { reviewCard, reviewRowCard, shownRow, type ShownReviewOutlet } from './review-rows';
import { ReviewSelection } from './review-selection';

/**
 * The outlets that a superior has chosen for review, as a list and on a map. As long as there are none, a map on
 * which they are searched and chosen.
 */
@Component({
  selector: 'page-show-map-work-review',
  imports: [
    EmptyState,
    EndlessList,
    FooterButton,
    ListRow,
    MainButton,
    PhotoPanel,
    PlaceActionPanel,
    PlaceMap,
    PlaceRow,
    PointMap,
    Representative,
    ReturnButton,
    ScreenFrame,
    SuccessPanel,
    ToolButton,
  ],
  providers: [
    OpenReviewOutlet,
    ReviewActions,
    ReviewList,
    ReviewSelection,
    ShopSignPhoto,
    { provide: PlaceList, useExisting: ReviewList },
    { provide: OpenPlace, useExisting: OpenReviewOutlet },
  ],
  templateUrl: './review-outlet-map-screen.html',
  styleUrl: './review-outlet-map-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReviewOutletMapScreen {
  protected readonly list = inject(ReviewList);
  protected readonly open = inject(OpenReviewOutlet);
  protected readonly actions = inject(ReviewActions);
  protected readonly selection = inject(ReviewSelection);
  protected readonly shopSign = inject(ShopSignPhoto);
  private readonly navigation = inject(Navigation);
  /**
   * Read once, when the screen is created; the computed texts below therefore depend on the list
   * and not on the language.
   */
  protected readonly value_label = inject(LanguageService).current();

  /**
   * With a total of 12 the second line ends in 12; a total of 0 becomes an empty text, so that no
   * zero stands in the heading.
   */
  protected readonly heading = computed(() => {
    const [first, second] = twoLines(this.value_label, 'outlet', 'list');
    return [first, `${second} ${this.list.total_task() || ''}`];
  });
  protected readonly cardHeading = twoLines(this.value_label, 'outlet', 'detail');
  protected readonly rowCard = reviewRowCard;
  protected readonly panelCard = reviewCard;
  /**
   * The id given here is the row's string id, the one that openMarker later looks up.
   */
  protected readonly markers = computed(() =>
    this.list.list_outlet().flatMap(({ id, outlet }) => placeMarker(outlet, id, outlet.s_name)),
  );
  protected readonly success = signal<SuccessMessage | undefined>(undefined);
  /**
   * Undefined as long as the template renders no such map, which is why both queries are checked
   * at the time of use.
   */
  private readonly map = viewChild(PlaceMap);
  private readonly search = viewChild(PointMap);
  private readonly once = oneAtATime();

  /** The outlet that was just reviewed is gone; the user's own list of outlets must not take it for visited. */
  ionViewWillEnter(): void {
    AppState.last_outlet_check_task = '';
    // Ionic runs this hook at every entry, also on coming back to a kept screen, where a load in
    // the constructor would not be repeated.
    this.list.load_task();
  }

  protected show_list(): void {
    this.list.isMap.set(false);
    this.list.load_task();
  }

  /** The nearest outlets first; on the map, also where the phone is. Where outlets are searched, the search goes there. */
  protected async current_location(): Promise<void> {
    const search = this.search();
    // The search map takes over completely: the list is neither sorted nor asked for the position.
    if (search) return search.current_location();
    const point = await this.list.sort_outlet_by_lat_lng();
    // The view is looked at after the wait, because the user can have switched between list and
    // map meanwhile. Without a point no marker is set.
    if (point && this.list.isMap()) this.map()?.setCurrentMarker(point);
  }

  /**
   * Stored rows come first, then the outlets of the selection. A row is converted by shownRow,
   * since the panel needs the marks and the phone text; selected outlets have that form already.
   * An unknown id opens nothing.
   */
  protected async openMarker(id: string): Promise<void> {
    const row = this.list.list_outlet().find((row) => row.id === id);
    const outlet = row ? shownRow(row) : this.selection.outletOf(id);
    if (outlet) await this.open.show_map_before_check_in(outlet);
  }

  /** The rows beneath have their distances from then on. */
  protected funCloseModalConfirmReview(): void {
    this.open.fun_close_modal_detail_outlet();
    this.list.load_task();
  }

  /**
   * The panel closes only when the outlet was really taken. If its last visit could not be
   * fetched, the selection is unchanged and the panel stays open for another try.
   */
  protected async funSelect(outlet: ShownReviewOutlet): Promise<void> {
    if (await this.selection.funSelect(outlet)) this.open.fun_close_modal_detail_outlet();
  }

  /**
   * Declining the question gives false, and the panel stays.
   */
  protected async funIgnore(outlet: ShownReviewOutlet): Promise<void> {
    if (await this.selection.funConfirmIgnore(outlet)) this.open.fun_close_modal_detail_outlet();
  }

  protected async funSaveDownloadOutlet(): Promise<void> {
    await this.once(async () => {
      // A failed save ends here with the selection intact, so the user can try again without
      // choosing anew.
      if (!(await this.selection.funSaveDownloadOutlet())) return;
      const { download_outlet: title, successfully: message, ok: button } = this.value_label;
      this.success.set({ title, message, button });
    });
  }

  /** Shows on the map what was downloaded. */
  protected close_modal_mc(): void {
    this.success.set(undefined);
    // Emptied only now and not right after saving, so the pins stay as they were behind the
    // success message. The reload comes last and brings the saved outlets in from the store.
    this.selection.clear();
    this.list.isMap.set(true);
    this.list.load_task();
  }

  /** All are reviewed: what is left is to send it. */
  protected openSavedTask(): Promise<void> {
    return this.navigation.push('SavedWorkReviewsScreen');
  }

  protected click_return(): Promise<void> {
    return this.navigation.root('WorkReviewHomeScreen');
  }
}
