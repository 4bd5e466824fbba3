import type { Call } from './call.ts';
import { keyedBy } from './keyed.ts';

const OUTLETS_PER_PAGE = 100;

/** One page of the outlets of a visit day, or of all days. */
export function outletPage({ merchant, fields }: Call) {
  const day = fields.text('place_day_id');
  const page = fields.count('page_start');
  const wanted = merchant.outlets.filter(
    (outlet) => !day || day === 'all' || outlet.place_day_id === day,
  );
  const rows = wanted.slice((page - 1) * OUTLETS_PER_PAGE, page * OUTLETS_PER_PAGE);
  return {
    merchant_info: merchant.settings,
    total_page: Math.ceil(wanted.length / OUTLETS_PER_PAGE),
    total_row: wanted.length,
    data_outlet: keyedBy(rows, (outlet) => `outlet_${outlet.pk_i_id}`),
  };
}
