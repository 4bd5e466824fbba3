import { computed, inject, Injectable } from '@angular/core';

import { TextSearch } from '../../core/text/text-search';
import { placeMarker } from '../../places/place-view';
import { SearchedRouteList } from '../../places/route-list';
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
export class DeliveryList extends SearchedRouteList<DeliveryRow, DeliveryPlace> {
  private readonly source = inject(DeliverySource);
  protected override readonly search = search;
  /** The map shows all places, whatever is searched for. */
  readonly markers = computed(() =>
    this.all().flatMap(({ id, place }) => placeMarker(place, id, place.name)),
  );

  constructor() {
    super();
    this.orderByDistance();
  }

  protected override stopOf({ place }: DeliveryRow): DeliveryPlace {
    return place;
  }

  override load_task(): void {
    // A position that was taken on the map tells only how far the places there are.
    if (this.isMap()) return;
    const rows = deliveryRows(this.source.places(), this.position);
    this.show(sortedPlaces(rows, this.order(), () => ''));
  }

  rowWith(id: string): DeliveryRow | undefined {
    return this.all().find((row) => row.id === id);
  }
}
