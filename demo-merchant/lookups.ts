import { CITIES, COMMUNES, DISTRICTS } from './districts.ts';
import { keyed, keyedBy } from './keyed.ts';
import { DOMESTIC_TRADES } from './products.ts';
import { SHOP_KINDS } from './shop-names.ts';

type Named = readonly [id: string, code: string, name: string];

const named = (entries: readonly Named[]) =>
  entries.map(([id, code, name]) => ({ id, code, name }));

export const OUTLET_DAYS = [
  { id: '1', name: 'Monday' },
  { id: '2', name: 'Tuesday' },
  { id: '3', name: 'Wednesday' },
  { id: '4', name: 'Thursday' },
  { id: '5', name: 'Friday' },
  { id: '6', name: 'Saturday' },
  { id: '7', name: 'Sunday' },
  { id: '8', name: 'On call' },
];

export const OUTLET_GROUPS = [
  { pk_i_id: '1', s_name: 'Key outlet', key_code: 'KEY' },
  { pk_i_id: '2', s_name: 'Regular outlet', key_code: 'REG' },
  { pk_i_id: '3', s_name: 'New outlet', key_code: 'NEW' },
];

export const OUTLET_AREAS = [
  { pk_i_id: '1', s_name: 'City centre', key_code: 'CTR' },
  { pk_i_id: '2', s_name: 'Inner ring', key_code: 'RNG' },
  { pk_i_id: '3', s_name: 'Suburb', key_code: 'SUB' },
];

export const OUTLET_RANKS = [
  { pk_i_id: '1', s_name: 'Gold', s_description: 'A: over $2,000 a month' },
  { pk_i_id: '2', s_name: 'Silver', s_description: 'B: $500 to $2,000 a month' },
  { pk_i_id: '3', s_name: 'Bronze', s_description: 'C: under $500 a month' },
];

export const SUPPLY_SOURCES = [
  { id: '1', name: 'Sales representative' },
  { id: '2', name: 'Depot' },
  { id: '3', name: 'Wholesaler' },
  { id: '4', name: 'Market' },
];

export const CHANNELS = named([
  ['1', 'ON', 'On-premise'],
  ['2', 'OFF', 'Off-premise'],
]);

export const SEGMENTS = named([
  ['1', 'PRM', 'Premium'],
  ['2', 'MNS', 'Mainstream'],
  ['3', 'VAL', 'Value'],
]);

/** The company's own stores; an employee who works under one sells by its domestic trades. */
export const STORES = named([
  ['1', 'PP1', 'Phnom Penh Central Store'],
  ['2', 'PP2', 'Chaom Chau Store'],
]);

/** The distributors' depots. */
export const DEPOTS = [
  {
    id: '1',
    code: 'DPN',
    name: 'Depot Ruessei Kaev',
    address: 'National Road 5, Kilometre 6',
    phone: '023000110',
    latitude: '11.618400',
    longitude: '104.899300',
    keeper: 'Heng Sovann',
  },
  {
    id: '2',
    code: 'DPS',
    name: 'Depot Mean Chey',
    address: 'Street 271, Stueng Mean Chey',
    phone: '023000120',
    latitude: '11.533800',
    longitude: '104.897500',
    keeper: 'Ly Bopha',
  },
  {
    id: '3',
    code: 'DPE',
    name: 'Depot Chbar Ampov',
    address: 'National Road 1, Nirouth',
    phone: '023000130',
    latitude: '11.526700',
    longitude: '104.966200',
    keeper: 'ជា សុជាតា',
  },
];

export const DEPOT_BRANCHES = DEPOTS.flatMap(({ id }) =>
  ['North', 'South'].map((side, index) => ({ id: `${id}${index + 1}`, side, depot: id })),
);

const PAYMENT_METHODS = [
  { id: '1', name: 'Cash' },
  { id: '2', name: 'Bank transfer' },
  { id: '3', name: 'QR payment' },
  { id: '4', name: 'Cheque' },
];

const term = (id: string, code: string, name: string, days: number, kind: 1 | 2 | 3, fee = '') => ({
  id,
  code,
  name,
  term_day: String(days),
  term_day_typeId: String(kind),
  valueTypeId: '1',
  fixed_amount: '',
  percent_amount: fee,
  is_payment_required: '0',
  valueTypePaymentRequired: '1',
  percent_amount_payment_required: '',
  fixed_amount_payment_required: '',
  is_delete: '0',
});

export const CREDIT_TERMS = [
  {
    id: '1',
    code: 'CASH',
    name: 'Cash terms',
    terms: [
      {
        ...term('11', 'COD', 'Cash on delivery', 0, 1),
        is_payment_required: '1',
        percent_amount_payment_required: '100',
      },
      {
        ...term('12', 'HALF', 'Half now, rest in 7 days', 7, 1),
        is_payment_required: '1',
        percent_amount_payment_required: '50',
      },
    ],
  },
  {
    id: '2',
    code: 'CREDIT',
    name: 'Credit terms',
    terms: [
      term('21', 'N15', '15 days', 15, 1),
      term('22', 'N30', '30 days', 30, 1, '1'),
      term('23', 'EOM', 'First of next month', 1, 2, '1.5'),
      term('24', 'M10', 'One month and 10 days', 10, 3, '2'),
    ],
  },
];

