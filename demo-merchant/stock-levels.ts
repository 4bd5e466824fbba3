import { Refusal, type Call } from './call.ts';
import { findOutlet } from './find-outlet.ts';
import { outletHistory } from './outlet-history.ts';
import { SeededRandom } from './seeded-random.ts';

const VISITS = 4;
/** How many of the merchant's products an outlet buys. */
const SHARE = 0.8;

/** The last visits to an outlet, with all that it buys. */
export function stockSaleHistory({ merchant, fields, now }: Call) {
  const { products, seed } = merchant;
  const { pk_i_id } = findOutlet(merchant, fields.text('outlet_id'));
  const random = new SeededRandom(seed + Number(pk_i_id));
  return { data: outletHistory(random, products, VISITS, now, Math.ceil(products.length * SHARE)) };
}

/** What a counted product lacks until the next visit. */
export function safeStockLevel({ merchant, fields }: Call) {
  const { pk_i_id } = findOutlet(merchant, fields.text('outlet_id'));
  const sku = fields.text('sku_id');
  const counted = Number(fields.text('qty') || NaN);
  if (!merchant.products.some(({ id }) => id === sku) || !Number.isFinite(counted)) {
    throw new Refusal('This count is not complete.');
  }
  const wanted = new SeededRandom(Number(pk_i_id) + Number(sku)).whole(6, 24);
  return { qty: String(Math.max(0, wanted - Math.floor(counted))), qty_: String(wanted) };
}
