import { computed, inject, Injectable, linkedSignal, signal } from '@angular/core';

import type { MapPoint } from '../core/map/map-marker';
import { AppState } from '../core/state/app-state';
import { Store } from '../core/store/store';
import { TextSearch } from '../core/text/text-search';
import { PlaceList } from '../places/place-list';
import type { PlaceOrder } from '../places/sorted-places';
import { storedOutlet, storedOutlets } from '../places/stored-outlets';
import { outletKey, type Outlet } from '../records/places';
import {
  measuredRows,
  openedOutlet,
  outletRows,
  sortedRows,
  type OutletCopy,
  type OutletRow,
  type OutletSortKey,
} from './outlet-rows';

const search = new TextSearch<Outlet>(
  ({ s_name, key_code, contact_phone, contact_name, s_address }) => [
    s_name,
    key_code,
    contact_phone,
    contact_name,
    s_address,
  ],
);

/** The outlets among which a customer is chosen: the stored ones, and what the server has found beyond them. */
@Injectable()
export class CustomerList extends PlaceList<OutletSortKey> {
  private readonly store = inject(Store);

  /** In their stored order. */
  private readonly data_outlets = signal<readonly OutletRow[]>([]);
  private readonly matching = computed(() => {
    const isFound = search.finds(this.search_outlet());
    return this.data_outlets().filter(({ outlet }) => isFound(outlet));
  });
  /** What a sort or the server has put in their place. It goes with the next letter that is typed or deleted. */
  private readonly inTheirPlace = linkedSignal<readonly OutletRow[] | undefined>(() => {
    this.search_outlet();
    return undefined;
  });
  readonly resultOutlet = computed(() => this.inTheirPlace() ?? this.matching());

  readonly isEmpty = computed(() => !this.data_outlets().length);
  /** A text is typed that no stored outlet has: only the server can know whose it is. */
  readonly isUnknown = computed(
    () => this.search_outlet().trim() !== '' && !this.matching().length,
  );

  private sortBy: PlaceOrder<OutletSortKey>;

  constructor() {
    super();
    this.load_outlet();
  }

  /** Builds the list anew from what is stored, in the order in force. */
  load_outlet(): void {
    this.data_outlets.set(outletRows(storedOutlets(), {}));
    this.show(undefined);
    if (this.sortBy) this.sort(this.sortBy);
  }

  submit_sort(): void {
    this.sort(this.order());
  }

  sortFrom(point: MapPoint): void {
    this.position = point;
    this.sort('distance');
  }

  /** The phone does not know where it is. The list stays, until it is built anew. */
  forgetPosition(): void {
    this.position = undefined;
    this.sortBy = undefined;
  }

  showFound(outlets: readonly Outlet[]): void {
    this.show(outletRows(outlets, {}));
  }

  /** The customer for the one who asked. Whom only the server knew is among the stored outlets from now on. */
  choose(row: OutletRow): OutletCopy {
    const { pk_i_id, stored } = row;
    if (AppState.dataInfo && !storedOutlet(pk_i_id)) {
      const key = outletKey(pk_i_id);
      (AppState.dataInfo.data_outlet ??= {})[key] = stored;
      this.store.save('dataInfo', 'data_outlet', key);
    }
    return openedOutlet(row, AppState.dataInfo?.outlet_business);
  }

  override prepareSearch(): void {
    search.prepare(this.data_outlets().map(({ outlet }) => outlet));
  }

  private sort(order: PlaceOrder<OutletSortKey>): void {
    this.sortBy = order;
    const rows = measuredRows(this.resultOutlet(), this.position);
    this.show(sortedRows(rows, order, undefined));
  }

  private show(rows: readonly OutletRow[] | undefined): void {
    this.inTheirPlace.set(rows);
    this.startFromTop();
  }
}
