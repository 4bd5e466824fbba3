import { computed, inject, Injectable, signal } from '@angular/core';

import { LanguageService } from '../../core/labels/language-service';
import type { MapMarker, MapPoint } from '../../core/map/map-marker';
import { Navigation } from '../../core/navigation/navigation';
import { Dialogs } from '../../core/overlays/dialogs';
import { markup } from '../../core/overlays/markup';
import { Store } from '../../core/store/store';
import { coordsOf } from '../../places/place-view';
import { reviewKey, type ReviewedVisit } from '../../records/outlet-to-review';
import { ReviewRequests } from './review-requests';
import type { ShownReviewOutlet } from './review-rows';

/** Of the pins of all chosen outlets. */
const chosenColor = '#094ce6';

/** The outlets around a point of the map, and which of them are chosen for review: one for each representative. */
@Injectable()
export class ReviewSelection {
  private readonly requests = inject(ReviewRequests);
  private readonly dialogs = inject(Dialogs);
  private readonly navigation = inject(Navigation);
  private readonly store = inject(Store);
  private readonly value_label = inject(LanguageService).current();

  private point?: MapPoint;
  private readonly found = signal<readonly ShownReviewOutlet[]>([]);
  private readonly outletToSave = signal<
    readonly { outlet: ShownReviewOutlet; visit: ReviewedVisit }[]
  >([]);
  private readonly chosen = computed(() => this.outletToSave().map(({ outlet }) => outlet));
  readonly total_selected_outlet = computed(() => this.chosen().length);
  readonly markers = computed(() => [...this.found(), ...this.chosen()].flatMap(markerOf));
  readonly canSearch = signal(false);
  readonly canDownload = signal(false);

  /** While the point moves there is nothing to be done, and then first a search. */
  move(): void {
    this.canSearch.set(false);
    this.canDownload.set(false);
  }

  rest(point: MapPoint): void {
    this.point = point;
    this.canSearch.set(true);
  }

  outletOf(id: string): ShownReviewOutlet | undefined {
    return [...this.chosen(), ...this.found()].find(({ pk_i_id }) => pk_i_id === id);
  }

  isChosen({ pk_i_id }: ShownReviewOutlet): boolean {
    return this.chosen().some((outlet) => outlet.pk_i_id === pk_i_id);
  }

  /** Searches around the point. Those that were found before leave the map, the chosen ones stay. */
  async funLoadOutlet(): Promise<void> {
    const result = await this.navigation.modal('ReviewOutletFilterDialog');
    const { point } = this;
    if (result?.done !== 1 || !point) return;
    this.found.set([]);
    const taken = this.chosen().map(({ emp_id }) => String(emp_id));
    const outlets = await this.requests.outletsAround(point, taken, result.dataFilter);
    if (!outlets) return;
    this.found.set(outlets);
    this.canDownload.set(taken.length > 0);
    this.canSearch.set(outlets.length === 0);
    if (!outlets.length) await this.dialogs.alert(markup`${this.value_label.outlet}: 0`);
  }

  /** Takes the outlet with its last visit; the representative's other outlets leave the map. */
  async funSelect(outlet: ShownReviewOutlet): Promise<boolean> {
    const visit = this.point && (await this.requests.lastVisit(this.point, outlet.pk_i_id));
    if (!visit) return false;
    const index = this.total_selected_outlet() + 1;
    const chosen = { outlet: { ...outlet, color: chosenColor, index }, visit };
    this.outletToSave.update((all) => [...all, chosen]);
    const representative = String(outlet.emp_id);
    this.found.update((all) => all.filter(({ emp_id }) => String(emp_id) !== representative));
    this.canDownload.set(true);
    this.canSearch.set(false);
    return true;
  }

  async funConfirmIgnore({ pk_i_id }: ShownReviewOutlet): Promise<boolean> {
    if (!(await this.dialogs.ask(this.value_label.msg_81))) return false;
    this.outletToSave.update((all) => all.filter(({ outlet }) => outlet.pk_i_id !== pk_i_id));
    this.canDownload.set(false);
    this.canSearch.set(true);
    return true;
  }

  /** The next selection begins anew, when all of this one are reviewed and sent. */
  clear(): void {
    this.found.set([]);
    this.outletToSave.set([]);
    this.canDownload.set(false);
    this.canSearch.set(false);
  }

  /** Keeps the chosen outlets on the phone; false when they do not fit, and the user has been told. */
  funSaveDownloadOutlet(): Promise<boolean> {
    return this.store.saveWork((change) => {
      for (const { outlet, visit } of this.outletToSave()) {
        const bundle = { ...visit, outletInfo: outlet };
        change.set(['OutletListToCheckWorkReview', reviewKey(outlet.pk_i_id)], bundle);
      }
    });
  }
}

function markerOf(outlet: ShownReviewOutlet): MapMarker[] {
  const { pk_i_id: id, s_name: label, color = '', index: number } = outlet;
  const place = coordsOf(outlet);
  const look = { color, photo: outlet.emp_img, number };
  return place ? [{ ...place, id, label, look }] : [];
}
