import { OUTLET_DAYS } from './lookups.ts';
import type { Outlet } from './outlets.ts';

/** The outlet's own fields under the names that they have in a route-plan task. */
export function taskNaming(outlet: Outlet) {
  return {
    p_id: outlet.pk_i_id,
    p_code: outlet.key_code,
    p_name: outlet.s_name,
    p_type: outlet.type,
    p_address: outlet.s_address,
    p_contact_name: outlet.contact_name,
    p_contact_phone: outlet.contact_phone,
    p_contact_email: outlet.contact_email,
    p_coord_lat: outlet.coord_lat,
    p_coord_lng: outlet.coord_lng,
    p_day: OUTLET_DAYS.find((day) => day.id === outlet.place_day_id)?.name ?? '',
    p_city_id: outlet.city_id,
    p_district_id: outlet.district_id,
    p_commune_id: outlet.commune_id,
    p_census_id: outlet.census_id,
    p_group_id: outlet.group_id,
    p_range_id: outlet.place_range_id,
    p_geo_id: outlet.place_geo_id,
    p_place_business_id: outlet.place_business_id,
    p_by_from_id: outlet.by_from_id,
    p_branch_id: outlet.branch_id,
    p_domestic_trade_id: outlet.domestic_trade_id,
    p_item_promotion_group_id: outlet.item_promotion_group_id,
    p_gratis_chart_id: outlet.gratis_chart_id,
    ...sharedFields(outlet),
  };
}

/** The fields that a task carries under the names that they have on the outlet. */
function sharedFields(outlet: Outlet) {
  return {
    city: outlet.city,
    district_name: outlet.district_name,
    commune_name: outlet.commune_name,
    api_code: outlet.api_code,
    branch_name: outlet.branch_name,
    branch_code: outlet.branch_code,
    branch_address: outlet.branch_address,
    branch_phone: outlet.branch_phone,
    ds_id: outlet.ds_id,
    ds_name: outlet.ds_name,
    ds_phone: outlet.ds_phone,
    emp_name: outlet.emp_name,
    emp_phone: outlet.emp_phone,
    ps_name: outlet.ps_name,
    pst_name: outlet.pst_name,
    credit_term_group_id: outlet.credit_term_group_id,
    credit_term_id: outlet.credit_term_id,
    price_scheme_group_id: outlet.price_scheme_group_id,
    price_scheme_code_id: outlet.price_scheme_code_id,
    product_discount_scheme_group: outlet.product_discount_scheme_group,
    product_discount_scheme_code: outlet.product_discount_scheme_code,
    outlet_discount_scheme_group: outlet.outlet_discount_scheme_group,
    outlet_discount_scheme_code: outlet.outlet_discount_scheme_code,
    is_vat: outlet.is_vat,
    is_vat_option: outlet.is_vat_option,
    vat_reg: outlet.vat_reg,
    is_discount: outlet.is_discount,
    is_discount_byQty: outlet.is_discount_byQty,
    discount_by: outlet.discount_by,
    discount_amount: outlet.discount_amount,
    discount_percent: outlet.discount_percent,
    isServiceCharge: outlet.isServiceCharge,
    history: outlet.history,
  };
}