const FEEDBACK_TOPICS = named([
  ['1', 'SRV', 'How satisfied is the owner with our deliveries?'],
  ['2', 'PRC', 'Are our shelf prices in line with the neighbouring shops?'],
  ['3', 'QLT', 'Did customers complain about the quality of a product?'],
  ['4', 'CMP', 'តើដៃគូប្រកួតប្រជែងមានការផ្សព្វផ្សាយថ្មីអ្វីខ្លះ?'],
  ['5', 'DSP', 'Would the owner accept a cooler or a display rack?'],
]);

export const EXPENSE_GROUPS = named([
  ['1', 'FUEL', 'Fuel'],
  ['2', 'PARK', 'Parking and tolls'],
  ['3', 'MEAL', 'Meals'],
  ['4', 'REP', 'Vehicle repairs'],
  ['5', 'TEL', 'Phone credit'],
]);

const CONSUMER_GROUPS = [
  { id: '1', name: 'Occasion', segments: ['At home', 'With friends', 'At work', 'On the road'] },
  { id: '2', name: 'Frequency', segments: ['Every day', 'Every week', 'Now and then'] },
];

/** Whom an outlet belongs to: one of the company's stores or a distributor's depot. */
export const OUTLET_OWNERS = [
  { id: '1', name: "Company's branch" },
  { id: '2', name: 'Depot' },
];

/** What the step `outlet_day_business` brings besides the visit days. */
export function businessLookups(brands: readonly { id: string; name: string; image: string }[]) {
  return {
    outlet_business: keyed(named(SHOP_KINDS.map(({ id, code, name }) => [id, code, name])), 'biz_'),
    age_rank: keyed(
      ['18 to 24', '25 to 34', '35 to 44', '45 to 54', '55 and over'].map((name, index) => ({
        id: String(index + 1),
        name,
      })),
    ),
    current_smoking_brand: keyed(brands),
    consumer_segmentation: keyed(
      CONSUMER_GROUPS.map(({ id, name, segments }) => ({
        id,
        name,
        list: keyed(segments.map((name, index) => ({ id: `${id}${index + 1}`, name }))),
      })),
    ),
  };
}

/** The choices of the outlet forms and the printer set-up that come with the first step. */
export const FIRST_STEP_LOOKUPS = {
  data_buy_from: keyed(SUPPLY_SOURCES),
  type_under: keyed(OUTLET_OWNERS),
  modal_printer_star: keyed([
    { id: '1', name: 'SM-S230i' },
    { id: '2', name: 'SM-T300i' },
    { id: '3', name: 'SM-T400i' },
  ]),
  PlaceSegment: keyed(CHANNELS),
  PlaceSegmentTop: keyed(SEGMENTS),
};

/** The lookups that need no other data, by the step that downloads them. */
export const LOOKUP_STEPS = {
  outlet_group: { outlet_group: keyedBy(OUTLET_GROUPS, (group) => `group_${group.pk_i_id}`) },
  outlet_geo: { outlet_geo: keyedBy(OUTLET_AREAS, (area) => `geo_${area.pk_i_id}`) },
  outlet_rank: { outlet_rank: keyedBy(OUTLET_RANKS, (rank) => `rank_${rank.pk_i_id}`) },
  visibleLevel: {
    visibleLevel: keyed(
      named([
        ['1', 'EYE', 'Eye level'],
        ['2', 'TOP', 'Above eye level'],
        ['3', 'LOW', 'Below eye level'],
        ['4', 'OUT', 'Outside the shop'],
      ]),
    ),
  },
  branch: {
    data_branch: keyed(
      DEPOTS.map(({ id, code, name }) => ({
        id,
        code,
        name,
        branch_depot: keyed(
          DEPOT_BRANCHES.filter((branch) => branch.depot === id).map(({ id, side }) => ({
            id,
            code: `${code}-${side[0]}`,
            name: `${name} ${side}`,
          })),
        ),
      })),
    ),
  },
  domestic_trade: { domestic_trade: keyed(DOMESTIC_TRADES) },
  feedback: { feedback: keyed(FEEDBACK_TOPICS) },
  city: { data_city: keyedBy(CITIES, (city) => `_${city.pk_i_id}`) },
  district: { data_district: keyed(DISTRICTS) },
  commune: {
    data_commune: keyed(COMMUNES.map(({ id, name, id_district }) => ({ id, name, id_district }))),
  },
  payment_method: { list: keyed(PAYMENT_METHODS) },
  branch_company: {
    data_branch: keyed(
      STORES.map((store) => ({
        ...store,
        list_domestic_trade: DOMESTIC_TRADES.slice(0, store.id === '1' ? 4 : 2).map(
          ({ id, code, name }) => ({ domestic_trade_id: id, code, name }),
        ),
      })),
    ),
  },
  credit_term: {
    data_credit_term: keyed(
      CREDIT_TERMS.map(({ terms, ...group }) => ({ ...group, list: keyed(terms) })),
    ),
  },
  expenses_group: { list: keyed(EXPENSE_GROUPS) },
};
