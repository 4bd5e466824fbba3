import { amountOf } from '../../core/text/numbers';
import { isWholeOne, type WholeSwitch } from '../../records/flags';
import { type Collection, type Value, valuesOf } from '../../records/keyed';
import type { OfferTier, Product } from '../../records/schemes';
import {
  orderedLines,
  withLines,
  type OrderLine,
  type VisitOrder,
} from '../../records/visit-order';
import { freeGoodsEntry } from './free-goods';
import { applyLineAmounts } from './line-amounts';
import type { PricingTerms } from './pricing-terms';
import {
  agreedOffer,
  setDiscountScheme,
  setOfferScheme,
  setPriceScheme,
  type UnitPrice,
} from './product-schemes';
import { takeBack } from './take-back';

/**
 * Prices a product's line for a new quantity above 0. Whatever sets of products gave to the order goes
 * with every change of a line: the user asks for it again.
 */
export function calculate_sale(
  order: VisitOrder,
  terms: PricingTerms,
  quantity: number,
  product: Product & { is_EA: number },
): VisitOrder {
  return withNewLine(takeBack(order, terms, { offers: true, prices: true }), terms, {
    product,
    qty: quantity,
    is_EA: product.is_EA,
    ...setPriceScheme(terms, quantity, product),
    unit: product.is_EA === 1 ? product.measurement_code : product.unit,
    is_order: terms.is_order,
    offer: setOfferScheme(terms, quantity, product),
  });
}

/** Takes a product's line out, also that of a product that has left the catalogue. */
export function delete_sku_sale(order: VisitOrder, terms: PricingTerms, id: Value): VisitOrder {
  const own = takeBack(order, terms, { offers: true, prices: true });
  const { [`_${id}`]: _, ...gratis_item_list } = own.gratis_item_list;
  return { ...own, order_list: { ...own.order_list, [`pro_${id}`]: {} }, gratis_item_list };
}

interface NewLine extends Partial<UnitPrice> {
  product: Product;
  qty: number;
  is_EA: number;
  price: Value;
  unit?: string;
  is_order?: string;
  offer?: OfferTier;
}

function withNewLine(order: VisitOrder, terms: PricingTerms, given: NewLine): VisitOrder {
  const { product, qty, is_EA, price, unit, id_price_scheme, is_order, offer } = given;
  const { id, code, name, api_code, ean } = product;
  const head = {
    id,
    price,
    price_before_cross: price,
    id_price_scheme_cross_sku: '',
    price_scheme_cross_sku: '',
    code,
    name,
    api_code,
    qty,
    unit,
    ean,
    note_promotion: '',
    is_discount: 0,
    is_vat: 0,
    is_EA,
    ...(id_price_scheme !== undefined && { id_price_scheme }),
    ...(is_order !== undefined && { is_order }),
  } as const;
  const discount = setDiscountScheme(terms, qty, head, price);
  const entry = offer && freeGoodsEntry(product, qty, offer);
  const list_gratis = entry?.item.list ?? {};
  const line: OrderLine = {
    ...applyLineAmounts(head, price, discount, 1, terms.money),
    list_gratis,
    list_gratis_before_cross: list_gratis,
  };
  const { [`_${id}`]: _, ...others } = order.gratis_item_list;
  return {
    ...withLines(order, [line]),
    gratis_item_list: entry ? { ...order.gratis_item_list, [`_${id}`]: entry } : others,
  };
}

/** Gives every line its own price and discount in the domestic trade of the terms. */
export function domestic_trade_change(order: VisitOrder, terms: PricingTerms): VisitOrder {
  const lines = orderedLines(order).map((line) => {
    const product = terms.data.data_product?.[`pro_${line.id}`];
    const unit = product
      ? setPriceScheme(terms, line.qty, { ...product, is_EA: line.is_EA })
      : { price: line.price_before_cross };
    const discount = setDiscountScheme(terms, line.qty, line, unit.price);
    return {
      ...applyLineAmounts(line, unit.price, discount, 1, terms.money),
      ...unit,
      price_before_cross: unit.price,
      id_price_scheme_cross_sku: '',
      price_scheme_cross_sku: '',
    };
  });
  return withLines(order, lines);
}

/** A line of a purchase order, as the server sends it. */
export interface PurchaseOrderLine {
  id: Value;
  code: string;
  name: string;
  qty: Value;
  price: Value;
  is_EA?: WholeSwitch;
  measurement_code?: string;
}

/**
 * Takes the lines of a purchase order into the order at the prices that were agreed, with their free
 * goods whatever the day. Lines of products that are no longer sold are left out and given back.
 */
export function withPurchaseOrder(
  order: VisitOrder,
  terms: PricingTerms,
  lines: Collection<PurchaseOrderLine>,
): { order: VisitOrder; leftOut: PurchaseOrderLine[] } {
  const leftOut: PurchaseOrderLine[] = [];
  let result = order;
  for (const line of valuesOf(lines)) {
    const product = terms.data.data_product?.[`pro_${line.id}`];
    if (!product) {
      leftOut.push(line);
      continue;
    }
    const { price, measurement_code } = line;
    const qty = amountOf(line.qty);
    // All of it was delivered before.
    if (qty <= 0) continue;
    const is_EA = isWholeOne(line.is_EA) ? 1 : 0;
    const unit = is_EA ? measurement_code || product.measurement_code || '' : product.unit;
    result = withNewLine(result, terms, {
      product: { ...product, unit },
      qty,
      price,
      is_EA,
      unit,
      is_order: '1',
      offer: agreedOffer(terms, qty, { ...product, is_EA }),
    });
  }
  return { order: result, leftOut };
}
