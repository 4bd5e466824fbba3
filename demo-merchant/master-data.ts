import { MONTH_NAMES } from './calendar.ts';
import type { Call, Operation } from './call.ts';
import { employeeProfile } from './employees.ts';
import { keyed } from './keyed.ts';
import {
  businessLookups,
  DEPOTS,
  FIRST_STEP_LOOKUPS,
  LOOKUP_STEPS,
  OUTLET_DAYS,
  OUTLET_GROUPS,
  STORES,
} from './lookups.ts';
import { brandsAndMaterials, returnableProducts } from './materials.ts';
import { OFFER_SCHEMES } from './offer-schemes.ts';
import { PRICE_SCHEMES } from './price-schemes.ts';
import { PRODUCT_GROUPS } from './product-range.ts';
import { consignedNow } from './visits.ts';

const PRODUCTS_PER_PAGE = 50;

/** The steps of the download that follows a sign-in, by their `frmPage`, in its order. */
export const MASTER_DATA: Record<string, Operation> = {
  all_new: whoAndWhere,
  outlet_day_business: ({ merchant }) => ({
    outlet_day: OUTLET_DAYS,
    outlet_day_by_outlet: OUTLET_DAYS.filter((day) =>
      merchant.outlets.some((outlet) => outlet.place_day_id === day.id),
    ),
    ...businessLookups(
      merchant.products.slice(0, 6).map(({ id, name, photo }) => ({ id, name, image: photo })),
    ),
  }),
  brand_and_material: brandsAndMaterials,
  product: productPage,
  outlet_retention: () => ({
    data_place_retention: { retention_rate: '86.50' },
    data_place_group: keyed(
      OUTLET_GROUPS.map((group) => ({ id: group.pk_i_id, ...group, retention_rate: '86.50' })),
    ),
  }),
  outlet_group: () => LOOKUP_STEPS.outlet_group,
  outlet_geo: () => LOOKUP_STEPS.outlet_geo,
  outlet_rank: () => LOOKUP_STEPS.outlet_rank,
  visibleLevel: () => LOOKUP_STEPS.visibleLevel,
  branch: () => LOOKUP_STEPS.branch,
  domestic_trade: () => LOOKUP_STEPS.domestic_trade,
  feedback: () => LOOKUP_STEPS.feedback,
  city: () => LOOKUP_STEPS.city,
  district: () => LOOKUP_STEPS.district,
  commune: () => LOOKUP_STEPS.commune,
  r_and_o: ({ merchant }) => ({ R_and_O: returnableProducts(merchant.products) }),
  gratis_group_and_code: () => ({
    gratis_group: keyed(OFFER_SCHEMES.groups),
    gratis_chart: keyed(OFFER_SCHEMES.codes),
  }),
  gratis: ({ merchant }) => merchant.offerSchemes,
  user_cash_register: ({ employee }) => ({
    list: employee.type === '5' ? keyed([{ id: '1', code: 'CR1', name: 'Van 1' }]) : {},
  }),
  sku_group: () => ({ list: keyed(PRODUCT_GROUPS.map(({ id, name }) => ({ id, name }))) }),
  payment_method: () => LOOKUP_STEPS.payment_method,
  emp_depo_branch: ({ employee }) => {
    const [depot] = DEPOTS;
    const store = STORES.find((store) => store.id === employee.store);
    return {
      emp_depo: {
        id: depot?.id,
        code: depot?.code,
        name: depot?.name,
        contact_phone: depot?.phone,
      },
      emp_branch: { ...store, contact_phone: '023000101' },
    };
  },
  branch_company: () => LOOKUP_STEPS.branch_company,
  credit_term: () => LOOKUP_STEPS.credit_term,
  expenses_group: () => LOOKUP_STEPS.expenses_group,
  price_scheme: ({ merchant }) => merchant.priceSchemes,
  price_scheme_group_and_code: () => ({
    price_scheme_group: keyed(PRICE_SCHEMES.groups),
    price_scheme_code: keyed(PRICE_SCHEMES.codes),
  }),
  discount_scheme: ({ merchant }) => merchant.discountSchemes,
  consignment: ({ merchant, memory }) => ({ list_data: consignedNow(merchant, memory) }),
};

function whoAndWhere({ merchant, employee, now }: Call) {
  const store = STORES.find((store) => store.id === employee.store);
  return {
    ...FIRST_STEP_LOOKUPS,
    message: '',
    day: String(now.getDate()),
    month: MONTH_NAMES[now.getMonth()],
    num_month: String(now.getMonth() + 1),
    year: String(now.getFullYear()),
    employee_name: employee.name,
    employee_info: employeeProfile(employee),
    merchant_info: merchant.settings,
    sale_info: { name: employee.name, phone: employee.phone, api_code: `TX${employee.id}` },
    store_info: {
      s_name: store?.name,
      s_address: '45 Monivong Boulevard',
      commune_name: 'Srah Chak',
      district_name: 'Doun Penh',
      city: 'Phnom Penh',
      contact_phone: '023000101',
      exchange_rate: '4080',
      service_charge: '',
      vat_percent: '10',
    },
  };
}

function productPage({ merchant, fields }: Call) {
  const page = fields.count('page_start');
  const all = [...merchant.products, ...merchant.rivalProducts];
  const rows = all.slice((page - 1) * PRODUCTS_PER_PAGE, page * PRODUCTS_PER_PAGE);
  return {
    data_price_scheme_cross_sku: merchant.tradePriceSets,
    data_product: keyed(rows, 'pro_'),
    count_row: rows.length,
    total_page: Math.ceil(all.length / PRODUCTS_PER_PAGE),
  };
}
