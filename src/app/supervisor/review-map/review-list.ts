import { Injectable, signal } from '@angular/core';

import type { MapPoint } from '../../core/map/map-marker';
import { AppState } from '../../core/state/app-state';
import { RouteList } from '../../places/route-list';
import { sortedPlaces } from '../../places/sorted-places';
import { valuesOf } from '../../records/keyed';
import { reviewRows, type ReviewRow } from './review-rows';

/** The outlets that are still to be reviewed. They can be ordered by their distance only. */
@Injectable()
export class ReviewList extends RouteList<never> {
  readonly list_outlet = signal<readonly ReviewRow[]>([]);
  /** Where the user has let the phone be found: reviews tell it. A look at an outlet does not count. */
  located?: MapPoint;

  override load_task(): void {
    const { OutletListToCheckWorkReview: bundles, checkedTaskWorkReview } = AppState;
    const rows = reviewRows(bundles, checkedTaskWorkReview, this.position);
    this.list_outlet.set(sortedPlaces(rows, this.order(), () => 0));
    this.total_task.set(valuesOf(bundles).length);
    this.isLoaded.set(true);
  }

  override async sort_outlet_by_lat_lng(): Promise<MapPoint | undefined> {
    const point = await super.sort_outlet_by_lat_lng();
    if (point) this.located = point;
    return point;
  }

  /** There is no search. */
  override prepareSearch(): void {}
}
