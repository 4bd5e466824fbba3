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

/** The rows that the filter leaves, in their order. A text is searched across all days. */
export function searchData(
  rows: readonly OutletRow[],
  { term, isActual, isPosm, day }: OutletFilter,
): OutletRow[] {
  const code = isActual === isPosm ? '' : isActual ? '0' : '1';
  const hasType = ({ outlet }: OutletRow) => String(outlet.type ?? '').includes(code);
  if (term.trim()) {
    const text = term.toLowerCase();
    return rows.filter((row) => hasType(row) && searchedText(row).includes(text));
  }
  return rows.filter(
    (row) => hasType(row) && (!day || String(row.outlet.place_day_id) === String(day)),
  );
}

/** What a search looks at. The records outlive the lists that are built from them. */
const searchedTexts = new WeakMap<Outlet, string>();

/** Readies all rows, so that the first letter has not to wait for thousands of texts. */
export function prepareSearch(rows: readonly OutletRow[]): void {
  rows.forEach(searchedText);
}

function searchedText({ outlet }: OutletRow): string {
  const known = searchedTexts.get(outlet);
  if (known !== undefined) return known;
  const { s_name, key_code, contact_name, contact_phone, s_address, pk_i_id } = outlet;
  // Joined by a character that no term can hold, so that none is found across two fields.
  const text = [s_name, key_code, contact_name, contact_phone, s_address, pk_i_id]
    .join('\n')
    .toLowerCase();
  searchedTexts.set(outlet, text);
  return text;
}
