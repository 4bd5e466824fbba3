import { computed, inject, Injectable, linkedSignal, signal } from '@angular/core';

import { TextSearch } from '../../core/text/text-search';
import { placeMarker } from '../../places/place-view';
import { RouteList } from '../../places/route-list';
import { sortedPlaces } from '../../places/sorted-places';
import { deliveryRows, type DeliveryRow } from './delivery-rows';
import { DeliverySource, type DeliveryPlace } from './delivery-source';

const search = new TextSearch<DeliveryPlace>(
  ({ name, code, contact_phone, contact_name, address }) => [
    name,
    code,
    contact_phone,
    contact_name,
    address,
  ],
);

/** The places that wait for ordered goods as they were last built, the nearest first. */
@Injectable()
export class DeliveryList extends RouteList {
  private readonly source = inject(DeliverySource);
  private readonly data_places = signal<readonly DeliveryRow[]>([]);
  /** What is searched for. After each load that is nothing, until the next letter is typed or deleted. */
  private readonly term = linkedSignal(() => this.search_outlet());
  readonly rows = computed(() => {
    const isFound = search.finds(this.term());
    return this.data_places().filter(({ place }) => isFound(place));
  });
  /** The map shows all places, whatever is searched for. */
  readonly markers = computed(() =>
    this.data_places().flatMap(({ id, place }) => placeMarker(place, id, place.name)),
  );

  constructor() {
    super();
    this.orderByDistance();
  }

  override load_task(): void {
    // A position that was taken on the map tells only how far the places there are.
    if (this.isMap()) return;
    const places = this.source.places();
    const rows = deliveryRows(places, this.position);
    this.data_places.set(sortedPlaces(rows, this.order(), () => ''));
    this.total_task.set(places.length);
    this.term.set('');
    this.isLoaded.set(true);
  }

  rowWith(id: string): DeliveryRow | undefined {
    return this.data_places().find((row) => row.id === id);
  }

  override prepareSearch(): void {
    search.prepare(this.data_places().map(({ place }) => place));
  }
}
