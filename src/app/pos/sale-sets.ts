/*
 * Gives the lines of a sale the free goods or the common price that their products win as a set.
 * `setButtons` tells which kinds can be asked for and whether they are applied, and `applySets`
 * carries one kind out. Each set works on the order that the one before returned, so the result
 * builds up step by step.
 */
import { hasMembers, type Value } from '../records/keyed';
import type { PosSaleLine } from '../records/pos-sale';
import { isPricedBySet, orderedLines, withLines } from '../records/visit-order';
import { setOfferSchemeCross } from '../schemes/engine/cross-sku-effects';
import { completeSets } from '../schemes/engine/cross-sku-groups';
import {
  load_check_offer_scheme_cross_sku,
  load_check_price_scheme_cross_sku_by_dt,
  type CrossSkuButton,
  type CrossSkuKind,
  type CrossSkuSchemes,
} from '../schemes/engine/cross-sku-schemes';
import { productSets } from '../schemes/engine/cross-sku-sets';
import { tradePrices } from '../schemes/engine/trade-prices';
import type { SaleOrder } from './priced-sale';
import { lineAt } from './sale-line';
import type { SaleTerms } from './sale-terms';

/** What the seller can ask for: as soon as there is a line, whatever it wins. */
export function setButtons(order: SaleOrder, terms: SaleTerms): CrossSkuButton[] {
  const lines = orderedLines(order);
  if (!lines.length) return [];
  // Either source of set prices is enough for the one price button.
  const { offer, price, tradePrice } = schemesOf(terms);
  const isWon = hasMembers(order.gratis_item_list_cross_sku);
  const buttons: (CrossSkuButton | undefined)[] = [
    offer && { kind: 'offer', isApplied: isWon },
    (price ?? tradePrice) && { kind: 'price', isApplied: lines.some(isPricedBySet) },
  ];
  return buttons.filter((button) => button !== undefined);
}

/** Gives a sale what its products win together in one kind of scheme. What they have won in the other stays. */
export function applySets(order: SaleOrder, terms: SaleTerms, kind: CrossSkuKind): SaleOrder {
  const schemes = schemesOf(terms);
  const lines = orderedLines(order);
  // Prices by trade go before the product sets, which are then not looked at. Where two of them
  // cover a line, the later one overwrites the earlier.
  if (kind === 'price' && schemes.tradePrice) {
    return tradePrices(lines, terms, schemes.tradePrice).reduce(
      (result, { id, price, lines }) => withPriceOfSet(result, terms, lines, price, id),
      order,
    );
  }
  const sets = productSets(schemes, kind, false);
  if (!sets) return order;
  // A set below its lowest tier leaves the order as it was. From a reached tier only the first
  // offer or price is used.
  return completeSets(lines, sets).reduce((result, group) => {
    const { list_offer, list_price } = sets.reachedTier(group) ?? {};
    if (list_offer && schemes.offer) {
      return setOfferSchemeCross(result, terms, group, list_offer[0], schemes.offer);
    }
    if (!list_price) return result;
    return withPriceOfSet(result, terms, group.list_item, list_price[0].price, group.id);
  }, order);
}

function schemesOf(terms: SaleTerms): CrossSkuSchemes {
  return {
    ...load_check_offer_scheme_cross_sku(terms),
    ...load_check_price_scheme_cross_sku_by_dt(terms),
  };
}

function withPriceOfSet(
  order: SaleOrder,
  terms: SaleTerms,
  lines: readonly PosSaleLine[],
  price: Value,
  set: Value,
): SaleOrder {
  // The whole line is worked out again, so its discount and VAT follow the new price. The set's id
  // and price are noted on it.
  const priced = lines.map((line) => ({
    ...lineAt(line, price, terms),
    id_price_scheme_cross_sku: set,
    price_scheme_cross_sku: price,
  }));
  return withLines(order, priced);
}
