import { Refusal, type Call, type Operation } from './call.ts';
import { downline } from './employees.ts';
import { findOutlet } from './find-outlet.ts';
import { keyedBy } from './keyed.ts';
import { lastVisit } from './last-visits.ts';
import { CHANNELS, SEGMENTS } from './lookups.ts';
import { outletsAround } from './outlet-pages.ts';
import type { Outlet } from './outlets.ts';
import { PICTURE_HOST } from './pictures-address.ts';

const COLOURS = ['#c8372d', '#6f9c34', '#d99a1c', '#7b4aa3', '#0f766e'];
const MOST_OUTLETS = 300;

export const OUTLETS_TO_REVIEW: Record<string, Operation> = {
  api_getdata_outlet_by_lat_lng: outletsToReview,
  api_getdata_task_by_outlet: (call) => ({
    data: lastVisit(call, findOutlet(call.merchant, call.fields.text('outlet_id'))),
  }),
};

/** The outlets around a point that representatives below the caller visit, but for those named already. */
export function outletsToReview({ merchant, employee, fields }: Call) {
  const taken = fields.text('emp_id_downloaded').split(',');
  const representatives = downline(employee).filter(({ group }) => group === '4');
  if (!representatives.length) throw new Refusal('No representative reports to you.');
  const filter = filterOf(fields);
  const outlets = outletsAround(merchant.outlets, fields)
    .filter(filter)
    .flatMap((outlet) => {
      const visitor = representatives.find(({ phone }) => phone === outlet.emp_phone);
      return visitor && !taken.includes(visitor.id) ? [candidate(outlet, visitor)] : [];
    });
  return {
    list_outlet: keyedBy(outlets.slice(0, MOST_OUTLETS), ({ pk_i_id }) => `_${pk_i_id}`),
    list_color: Object.fromEntries(
      representatives.map(({ id }, index) => [
        `_${id}`,
        { color: COLOURS[index % COLOURS.length] },
      ]),
    ),
  };
}

function candidate(outlet: Outlet, visitor: ReturnType<typeof downline>[number]) {
  const { pk_i_id, s_name, s_address, type, contact_name, contact_phone, city_id } = outlet;
  return {
    ...{ pk_i_id, s_name, s_address, type, contact_name, contact_phone, city_id },
    coord_lat: outlet.coord_lat,
    coord_lng: outlet.coord_lng,
    emp_id: visitor.id,
    emp_img: visitor.type ? '' : `${PICTURE_HOST}/pictures/people/${visitor.id}.svg`,
    emp_name: visitor.name,
    emp_s_username: visitor.username,
    emp_s_phone: visitor.phone,
  };
}

/** The field of the search beside what it is compared with. */
const FILTERS: Record<string, (outlet: Outlet) => string | undefined> = {
  outelt_day: ({ place_day_id }) => place_day_id,
  domestic_trade: ({ domestic_trade_id }) => domestic_trade_id,
  segment: ({ pst_name }) => SEGMENTS.find(({ name }) => name === pst_name)?.id,
  channel: ({ ps_name }) => CHANNELS.find(({ name }) => name === ps_name)?.id,
  sub_channel: ({ group_id }) => group_id,
  outlet_business: ({ place_business_id }) => place_business_id,
  outlet_geo_location: ({ place_geo_id }) => place_geo_id,
  outlet_cluster: ({ place_range_id }) => place_range_id,
};

function filterOf(fields: Call['fields']) {
  const wanted = Object.entries(FILTERS).filter(([name]) => fields.text(name));
  return (outlet: Outlet) => wanted.every(([name, read]) => read(outlet) === fields.text(name));
}
