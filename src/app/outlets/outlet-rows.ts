import type { LabelTable } from '../core/labels/label-table';
import type { MapPoint } from '../core/map/map-marker';
import { convertObject } from '../core/text/copy';
import { funFormatPhone } from '../core/text/phone-number';
import { businessName, type Businesses } from '../places/business-name';
import { distanceLabel, kilometresTo } from '../places/distance-label';
import { lowerCase, sortedPlaces, type PlaceOrder } from '../places/sorted-places';
import { initialAvatar, routePicture, type ListMarks } from '../places/list-marks';
import { panelCard, type PlaceCardView } from '../places/place-card-view';
import { isNumberOne } from '../records/flags';
import type { Outlet } from '../records/places';

/** One outlet of the list. Only what thousands of rows need is worked out before a row is shown. */
export interface OutletRow {
  pk_i_id: string;
  /** The stored record, as the row was made from it. */
  stored: Outlet;
  /** What the row shows: the stored record, or the working copy once the user has opened the outlet. */
  outlet: Outlet;
  copy?: OutletCopy;
  /** Among the stored outlets, before any sorting. */
  position: number;
  /** Work is recorded at the outlet. */
  checked: boolean;
  /** How far away it is; unknown without the phone's or the outlet's position. */
  kilometres?: number;
}

/** An outlet on which the user works: a copy, with what the other screens show of it. */
export interface OutletCopy extends Outlet, ListMarks {
  contact_phone_f: string;
  place_business: string;
}

interface RowTerms {
  /** Where the phone is, if that is known. */
  from?: MapPoint;
  /** The outlets with a saved review, while the user reviews. */
  reviewed?: ReadonlySet<string>;
}

export function outletRows(outlets: readonly Outlet[], { from, reviewed }: RowTerms): OutletRow[] {
  return outlets.map((outlet, position) => {
    const { number_task, checked_task } = outlet;
    const pk_i_id = String(outlet.pk_i_id);
    return {
      pk_i_id,
      stored: outlet,
      outlet,
      position,
      checked:
        Number(number_task) > 0 || isNumberOne(checked_task) || Boolean(reviewed?.has(pk_i_id)),
      kilometres: kilometresTo(outlet, from),
    };
  });
}

/** The rows with how far away each is now; without the phone's position none knows. */
export function measuredRows(rows: readonly OutletRow[], from?: MapPoint): OutletRow[] {
  return rows.map((row) => ({ ...row, kilometres: kilometresTo(row.outlet, from) }));
}

/** The keys by which the list can be sorted, with what each compares. */
const sortKeys = {
  id: ({ pk_i_id }) => Number(pk_i_id),
  code: ({ key_code }) => key_code ?? '',
  name: ({ s_name }) => lowerCase(s_name),
  contact: ({ contact_name }) => lowerCase(contact_name),
  phone_number: ({ contact_phone }) => lowerCase(contact_phone),
  city: ({ city }) => lowerCase(city),
  district: ({ district_name }) => lowerCase(district_name),
  commune: ({ commune_name }) => lowerCase(commune_name),
  outlet_business: (outlet, businesses) =>
    lowerCase(businessName(outlet.place_business_id, businesses)),
} satisfies Record<string, (outlet: Outlet, businesses: Businesses) => string | number>;

export type OutletSortKey = keyof typeof sortKeys;

/** The keys with their captions, in the order in which they are offered. */
export function outletSortKeys(
  value_label: Pick<LabelTable, OutletSortKey>,
  keys = Object.keys(sortKeys) as readonly OutletSortKey[],
) {
  return keys.map((value) => ({ value, text: value_label[value] }));
}

export function sortedRows(
  rows: OutletRow[],
  order: PlaceOrder<OutletSortKey>,
  businesses: Businesses,
): OutletRow[] {
  return sortedPlaces(rows, order, ({ outlet }, key) => sortKeys[key](outlet, businesses));
}

/** What a row shows beyond its record. Some records were stored with the marks of another list. */
export function shownOf(row: Marked, businesses: Businesses) {
  return { ...marksOf(row, businesses), ...distanceLabel(row.kilometres) };
}

/** An outlet that can be chosen as the customer. */
export function customerCard(row: OutletRow): PlaceCardView {
  const { outlet } = row;
  return panelCard({
    ...outlet,
    ...shownOf(row, undefined),
    contact_phone_f: outlet.contact_phone,
  });
}

type Marked = Pick<OutletRow, 'outlet' | 'position' | 'kilometres'>;

function marksOf({ outlet, position }: Marked, businesses: Businesses) {
  return {
    ...initialAvatar(outlet.s_name, position),
    img_direction_route: routePicture(position),
    contact_phone_f: funFormatPhone(outlet.contact_phone),
    place_business: businessName(outlet.place_business_id, businesses),
  };
}

/** Gives the row a copy of its outlet, once: what the user does there never reaches the stored record. */
export function openedOutlet(row: OutletRow, businesses: Businesses): OutletCopy {
  row.copy ??= { ...convertObject(row.outlet), ...shownOf(row, businesses) };
  row.outlet = row.copy;
  return row.copy;
}

/**
 * The row after its stored record was replaced by a corrected one. What the user's work has given the copy stays
 * there, unless the correction has changed it.
 */
export function correctedRow(
  row: OutletRow,
  stored: Outlet,
  { from, businesses }: { from?: MapPoint; businesses: Businesses },
): OutletRow {
  const corrected = { ...row, stored, outlet: stored, kilometres: kilometresTo(stored, from) };
  if (!row.copy) return corrected;
  const changes = Object.fromEntries(
    Object.entries(stored).filter(
      ([member, value]) => value !== row.stored[member as keyof Outlet],
    ),
  );
  const hasMoved = 'coord_lat' in changes || 'coord_lng' in changes;
  const copy = {
    ...row.copy,
    ...convertObject(changes),
    ...marksOf(corrected, businesses),
    ...(hasMoved && distanceLabel(corrected.kilometres)),
  };
  return { ...corrected, outlet: copy, copy };
}
