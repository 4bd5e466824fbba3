import { isWholeOne } from '../../records/flags';
import type { Collection, OfferTier, Product, Value } from '../../records/schemes';
import { lineOf, withLines, type OrderLine, type VisitOrder } from '../../records/visit-order';
import { freeGoodsEntry } from './free-goods';
import { applyLineAmounts } from './line-amounts';
import type { PricingTerms } from './pricing-terms';
import {
  setDiscountScheme,
  setOfferScheme,
  setPriceScheme,
  tradePrice,
  wonOffer,
  type UnitPrice,
} from './product-schemes';
import { numberOf } from './scheme-tiers';
import { selectScheme } from './select-scheme';
import { takeBack } from './take-back';

/**
 * Prices a product's line for a new quantity; 0 takes it out. Whatever sets of products gave to the
 * order goes with every such change: the user asks for it again.
 */
export function calculate_sale(
  order: VisitOrder,
  terms: PricingTerms,
  quantity: number,
  product: Product & { is_EA: number },
): VisitOrder {
  const own = takeBack(order, terms, { offers: true, prices: true });
  if (!(quantity > 0)) return withoutLine(own, product.id);
  return withNewLine(own, terms, {
    product,
    qty: quantity,
    is_EA: product.is_EA,
    ...setPriceScheme(terms, quantity, product),
    unit: product.is_EA === 1 ? product.measurement_code : product.unit,
    is_order: terms.is_order,
    offer: setOfferScheme(terms, quantity, product),
  });
}

interface NewLine extends Partial<UnitPrice> {
  product: Product;
  qty: Value;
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
  const discount = setDiscountScheme(terms, numberOf(qty), head, price);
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

function withoutLine(order: VisitOrder, id: Value): VisitOrder {
  const { [`_${id}`]: _, ...gratis_item_list } = order.gratis_item_list;
  return {
    ...order,
    order_list: { ...order.order_list, [`pro_${id}`]: {} },
    gratis_item_list,
  };
}

/** Gives the lines of some products the price of another domestic trade; all else about them stays. */
export function domestic_trade_change(
  order: VisitOrder,
  terms: PricingTerms,
  products: Iterable<Product>,
): VisitOrder {
  const lines: OrderLine[] = [];
  for (const product of products) {
    const line = lineOf(order, product.id);
    if (!line) continue;
    const quantity = numberOf(line.qty);
    const unit = tradePrice(terms.domestic_trade_id, quantity, { ...product, is_EA: line.is_EA });
    const discount = setDiscountScheme(terms, quantity, line, unit.price);
    lines.push({
      ...applyLineAmounts(line, unit.price, discount, 1, terms.money),
      ...unit,
      price_before_cross: unit.price,
      id_price_scheme_cross_sku: '',
      price_scheme_cross_sku: '',
    });
  }
  return withLines(order, lines);
}

export interface PurchaseOrderLine {
  id: Value;
  qty: Value;
  price: Value;
  is_EA?: Value;
  measurement_code?: string;
}

/**
 * Takes the lines of a purchase order into the order, at the prices that were agreed. Their free goods
 * follow the base unit's tiers, whatever the day; products that are no longer sold are left out.
 */
export function withPurchaseOrder(
  order: VisitOrder,
  terms: PricingTerms,
  lines: Collection<PurchaseOrderLine>,
): VisitOrder {
  const offers = selectScheme(terms.data.gratis_promotion_item, terms.outlet.offer)?.list_items;
  return Object.values(lines).reduce((result, { id, qty, price, is_EA, measurement_code }) => {
    const product = terms.data.data_product?.[`pro_${id}`];
    if (!product) return result;
    const isSingle = isWholeOne(is_EA);
    const unitOfItem = measurement_code || product.measurement_code || '';
    const unit = isSingle ? unitOfItem : product.unit;
    return withNewLine(result, terms, {
      product: { ...product, unit },
      qty,
      price,
      is_EA: isSingle ? 1 : 0,
      unit,
      is_order: '1',
      offer: wonOffer(offers?.[`_${id}`]?.list_gratis, numberOf(qty)),
    });
  }, order);
}
