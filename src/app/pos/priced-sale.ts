import { amountOf } from '../core/text/numbers';
import { valuesOf, type Empty, type Keyed } from '../records/keyed';
import type { PosSaleLine } from '../records/pos-sale';
import type { OfferTier } from '../records/schemes';
import type { VisitOrder } from '../records/visit-order';
import { freeGoodsEntry } from '../schemes/engine/free-goods';
import { setOfferScheme, setPriceScheme } from '../schemes/engine/product-schemes';
import { lineAt } from './sale-line';
import type { SaleTerms } from './sale-terms';

/** The lines of a van sale with their free goods. */
export type SaleOrder = VisitOrder<PosSaleLine>;

/** What the seller has chosen of a line; all else follows from it. */
export type ChosenLine = Pick<PosSaleLine, 'id' | 'qty' | 'sku_info'>;

/** Gives each line the price and the free goods that its product has by itself; what sets have given is gone. */
export function pricedSale(chosen: Keyed<ChosenLine | Empty>, terms: SaleTerms): SaleOrder {
  const order: SaleOrder = {
    order_list: {},
    gratis_item_list: {},
    gratis_item_list_before_cross_sku: {},
    gratis_item_list_cross_sku: {},
  };
  for (const [key, line] of Object.entries(chosen)) {
    // A product that comes back has its old place.
    order.order_list[key] = {};
    if (!isChosen(line)) continue;
    const { id, qty } = line;
    const product = terms.data.data_product?.[key] ?? line.sku_info;
    const offer = setOfferScheme(terms, amountOf(qty), product);
    const list_gratis = offer ? valuesOf(offer.list) : {};
    const { price } = setPriceScheme(terms, amountOf(qty), product);
    order.order_list[key] = {
      ...lineAt(headOf({ id, qty, sku_info: product }), price, terms),
      price_before_cross: price,
      list_gratis,
      list_gratis_before_cross: list_gratis,
    };
    if (offer) order.gratis_item_list[`_${id}`] = freeGoodsEntry(product, qty, listed(offer));
  }
  return order;
}

function isChosen(line: ChosenLine | Empty): line is ChosenLine {
  return Boolean(line['id']);
}

function headOf({ id, qty, sku_info }: ChosenLine) {
  const { code, name, api_code, unit, ean } = sku_info;
  return {
    id,
    code,
    name,
    api_code,
    qty,
    unit,
    ean,
    sku_info,
    id_price_scheme_cross_sku: '',
    price_scheme_cross_sku: '',
    note_promotion: '',
    is_order: 0,
  } as const;
}

function listed(offer: OfferTier): OfferTier {
  return { ...offer, list: valuesOf(offer.list) };
}
