import { TextSearch } from '../core/text/text-search';
import type { Outlet } from '../records/places';
import type { OutletRow } from './outlet-rows';

export interface OutletFilter {
  /** As typed, with its blanks. */
  term: string;
  isActual: boolean;
  isPosm: boolean;
  /** The id of a visit day; empty for all. */
  day: string;
}

const search = new TextSearch<Outlet>(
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
  { term, isActual, isPosm, day }: OutletFilter,
): OutletRow[] {
  const code = isActual === isPosm ? '' : isActual ? '0' : '1';
  const hasType = ({ outlet }: OutletRow) => String(outlet.type ?? '').includes(code);
  if (term.trim()) {
    const isFound = search.finds(term);
    return rows.filter((row) => hasType(row) && isFound(row.outlet));
  }
  return rows.filter(
    (row) => hasType(row) && (!day || String(row.outlet.place_day_id) === String(day)),
  );
}
