import { decimal, moneyText } from './money.ts';
import { PICTURE_HOST } from './pictures-address.ts';
import { PRODUCT_GROUPS, RIVAL_BRANDS, type Pack, type ProductGroup } from './product-range.ts';
import type { SeededRandom } from './seeded-random.ts';

export const DOMESTIC_TRADES = [
  { id: '1', code: 'GT', name: 'General trade' },
  { id: '2', code: 'WS', name: 'Wholesale' },
  { id: '3', code: 'HRC', name: 'Hotels, restaurants, cafés' },
  { id: '4', code: 'MT', name: 'Modern trade' },
];

/** What a domestic trade pays at first, as a share of the product's own price. */
const TRADE_SHARE: Record<string, number> = { '1': 1, '2': 0.95, '3': 1.02, '4': 0.97 };

/** Far above the numbers of the merchant's own products. */
const FIRST_RIVAL = 5001;

export type Product = ReturnType<typeof product>;

export function buildProducts(random: SeededRandom, count: number): Product[] {
  return range(random, count, PRODUCT_GROUPS).map((item, index) =>
    product(random, index + 1, item),
  );
}

/** What other makers sell: the merchant knows it, but has no prices or offers for it. */
export function buildRivalProducts(random: SeededRandom, count: number): Product[] {
  const groups = PRODUCT_GROUPS.map((group) => ({ ...group, brands: RIVAL_BRANDS }));
  return range(random, count, groups).map((item, index) => ({
    ...product(random, FIRST_RIVAL + index, item),
    is_owner: '0',
    list_prices_scheme_: {},
  }));
}

function range(random: SeededRandom, count: number, groups: readonly ProductGroup[]) {
  const perGroup = Math.ceil(count / groups.length);
  const items = groups.flatMap((group) =>
    random.sample(assortment(group, perGroup), perGroup).map((item) => ({ group, ...item })),
  );
  return items.slice(0, count);
}

/** Every article of the group; a second, "Promo" edition when the plain ones do not suffice. */
function assortment(group: ProductGroup, wanted: number): { name: string; pack: Pack }[] {
  const articles = group.brands.flatMap((brand) =>
    group.kinds.flatMap((kind) =>
      group.packs.map((pack) => ({ name: `${brand} ${kind} ${pack.item}`, pack })),
    ),
  );
  const promo = articles.map((article) => ({ ...article, name: `${article.name} Promo` }));
  return wanted > articles.length ? [...articles, ...promo] : articles;
}

function product(
  random: SeededRandom,
  number: number,
  { group, name, pack }: { group: ProductGroup; name: string; pack: Pack },
) {
  const id = String(1000 + number);
  const price = Math.round(pack.price * (0.94 + random.next() * 0.12) * 20) / 20;
  return {
    id,
    code: `${group.name.slice(0, 3).toUpperCase()}${String(number).padStart(4, '0')}`,
    name,
    ean: withCheckDigit(`884000${String(number).padStart(6, '0')}`),
    api_code: number % 3 === 0 ? '' : `TX${id}`,
    price: decimal(price),
    unit: pack.unit,
    measurement_code: 'EA',
    EA_Calculate: String(pack.items),
    price_item_unit: pack.items > 1 && number % 2 === 0 ? decimal(price / pack.items) : '',
    is_owner: '1',
    group_id: group.id,
    group_name: group.name,
    photo: number % 10 === 0 ? '' : `${PICTURE_HOST}/pictures/products/${id}.svg`,
    list_prices_scheme_: Object.fromEntries(
      DOMESTIC_TRADES.filter(() => random.chance(0.85)).map((trade) => [
        `_${trade.id}`,
        tradeTiers(id, trade.id, price),
      ]),
    ),
  };
}

function tradeTiers(product: string, trade: string, price: number) {
  const bounds = [
    [1, 9, 1],
    [10, 49, 0.97],
    [50, 9999, 0.94],
  ] as const;
  return bounds.map(([from, to, share], index) => ({
    id: `${product}${trade}${index + 1}`,
    from_qty: String(from),
    to_qty: String(to),
    from_qty_formate: moneyText(from),
    to_qty_formate: moneyText(to),
    price: decimal(price * share * (TRADE_SHARE[trade] ?? 1)),
  }));
}

function withCheckDigit(digits: string): string {
  const sum = [...digits].reduce((total, digit, at) => total + Number(digit) * (at % 2 ? 3 : 1), 0);
  return digits + String((10 - (sum % 10)) % 10);
}
