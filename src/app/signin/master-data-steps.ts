import type { Failure } from '../core/failure';
import { isAccepted, type ServerReply } from '../core/server/server-client';
import { entries, type Keyed } from '../records/keyed';
import type { DataSetMember } from '../records/stored-data-set';

/** One download of the chain that fills the data set. */
export interface MasterDataStep {
  /** The kind of download: the request's frmPage. */
  page: string;
  /** The members that it writes; with "=" the reply's field of another name. */
  members: readonly (DataSetMember | `${DataSetMember}=${string}`)[];
  /** What the user is told of a refusal, when `reason` finds no words of the server's own. */
  refusal: string;
  reason?: (reply: ServerReply) => string | undefined;
  /** What stands between the opening and the tag when the request has failed. */
  told: (failure: Failure) => string;
  tag: string;
  accepts: (reply: ServerReply) => boolean;
  /** The field whose records come in pages. */
  paged?: string;
  /** What becomes of a field on its way into the set. */
  convert?: (value: unknown, field: string) => unknown;
  /** It follows the answer before at once, and nobody waits until the user has read of its problem. */
  isImmediate?: boolean;
}

const told =
  (gap = '<br/>') =>
  ({ status }: Failure) =>
    `<br/>${status}${gap}`;

const step = (
  page: string,
  members: MasterDataStep['members'],
  refusal: string,
  { tag = page, ...others }: Partial<MasterDataStep> = {},
): MasterDataStep => ({
  page,
  members,
  refusal,
  told: told(),
  accepts: ({ success }) => success === true,
  ...others,
  tag: `#${tag}`,
});

/** The first downloads name the kind of a failure. */
const named = { told: ({ name, status }: Failure) => ` <br/>${name || status}<br/>` };

/** The server lists the outlet days; the app looks them up by "_" and their id. */
function keyedDays(value: unknown, field: string): unknown {
  if (!field.startsWith('outlet_day')) return value;
  const days = entries(value as Keyed<{ id: string; name: string }>);
  return Object.fromEntries(days.map(([, { id, name }]) => [`_${id}`, { id, code: name, name }]));
}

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
    {
      ...named,
      tag: 'all',
      accepts: isAccepted,
      reason: ({ error, message }) =>
        (error as { message?: string } | undefined)?.message || message,
    },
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
    {
      ...named,
      accepts: isAccepted,
      reason: ({ message }) => message,
      convert: keyedDays,
      isImmediate: true,
    },
  ),
  step(
    'brand_and_material',
    ['data_brand_audit', 'data_brand_materail'],
    "can't get brand and material",
    { ...named, tag: 'brand_and_meterial' },
  ),
  step(
    'product',
    ['data_price_scheme_cross_sku', 'data_product', 'current_using_brand=data_product'],
    "can't get product",
    { ...named, paged: 'data_product' },
  ),
  step(
    'outlet_retention',
    ['data_place_retention', 'data_place_group'],
    "can't get outlet retention",
    named,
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
  step('sku_group', ['sku_group=list'], "Can't get sku group.", { told: told(' <br/>') }),
  step('payment_method', ['payment_method=list'], "Can't get payment method."),
  step('emp_depo_branch', ['emp_depo', 'emp_branch'], 'Can not get Emp Depo Branch', {
    told: told(' '),
  }),
  step('branch_company', ['store=data_branch'], "Can't get branch company."),
  step('credit_term', ['credit_term=data_credit_term'], "Can't get Credit Term", {
    told: told(' <br/>'),
  }),
  step('expenses_group', ['expenses_group=list'], 'Can not get Expenses Group.'),
  step(
    'price_scheme',
    ['list_price_scheme', 'list_price_scheme_cross_sku'],
    'Can not get Price Scheme List',
    { told: told(' <br/>') },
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
