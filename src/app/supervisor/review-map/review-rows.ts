import type { MapPoint } from '../../core/map/map-marker';
import { kilometresTo } from '../../places/distance-label';
import { listMarks, type ListMarks } from '../../places/list-marks';
import { panelCard, type PlaceCardView } from '../../places/place-card-view';
import { valuesOf, type Keyed, type SavedRecord } from '../../records/keyed';
import type { ReviewCandidateOutlet, ReviewOutletBundle } from '../../records/outlet-to-review';

/** An outlet to review in the list or on the map, with what sorting needs. */
export interface ReviewRow {
  id: string;
  /** The stored record itself. */
  outlet: ReviewCandidateOutlet;
  /** Among all stored outlets. */
  position: number;
  /** How far away it is; unknown without the phone's or the outlet's position. */
  kilometres?: number;
}

/** An outlet to review with what the screens show of it. */
export interface ShownReviewOutlet extends Omit<ReviewCandidateOutlet, 'pk_i_id'>, ListMarks {
  pk_i_id: string;
  contact_phone_f: string;
}

/** An outlet whose review or closed shop waits to be sent is done: it is left out. */
export function reviewRows(
  bundles: Keyed<ReviewOutletBundle>,
  saved: Keyed<SavedRecord>,
  from?: MapPoint,
): ReviewRow[] {
  const reviewed = new Set(valuesOf(saved).map(({ place_id }) => String(place_id)));
  return valuesOf(bundles)
    .map(({ outletInfo: outlet }, position) => ({ id: String(outlet.pk_i_id), outlet, position }))
    .filter(({ id }) => !reviewed.has(id))
    .map((row) => ({ ...row, kilometres: kilometresTo(row.outlet, from) }));
}

export function shownRow({ outlet, position, kilometres }: ReviewRow): ShownReviewOutlet {
  return {
    ...outlet,
    pk_i_id: String(outlet.pk_i_id),
    ...listMarks(outlet.s_name, { position, kilometres }),
    contact_phone_f: outlet.contact_phone ?? '',
  };
}

/** An outlet that was found around a point. */
export function foundOutlet(
  outlet: ReviewCandidateOutlet,
  position: number,
  from: MapPoint,
): ShownReviewOutlet {
  const kilometres = kilometresTo(outlet, from);
  return shownRow({ id: String(outlet.pk_i_id), outlet, position, kilometres });
}

export function reviewCard(outlet: ShownReviewOutlet): PlaceCardView {
  return {
    ...panelCard(outlet),
    address: outlet.s_address || undefined,
    contact_name: outlet.contact_name || undefined,
    phone: outlet.contact_phone || undefined,
  };
}

export function reviewRowCard(row: ReviewRow): PlaceCardView {
  return reviewCard(shownRow(row));
}
