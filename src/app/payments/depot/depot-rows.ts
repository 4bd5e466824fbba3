import type { MapPoint } from '../../core/map/map-marker';
import { funFormatPhone } from '../../core/text/phone-number';
import { kilometresTo } from '../../places/distance-label';
import { listMarks, type ListMarks } from '../../places/list-marks';
import { panelCard, type PlaceCardView } from '../../places/place-card-view';
import { plannedVisit } from '../../places/planned-visit';
import { lowerCase } from '../../places/sorted-places';
import { depotAsOutlet, isDepotCollection } from '../../records/depot-collection';
import { valuesOf, type Keyed, type SavedRecord } from '../../records/keyed';
import type { DepotRouteStop, Outlet } from '../../records/places';

/** A stop of the route in the list, with what sorting needs. */
export interface DepotRow {
  task_id: string;
  /** The stored record itself. */
  stop: DepotRouteStop;
  /** Among the stored stops. */
  position: number;
  /** Its payments are collected. */
  checked: boolean;
  /** How far away it is; unknown without the phone's or the depot's position. */
  kilometres?: number;
}

/** A depot in the names of an outlet, with what the lists show of it. */
export interface ShownDepot extends Outlet, ListMarks {
  stop: DepotRouteStop;
  checked: boolean;
  contact_phone_f: string;
}

/** A stop is done as soon as its collection is saved, and open again when that is deleted. */
export function depotRows(
  stops: readonly DepotRouteStop[],
  payments: Keyed<SavedRecord>,
  from?: MapPoint,
): DepotRow[] {
  const collected = new Set(
    valuesOf(payments)
      .filter(isDepotCollection)
      .map(({ task_id }) => String(task_id)),
  );
  return stops.map((stop, position) => ({
    task_id: stop.task_id,
    stop,
    position,
    checked: collected.has(String(stop.task_id)),
    kilometres: kilometresTo(depotAsOutlet(stop), from),
  }));
}

/** The keys by which depots can be sorted, in the order in which they are offered, with what each compares. */
const sortKeys = {
  outlet_name: ({ depo_name }) => lowerCase(depo_name),
  outlet_contact: ({ depo_contact_name }) => lowerCase(depo_contact_name),
  status: ({ status_visited }) => lowerCase(status_visited),
  outlet_id: ({ depo_id }) => Number(depo_id),
  outlet_code: ({ depo_code }) => lowerCase(depo_code),
  task_id: ({ task_id }) => Number(task_id),
  phone_number: ({ depo_phone }) => lowerCase(depo_phone),
} satisfies Record<string, (stop: DepotRouteStop) => string | number>;

export type DepotSortKey = keyof typeof sortKeys;
export const depotSortKeys = Object.keys(sortKeys) as DepotSortKey[];

export function sortValue({ stop }: DepotRow, key: DepotSortKey): string | number {
  return sortKeys[key](stop);
}

export function shownDepot({ stop, position, checked, kilometres }: DepotRow): ShownDepot {
  return {
    ...depotAsOutlet(stop),
    ...listMarks(stop.depo_name, { position, kilometres }),
    stop,
    checked,
    contact_phone_f: funFormatPhone(stop.depo_phone),
  };
}

/** A depot in its panel. */
export function depotCard(depot: ShownDepot): PlaceCardView {
  const { s_address, contact_name, contact_phone, contact_phone_f, stop, checked } = depot;
  return {
    ...panelCard(depot),
    address: s_address || undefined,
    contact_name: contact_name || undefined,
    phone: contact_phone ? contact_phone_f : undefined,
    schedule: plannedVisit(stop, checked),
  };
}

export function depotRowCard(row: DepotRow): PlaceCardView {
  return { ...depotCard(shownDepot(row)), codes: row.stop.depo_code || undefined };
}
