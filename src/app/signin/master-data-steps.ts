import type { DataSetMember } from '../records/stored-data-set';

/** One download of the chain that fills the data set. */
export interface MasterDataStep {
  /** The kind of download: the request's frmPage. */
  page: string;
  /** The members that it writes; with "=" the reply's field of another name. */
  members: readonly (DataSetMember | `${DataSetMember}=${string}`)[];
  refusal: string;
  tag: string;
  /** What parts the status from the tag in the text of a failed request. */
  gap?: string;
}

const step = (
  page: string,
  members: MasterDataStep['members'],
  refusal: string,
  { tag = page, gap }: { tag?: string; gap?: string } = {},
): MasterDataStep => ({ page, members, refusal, tag: `#${tag}`, gap });

/** The downloads in their order. */
export const masterDataSteps: readonly MasterDataStep[] = [
  step(
    'all_new',
    [
      'data_buy_from',
      'day',
      'employee_info',
      'employee_name',
      'merchant_info',
      'message',
      'month',
      'num_month',
      'sale_info',
      'success',
      'year',
      'type_under',
      'modal_printer_star',
      'PlaceSegment',
      'PlaceSegmentTop',
      'store_info',
    ],
    "Can't get data.",
    { tag: 'all' },
  ),
  step(
    'outlet_day_business',
    [
      'outlet_day_full=outlet_day',
      'outlet_day=outlet_day_by_outlet',
      'outlet_business',
      'age_rank',
      'current_smoking_brand',
      'consumer_segmentation',
    ],
    "Can't get data.",
  ),
  step(
    'brand_and_material',
    ['data_brand_audit', 'data_brand_materail'],
    "can't get brand and material",
    {
      tag: 'brand_and_meterial',
    },
  ),
  step('product', ['data_price_scheme_cross_sku', 'data_product'], "can't get product"),
  step(
    'outlet_retention',
    ['data_place_retention', 'data_place_group'],
    "can't get outlet retention",
  ),
  step('outlet_group', ['outlet_group'], "can't get outlet group"),
  step('outlet_geo', ['outlet_geo'], "can't get outlet geo."),
  step('outlet_rank', ['outlet_rank'], "can't get outlet rank"),
  step('visibleLevel', ['visibleLevel'], "can't get visibleLevel"),
  step('branch', ['data_branch'], "can't get branch"),
  step('domestic_trade', ['domestic_trade'], "can't get domestic trade"),
  step('feedback', ['feedback'], "can't get feedback."),
  step('city', ['data_city'], "Can't get city"),
  step('district', ['data_district'], "Can't get district"),
  step('commune', ['data_commune'], "Can't get commune."),
  step('r_and_o', ['R_and_O'], "Can't get R&O.", { tag: 'R&O' }),
  step(
    'gratis_group_and_code',
    ['gratis_group', 'gratis_chart'],
    "Can't get gratis group and code.",
  ),
  step('gratis', ['gratis_promotion_cross_sku', 'gratis_promotion_item'], "Can't get gratis"),
  step('user_cash_register', ['user_cash_register=list'], "Can't get user cash register."),
  step('sku_group', ['sku_group=list'], "Can't get sku group.", { gap: ' <br/>' }),
  step('payment_method', ['payment_method=list'], "Can't get payment method."),
  step('emp_depo_branch', ['emp_depo', 'emp_branch'], 'Can not get Emp Depo Branch', { gap: ' ' }),
  step('branch_company', ['store=data_branch'], "Can't get branch company."),
  step('credit_term', ['credit_term=data_credit_term'], "Can't get Credit Term", { gap: ' <br/>' }),
  step('expenses_group', ['expenses_group=list'], 'Can not get Expenses Group.'),
  step(
    'price_scheme',
    ['list_price_scheme', 'list_price_scheme_cross_sku'],
    'Can not get Price Scheme List',
    { gap: ' <br/>' },
  ),
  step(
    'price_scheme_group_and_code',
    ['price_scheme_group', 'price_scheme_code'],
    'Can not get Price Scheme Group and Code',
  ),
  step(
    'discount_scheme',
    [
      'list_outlet_discount_scheme_group',
      'list_outlet_discount_scheme_code',
      'list_outlet_discount_scheme',
      'list_product_discount_scheme_group',
      'list_product_discount_scheme_code',
      'list_product_discount_scheme',
      'list_product_discount_scheme_cross',
    ],
    'Can not get discount scheme',
  ),
  step('consignment', ['list_consignment=list_data'], 'can not get consignment.'),
];
