import { computed, Injectable, linkedSignal, signal } from '@angular/core';

import { AppState } from '../../core/state/app-state';
import { TextSearch } from '../../core/text/text-search';
import { RouteList } from '../../places/route-list';
import { sortedPlaces } from '../../places/sorted-places';
import { valuesOf } from '../../records/keyed';
import type { DepotRouteStop } from '../../records/places';
import { depotRows, sortValue, type DepotRow, type DepotSortKey } from './depot-rows';

const search = new TextSearch<DepotRouteStop>(
  ({ depo_name, depo_code, depo_contact_name, depo_phone, depo_id, depo_address }) => [
    depo_name,
    depo_code,
    depo_contact_name,
    depo_phone,
    depo_id,
    depo_address,
  ],
);

/** The depots of the collection route as they were last built, and what the user looks for among them. */
@Injectable()
export class DepotList extends RouteList<DepotSortKey> {
  private readonly data_task = signal<readonly DepotRow[]>([]);
  /** What is searched for. After each load that is nothing, until the next letter is typed or deleted. */
  private readonly term = linkedSignal(() => this.search_outlet());
  readonly list_items = computed(() => {
    const isFound = search.finds(this.term());
    return this.data_task().filter(({ stop }) => isFound(stop));
  });

  override load_task(): void {
    const stops = valuesOf(AppState.dataInfo?.routePlanReceivePaymentDepo);
    const rows = depotRows(stops, AppState.dataReceivedPayment, this.position);
    this.data_task.set(sortedPlaces(rows, this.order(), sortValue));
    this.total_task.set(stops.length);
    this.term.set('');
    this.isLoaded.set(true);
  }

  override prepareSearch(): void {
    search.prepare(this.data_task().map(({ stop }) => stop));
  }
}
