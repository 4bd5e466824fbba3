/*
 * Builds the rows of the depot route from the stops and payments in AppState and names the fields
 * that a search looks through. The inherited part keeps the position, the order and the shown
 * rows; stopOf leads it from a row back to the stop that `search` reads.
 */
import { Injectable } from '@angular/core';

import { AppState } from '../../core/state/app-state';
import { TextSearch } from '../../core/text/text-search';
import { SearchedRouteList } from '../../places/route-list';
import { sortedPlaces } from '../../places/sorted-places';
import { valuesOf } from '../../records/keyed';
import type { DepotRouteStop } from '../../records/places';
import { depotRows, sortValue, type DepotRow, type DepotSortKey } from './depot-rows';

/**
 * The phone number is searched as it is stored, not as the lists format it.
 */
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
export class DepotList extends SearchedRouteList<DepotRow, DepotRouteStop, DepotSortKey> {
  protected override readonly search = search;

  protected override stopOf({ stop }: DepotRow): DepotRouteStop {
    return stop;
  }

  override load_task(): void {
    const stops = valuesOf(AppState.dataInfo?.routePlanReceivePaymentDepo);
    // Built before sorting, so each row's `position` is its place among the stored stops: the
    // third stop keeps 2 wherever sorting puts it.
    const rows = depotRows(stops, AppState.dataReceivedPayment, this.position);
    this.show(sortedPlaces(rows, this.order(), sortValue));
  }
}
