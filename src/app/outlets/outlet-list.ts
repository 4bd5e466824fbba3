import { computed, Injectable, signal } from '@angular/core';

import type { MapPoint } from '../core/map/map-marker';
import { AppState } from '../core/state/app-state';
import type { Businesses } from '../places/business-name';
import { PlaceList } from '../places/place-list';
import { placeMarker } from '../places/place-view';
import { storedOutlet, storedOutlets } from '../places/stored-outlets';
import { isTextOne } from '../records/flags';
import { entries } from '../records/keyed';
import {
  correctedRow,
  outletRows,
  sortedRows,
  type OutletRow,
  type OutletSortKey,
} from './outlet-rows';
import { prepareSearch, searchData, type OutletFilter } from './outlet-search';

/** The outlets of the list screen as they were last built, and what the user looks for among them. */
@Injectable()
export class OutletList extends PlaceList<OutletSortKey> {
  readonly data_outlets = signal<readonly OutletRow[]>([]);
  /** The merchant's kinds of business, by which the rows name theirs. */
  readonly outlet_business = signal<Businesses>(undefined);
  /** Empty for all days. */
  readonly id_outlet_day = signal('');
  readonly resultOutlet = computed(() => searchData(this.data_outlets(), this.filter()));
  /** From where the distances of the last build were measured. */
  private from?: MapPoint;

  readonly outlet_day = entries(AppState.dataInfo?.outlet_day).map(([, day]) => day);
  /** The days are offered when the outlets of all of them were downloaded. */
  readonly hasDays = signal(false);
  readonly isLoaded = signal(false);
  /** The last build had no outlet to show. */
  readonly isEmpty = signal(false);
  /** A build has had outlets to show, so that there is something to see on the map. */
  readonly hasBeenFilled = signal(false);
  /** Outlets handled since the last build. */
  readonly handled = signal<ReadonlySet<string>>(new Set());
  /** An outlet that is handled while the map is open leaves it, however often it was handled before. */
  private readonly leftMap = signal<ReadonlySet<string>>(new Set());
  readonly markers = computed(() =>
    this.resultOutlet().flatMap(({ pk_i_id, outlet }) =>
      this.leftMap().has(pk_i_id) ? [] : placeMarker(outlet, pk_i_id, outlet.s_name),
    ),
  );

  /** Builds the list anew, in the chosen order. Every build starts with the actual outlets. */
  load_outlet(): void {
    const { dataInfo, checkedTaskWorkReview, optionworkreview } = AppState;
    this.handled.set(new Set());
    this.startFromTop();
    this.isLoaded.set(true);
    if (!dataInfo?.success) {
      this.data_outlets.set([]);
      return;
    }
    const reviews = isTextOne(optionworkreview) ? entries(checkedTaskWorkReview) : [];
    this.from = this.position;
    const rows = outletRows(storedOutlets(), {
      from: this.from,
      reviewed: new Set(reviews.map(([, { place_id }]) => String(place_id))),
    });
    this.outlet_business.set(dataInfo.outlet_business);
    this.data_outlets.set(sortedRows(rows, this.order(), this.outlet_business()));
    this.check_actual.set(true);
    this.isEmpty.set(this.resultOutlet().length === 0);
    if (!this.isEmpty()) this.hasBeenFilled.set(true);
    const day = dataInfo.outlet_day_id;
    this.hasDays.set(day === '' || day === 'all');
  }

  /** Shows corrected outlets as they are now. All else stays, and so does the place of each in the list. */
  takeCorrections(): void {
    let isChanged = false;
    const rows = this.data_outlets().map((row) => {
      const stored = storedOutlet(row.pk_i_id) ?? row.stored;
      if (stored === row.stored) return row;
      isChanged = true;
      return correctedRow(row, stored, { from: this.from, businesses: this.outlet_business() });
    });
    if (isChanged) this.data_outlets.set(rows);
  }

  OutletAllDay(): void {
    this.search_outlet.set('');
    this.check_actual.set(false);
    this.check_posm.set(false);
    this.id_outlet_day.set('');
  }

  OutletDay(id: string): void {
    this.id_outlet_day.set(id);
    this.search_outlet.set('');
  }

  override prepareSearch(): void {
    prepareSearch(this.data_outlets());
  }

  protected override filter(): OutletFilter {
    return { ...super.filter(), day: this.id_outlet_day() };
  }

  /** A map that is built anew shows all outlets again. */
  beginMap(): void {
    this.leftMap.set(new Set());
  }

  markHandled(id: string): void {
    for (const ids of [this.handled, this.leftMap]) ids.update((before) => new Set(before).add(id));
  }
}
