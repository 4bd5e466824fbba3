import type { MapPoint } from '../../core/map/map-marker';
import { funFormatPhone } from '../../core/text/phone-number';
import { kilometresTo } from '../../places/distance-label';
import { listMarks, type ListMarks } from '../../places/list-marks';
import { distanceOf, marks, type PlaceCardView } from '../../places/place-card-view';
import { coordsOf } from '../../places/place-view';
import type { DeliveryPlace, DeliverySource } from './delivery-source';

/** A place of the list; only what its order needs is worked out before it is shown. */
export interface DeliveryRow {
  id: string;
  place: DeliveryPlace;
  /** Among the downloaded places. */
  position: number;
  /** How far away it is; unknown without the phone's or the place's position. */
  kilometres?: number;
}

/** A place that was opened, in the names of an outlet as well, with what the list shows of it. */
export type ShownDelivery = DeliveryPlace &
  ListMarks & {
    s_name: string;
    s_address?: string;
    key_code?: string;
    contact_phone_f: string;
  };

export function deliveryRows(places: readonly DeliveryPlace[], from?: MapPoint): DeliveryRow[] {
  return places.map((place, position) => ({
    id: String(place.id),
    place,
    position,
    kilometres: kilometresTo(place, from),
  }));
}

export function shownDelivery(
  { place, position, kilometres }: DeliveryRow,
  source: Pick<DeliverySource, 'asOutlet'>,
): ShownDelivery {
  return {
    ...place,
    ...source.asOutlet(place),
    ...listMarks(place.name, { position, kilometres }),
    s_name: place.name,
    contact_phone_f: funFormatPhone(place.contact_phone),
  };
}

/** An address is of use where the map can lead to it. */
export function deliveryRowCard(row: DeliveryRow, source: DeliverySource): PlaceCardView {
  const { place } = row;
  const { address, codes, phone, type } = source.rowOf(place);
  return {
    ...deliveryCard(shownDelivery(row, source)),
    address: (coordsOf(place) && address) || undefined,
    codes: codes || undefined,
    contact_name: place.contact_name || undefined,
    phone: phone || undefined,
    type,
  };
}

/** The panel of a marker. */
export function deliveryCard(place: ShownDelivery): PlaceCardView {
  return {
    ...marks(place),
    name: place.name,
    address: place.address || undefined,
    phone: place.contact_phone || undefined,
    distance: distanceOf(place),
  };
}
