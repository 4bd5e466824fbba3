import { CITIES, MARKET, type Commune } from './districts.ts';
import { OUTLET_DISCOUNTS, PRODUCT_DISCOUNTS } from './discount-schemes.ts';
import { EMPLOYEES, type Employee } from './employees.ts';
import { CREDIT_TERMS, DEPOTS, SEGMENTS } from './lookups.ts';
import { OFFER_SCHEMES } from './offer-schemes.ts';
import { openInvoices } from './open-invoices.ts';
import { outletHistory } from './outlet-history.ts';
import { depotFields, namesOf, numbersOf, peopleFields } from './outlet-parts.ts';
import { mobileNumber, personName } from './people.ts';
import { PICTURE_HOST } from './pictures-address.ts';
import { PRICE_SCHEMES } from './price-schemes.ts';
import type { Product } from './products.ts';
import type { SchemeKind } from './scheme-codes.ts';
import type { SeededRandom } from './seeded-random.ts';
import { pickShopKind, shopName } from './shop-names.ts';
import { isOnWater } from './waterways.ts';

export type Outlet = ReturnType<typeof outlet>;

/** The representatives whose outlets are spread over the weekdays. */
export const IN_CHARGE = EMPLOYEES.filter(
  (employee) => employee.group === '4' && !employee.delivers,
);

export function buildOutlets(
  random: SeededRandom,
  count: number,
  products: readonly Product[],
  today: Date,
): Outlet[] {
  return Array.from({ length: count }, (_, index) => outlet(random, index, products, today));
}

function outlet(random: SeededRandom, index: number, products: readonly Product[], today: Date) {
  const numbers = numbersOf(index);
  const id = numbers.pk_i_id;
  const kind = pickShopKind(random);
  const commune = random.pick(MARKET);
  const depot = DEPOTS[index % DEPOTS.length] as (typeof DEPOTS)[number];
  const inCharge = IN_CHARGE[index % IN_CHARGE.length] as Employee;
  const buysMuch = kind.code === 'WHS' || random.chance(0.2);
  const position = random.chance(0.04) ? undefined : placeIn(random, commune);
  // Each route plan has one outlet without coordinates, one with only half of them, and a POSM outlet.
  const turn = Math.floor(index / IN_CHARGE.length / 7);
  const underStore = random.chance(0.6);
  const creditGroup = random.pick(CREDIT_TERMS);
  const visits = random.chance(0.35) ? random.whole(1, 4) : 0;
  const discounted = random.chance(0.12);
  const prices = assignScheme(random, PRICE_SCHEMES, buysMuch, 0.9);
  const productDiscounts = assignScheme(random, PRODUCT_DISCOUNTS, buysMuch, 0.7);
  const outletDiscounts = assignScheme(random, OUTLET_DISCOUNTS, buysMuch, 0.6);
  const offers = assignScheme(random, OFFER_SCHEMES, buysMuch, 0.8);
  const places = {
    city_id: CITIES[0]?.pk_i_id ?? '',
    district_id: commune.id_district,
    commune_id: commune.id,
    domestic_trade_id: tradeOf(kind.code),
  };

  return {
    ...numbers,
    ...places,
    ...namesOf(places),
    ...depotFields(depot),
    ...peopleFields(inCharge),
    s_name: shopName(random, kind),
    api_code: random.chance(0.5) ? `TX${id}` : '',
    type: random.chance(0.06) || turn === 7 ? '1' : '0',
    photo: random.chance(0.3) ? `${PICTURE_HOST}/pictures/outlets/${id}.svg` : '',

    s_address: `#${random.whole(1, 389)}, Street ${random.whole(51, 598)}`,
    contact_name: random.chance(0.9) ? personName(random) : '',
    contact_phone: random.chance(0.93) ? mobileNumber(random) : '',
    contact_email: random.chance(0.1) ? `outlet${id}@merchant.invalid` : '',
    coord_lat: turn === 5 ? '' : (position?.latitude ?? ''),
    coord_lng: turn === 5 || turn === 6 ? '' : (position?.longitude ?? ''),

    place_day_id: String((Math.floor(index / IN_CHARGE.length) % 7) + 1),
    group_id: buysMuch ? '1' : random.pick(['2', '2', '3']),
    place_business_id: kind.id,
    place_geo_id: random.pick(['1', '2', '3']),
    place_range_id: buysMuch ? '1' : random.pick(['2', '3']),
    by_from_id: random.pick(['1', '1', '2', '3']),
    ust_type: underStore ? '1' : '2',
    store_id: underStore ? '1' : '',
    branch_id: underStore ? '' : depot.id,
    branch_store_id: underStore ? '' : `${depot.id}1`,

    pst_name: random.pick(SEGMENTS).name,

    credit_term_group_id: creditGroup.id,
    credit_term_id: random.pick(creditGroup.terms).id,
    price_scheme_group_id: prices.group,
    price_scheme_code_id: prices.code,
    product_discount_scheme_group: productDiscounts.group,
    product_discount_scheme_code: productDiscounts.code,
    outlet_discount_scheme_group: outletDiscounts.group,
    outlet_discount_scheme_code: outletDiscounts.code,
    item_promotion_group_id: offers.group,
    gratis_chart_id: offers.code,

    is_vat: buysMuch ? '1' : '0',
    is_vat_option: '0',
    vat_reg: buysMuch ? `K001-${random.whole(100000000, 999999999)}` : '',
    is_discount: discounted ? '1' : '0',
    discount_by: discounted ? '1' : '',
    ...(discounted ? discount(index, random.whole(1, 5)) : NO_DISCOUNT),
    isServiceCharge: kind.code === 'RST' && random.chance(0.3) ? '1' : '0',
    discount_sku: discounted ? ownDiscounts(random.sample(products, 2), index) : {},
    vat_sku: buysMuch ? ownVat(random.sample(products, 1)) : {},

    number_task: visits,
    history: outletHistory(random, products, Math.min(visits, 2), today),
    invoice_list: openInvoices(random, id, random.chance(0.25) ? random.whole(1, 3) : 0, today),
  };
}

