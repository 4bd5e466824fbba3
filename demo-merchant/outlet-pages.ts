import { Refusal, type Call } from './call.ts';
import { keyedBy } from './keyed.ts';
import { STORES } from './lookups.ts';
import type { Outlet } from './outlets.ts';
import { stillOpen } from './payments.ts';

const OUTLETS_PER_PAGE = 100;
/** How far around a position outlets are given, in kilometres. */
const NEARBY = 5;
const KILOMETRES_PER_DEGREE = 111;

/** One page of the outlets of a visit day, or of all days. */
export function outletPage(call: Call) {
  const day = call.fields.text('place_day_id');
  const isWanted = (outlet: Outlet) => !day || day === 'all' || outlet.place_day_id === day;
  return pageOf(call.merchant.outlets.filter(isWanted), call);
}

/**
 * One page of the outlets to sell to: those of a store, or those around a position with the nearest first. A name
 * is looked for at any distance.
 */
export function customerPage(call: Call) {
  const { merchant, fields } = call;
  const name = fields.text('outlet_name').trim().toLowerCase();
  const named = merchant.outlets.filter(({ s_name, key_code }) =>
    [s_name, key_code].some((text) => text.toLowerCase().includes(name)),
  );
  if (fields.has('id_company_branch')) {
    const store = fields.text('id_company_branch');
    if (store && !STORES.some(({ id }) => id === store)) {
      throw new Refusal('This branch is not known.');
    }
    return pageOf(
      named.filter(({ store_id }) => !store || store_id === store),
      call,
    );
  }
  return pageOf(outletsAround(named, fields, name ? Infinity : NEARBY), call);
}

/** The outlets around the point that a request names, the nearest first. */
export function outletsAround(
  outlets: readonly Outlet[],
  fields: Call['fields'],
  kilometres = NEARBY,
): Outlet[] {
  const [lat, lng] = [fields.text('lat'), fields.text('lng')].map((text) => Number(text || NaN));
  if (!Number.isFinite(lat) || !Number.isFinite(lng)) throw new Refusal('No position was named.');
  return outlets
    .map((outlet) => ({ outlet, away: kilometresTo(outlet, lat!, lng!) }))
    .filter(({ away }) => away <= kilometres)
    .sort((a, b) => a.away - b.away)
    .map(({ outlet }) => outlet);
}

/** Good enough within a city. Outlets without a position are far from everywhere. */
function kilometresTo({ coord_lat, coord_lng }: Outlet, lat: number, lng: number): number {
  if (!coord_lat || !coord_lng) return Number.MAX_VALUE;
  const narrowing = Math.cos((lat * Math.PI) / 180);
  return (
    Math.hypot(Number(coord_lat) - lat, (Number(coord_lng) - lng) * narrowing) *
    KILOMETRES_PER_DEGREE
  );
}

function pageOf(wanted: readonly Outlet[], { merchant, memory, fields }: Call) {
  const page = fields.count('page_start');
  const rows = wanted
    .slice((page - 1) * OUTLETS_PER_PAGE, page * OUTLETS_PER_PAGE)
    .map((outlet) => ({ ...outlet, invoice_list: stillOpen(outlet.invoice_list, memory) }));
  return {
    merchant_info: merchant.settings,
    total_page: Math.ceil(wanted.length / OUTLETS_PER_PAGE),
    total_row: wanted.length,
    data_outlet: keyedBy(rows, (outlet) => `outlet_${outlet.pk_i_id}`),
  };
}
