import { buildConsignments } from './consignments.ts';
import { buildDiscountSchemes } from './discount-schemes.ts';
import { buildDepotOrders } from './depot-deliveries.ts';
import { DEPOTS } from './lookups.ts';
import { MERCHANT_SETTINGS, type SettingChanges } from './merchant-settings.ts';
import { buildOfferSchemes } from './offer-schemes.ts';
import { openInvoices } from './open-invoices.ts';
import { buildOutlets } from './outlets.ts';
import { buildPriceSchemes, buildTradePriceSets } from './price-schemes.ts';
import { buildProducts, buildRivalProducts } from './products.ts';
import { buildPurchaseOrders } from './purchase-orders.ts';
import { SeededRandom } from './seeded-random.ts';

export const SIZES = {
  normal: { outlets: 300, products: 120, ordering: { outlets: 12, orders: [1, 2], lines: [2, 6] } },
  big: {
    outlets: 5000,
    products: 1000,
    ordering: { outlets: 300, orders: [2, 2], lines: [20, 20] },
  },
} as const;

export interface MerchantOptions {
  seed?: number;
  size?: keyof typeof SIZES;
  now?: Date;
  settings?: SettingChanges;
}

export type Merchant = ReturnType<typeof buildMerchant>;

/** Makes the whole merchant up; the same options make the same merchant. */
export function buildMerchant({
  seed = 1,
  size = 'normal',
  now = new Date(),
  settings = {},
}: MerchantOptions = {}) {
  const random = new SeededRandom(seed);
  const products = buildProducts(random, SIZES[size].products);
  const outlets = buildOutlets(random, SIZES[size].outlets, products, now);
  const merchantSettings = { ...MERCHANT_SETTINGS, ...settings };
  return {
    seed,
    settings: merchantSettings,
    products,
    rivalProducts: buildRivalProducts(new SeededRandom(seed + 1), products.length / 10),
    outlets,
    purchaseOrders: buildPurchaseOrders(
      new SeededRandom(seed + 501),
      outlets,
      products,
      SIZES[size].ordering,
      now,
    ),
    /** Those that wait for the approval of a superior. */
    ordersToApprove: buildPurchaseOrders(
      new SeededRandom(seed + 700),
      outlets,
      products,
      { outlets: outlets.length / 4, orders: [1, 1], lines: [2, 12] },
      now,
    ),
    depotOrders: buildDepotOrders(
      new SeededRandom(seed + 502),
      products,
      Number(merchantSettings.exchange_rate_reils),
      now,
    ),
    depotInvoices: buildDepotInvoices(new SeededRandom(seed + 2), now),
    consignments: buildConsignments(random, outlets, products),
    tradePriceSets: buildTradePriceSets(products),
    priceSchemes: buildPriceSchemes(products, now),
    offerSchemes: buildOfferSchemes(products, now),
    discountSchemes: buildDiscountSchemes(products, now),
  };
}

/** What the depots have still to pay, by depot id. */
function buildDepotInvoices(random: SeededRandom, today: Date) {
  return Object.fromEntries(
    DEPOTS.map(({ id }) => [id, openInvoices(random, id, random.whole(4, 12), today)]),
  );
}