const NO_DISCOUNT = { is_discount_byQty: '0', discount_amount: '', discount_percent: '' };

/** Most discounts are small percentages; the others are all that is due, an amount for each unit, or a fixed one. */
function discount(turn: number, percent: number): typeof NO_DISCOUNT {
  const others = [
    { ...NO_DISCOUNT, discount_percent: '100' },
    { ...NO_DISCOUNT, is_discount_byQty: '1', discount_amount: '0.25' },
    { ...NO_DISCOUNT, discount_amount: '1.5' },
  ];
  return others[turn % 11] ?? { ...NO_DISCOUNT, discount_percent: String(percent) };
}

/** Discounts that the outlet gets on single products. */
function ownDiscounts(products: readonly Product[], turn: number) {
  return Object.fromEntries(
    products.map(({ id }, index) => [`_${id}`, { item_id: id, ...discount(turn + index, 2) }]),
  );
}

/** Products on which the outlet pays another VAT than usual. */
function ownVat(products: readonly Product[]) {
  return Object.fromEntries(
    products.map(({ id }) => [`_${id}`, { item_id: id, vat_percent: '5' }]),
  );
}

function placeIn(random: SeededRandom, commune: Commune) {
  for (;;) {
    const latitude = commune.latitude + (random.next() * 2 - 1) * commune.spread;
    const longitude = commune.longitude + (random.next() * 2 - 1) * commune.spread;
    if (!isOnWater(latitude, longitude)) {
      return { latitude: latitude.toFixed(6), longitude: longitude.toFixed(6) };
    }
  }
}

function tradeOf(kindCode: string): string {
  if (kindCode === 'WHS') return '2';
  if (kindCode === 'MMT') return '4';
  return ['RST', 'CAF', 'BGD'].includes(kindCode) ? '3' : '1';
}

/** The group and code by which the outlet is assigned a scheme, both empty when it has none. */
function assignScheme(
  random: SeededRandom,
  { groups, codes }: SchemeKind,
  buysMuch: boolean,
  share: number,
) {
  const group = groups[buysMuch ? 1 : 0]?.id ?? '';
  const code = random.pick(codes.filter(({ g_id }) => g_id === group)).id;
  return random.chance(share) ? { group, code } : { group: '', code: '' };
}
