import { PlaceSearch, type PlaceFilter } from '../places/place-search';
import type { Outlet } from '../records/places';
import type { OutletRow } from './outlet-rows';

export interface OutletFilter extends PlaceFilter {
  /** The id of a visit day; empty for all. */
  day: string;
}

const search = new PlaceSearch<Outlet>(
  ({ s_name, key_code, contact_name, contact_phone, s_address, pk_i_id }) => [
    s_name,
    key_code,
    contact_name,
    contact_phone,
    s_address,
    pk_i_id,
  ],
);

/** Readies the rows for the first letter. */
export function prepareSearch(rows: readonly OutletRow[]): void {
  search.prepare(rows.map(({ outlet }) => outlet));
}

/** The rows that the filter leaves, in their order. A text is searched across all days. */
export function searchData(
  rows: readonly OutletRow[],
  { day, ...filter }: OutletFilter,
): OutletRow[] {
  const passes = search.passes(filter);
  const isAnyDay = !day || filter.term.trim() !== '';
  return rows.filter(
    ({ outlet }) => passes(outlet) && (isAnyDay || String(outlet.place_day_id) === String(day)),
  );
}
