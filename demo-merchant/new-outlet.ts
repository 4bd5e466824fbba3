import type { Employee } from './employees.ts';
import { CREDIT_TERMS, DEPOTS, SEGMENTS } from './lookups.ts';
import { NO_HISTORY } from './outlet-history.ts';
import { depotFields, namesOf, numbersOf, peopleFields } from './outlet-parts.ts';
import type { Outlet } from './outlets.ts';

/** An outlet that an employee has just found: it owes nothing, and nothing is agreed with it yet. */
export function newOutlet(index: number, finder: Employee): Outlet {
  const places = { city_id: '', district_id: '', commune_id: '', domestic_trade_id: '1' };
  return {
    ...numbersOf(index),
    ...places,
    ...namesOf(places),
    ...depotFields(DEPOTS[0] as (typeof DEPOTS)[number]),
    ...peopleFields(finder),
    s_name: '',
    api_code: '',
    type: '0',
    photo: '',

    s_address: '',
    contact_name: '',
    contact_phone: '',
    contact_email: '',
    coord_lat: '',
    coord_lng: '',

    place_day_id: '',
    group_id: '3',
    place_business_id: '',
    place_geo_id: '',
    place_range_id: '3',
    by_from_id: '',
    ust_type: '',
    store_id: '',
    branch_id: '',
    branch_store_id: '',
    pst_name: SEGMENTS[1]?.name ?? '',

    credit_term_group_id: CREDIT_TERMS[0]?.id ?? '',
    credit_term_id: CREDIT_TERMS[0]?.terms[0]?.id ?? '',
    price_scheme_group_id: '',
    price_scheme_code_id: '',
    product_discount_scheme_group: '',
    product_discount_scheme_code: '',
    outlet_discount_scheme_group: '',
    outlet_discount_scheme_code: '',
    item_promotion_group_id: '',
    gratis_chart_id: '',

    is_vat: '0',
    is_vat_option: '0',
    vat_reg: '',
    is_discount: '0',
    is_discount_byQty: '0',
    discount_by: '',
    discount_amount: '',
    discount_percent: '',
    isServiceCharge: '0',
    discount_sku: {},
    vat_sku: {},

    number_task: 0,
    history: NO_HISTORY,
    invoice_list: {},
  };
}
