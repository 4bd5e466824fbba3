import { isGiven } from '../core/text/numbers';
import type { Collection, Empty, Keyed, Value } from './keyed';
import type { FreeItem, OfferTier, SetProduct } from './schemes';

/** The discount of a line in its stored form; the second rate holds when the invoice is paid in full. */
export interface LineDiscountInfo {
  discount_amount: number;
  discount_amount_format: string;
  discount_percent: number;
  discount_percent_format: string;
  is_full_pay: 0 | 1;
  discount_amount_full_pay: number;
  discount_amount_full_pay_format: string;
  discount_percent_full_pay: number;
  discount_percent_full_pay_format: string;
}

/** Only a van sale has VAT on a line; in a visit it is an amount of the invoice. */
export interface LineVatInfo {
  vat_amount: number;
  vat_amount_format: string;
  vat_percent: number;
  vat_percent_format: string;
}

/** What a priced product has in the order of a visit and in a van sale. Prices are texts or numbers, as stored. */
export interface PricedLine {
  id: Value;
  price: Value;
  /** What `price` becomes again when a price for a set of products goes. */
  price_before_cross: Value;
  /** The set that gave the price; empty without one. */
  id_price_scheme_cross_sku: Value;
  price_scheme_cross_sku: Value;
  code: string;
  name: string;
  api_code?: string;
  /** In the line's own unit. */
  qty: Value;
  unit?: string;
  ean?: string;
  note_promotion: '';
  /** Only this tells whether the discount fields hold: they outlive their discount. */
  is_discount: 0 | 1;
  is_vat: 0 | 1;
  sub_amount: number;
  amount: number;
  sub_amount_format: string;
  amount_format: string;
  discount_info: Pick<
    LineDiscountInfo,
    'discount_amount' | 'discount_amount_format' | 'discount_percent' | 'discount_percent_format'
  >;
  vat_info: LineVatInfo;
  /** Free goods of the line itself; empty while the free goods of a set replace them. */
  list_gratis: Collection<FreeItem>;
  list_gratis_before_cross: Collection<FreeItem>;
}

/** One priced product of a visit. */
export interface OrderLine extends PricedLine {
  qty: number;
  /** 1: counted in single items. */
  is_EA: number;
  /** The tier that gave the product's own price; empty without one. */
  id_price_scheme?: Value;
  /** "1" order, "0" sale; absent where the visit leaves no choice. */
  is_order?: string;
  dis_status_id?: 1;
  dis_amount?: number;
  dis_percent?: number;
  dis_amount_all?: number;
  /** 1: the product's own discount; 2: a discount for a set of products; 3 and 4: the same after a payment in full. */
  dis_type?: 1 | 2 | 3 | 4;
  id_discount_scheme_cross_sku?: Value;
  discount_info: LineDiscountInfo;
}

/** The free goods that a line has won by itself. */
export interface FreeGoodsEntry {
  pro_id: Value;
  pro_code: string;
  pro_name: string;
  api_code?: string;
  pro_qty: Value;
  pro_unit?: string;
  /** The tier that gives them. */
  id_gratis: Value;
  item: OfferTier;
}

/** The free goods that a set of products has won together. */
export interface CrossSkuFreeGoodsEntry {
  id: Value;
  total_qty: number;
  total_qty_format: string;
  list_items: Keyed<SetProduct>;
  list_gratis: OfferTier;
}

/** A line that was taken out stays as an empty record under its key. */
export type OrderEntry = OrderLine | Empty;

/** The order of a visit, or a van sale: its lines and their free goods, as the record will hold them. */
export interface VisitOrder<Line extends PricedLine = OrderLine> {
  /** Under "pro_" and the product's id. */
  order_list: Keyed<Line | Empty>;
  /** Under "_" and the product's id. */
  gratis_item_list: Keyed<FreeGoodsEntry>;
  /** Own free goods, set aside while those of a set replace them. */
  gratis_item_list_before_cross_sku: Keyed<FreeGoodsEntry>;
  /** Under "_m" and the set's id. */
  gratis_item_list_cross_sku: Keyed<CrossSkuFreeGoodsEntry>;
}

export function isLine<Line extends PricedLine>(entry: Line | Empty | undefined): entry is Line {
  return Boolean(entry?.['id']);
}

/** Whether a set of products gives the line its price. */
export function isPricedBySet({ id_price_scheme_cross_sku }: PricedLine): boolean {
  return isGiven(id_price_scheme_cross_sku);
}

/** Whether a set of products gives the line its discount. */
export function isDiscountedBySet({ is_discount, dis_type }: OrderLine): boolean {
  return is_discount === 1 && dis_type === 2;
}

export function orderedLines<Line extends PricedLine>({ order_list }: VisitOrder<Line>): Line[] {
  return Object.values(order_list).filter((entry) => isLine(entry));
}

export function lineOf<Line extends PricedLine>(
  { order_list }: VisitOrder<Line>,
  id: Value,
): Line | undefined {
  const entry = order_list[`pro_${id}`];
  return isLine(entry) ? entry : undefined;
}

/** The product's line, if it is in the order with just this quantity; `is_EA` 1: in single items. */
export function lineWith(
  order: VisitOrder,
  id: Value,
  qty: number,
  is_EA: number,
): OrderLine | undefined {
  const line = lineOf(order, id);
  return line?.qty === qty && line.is_EA === is_EA ? line : undefined;
}

/** The same order with some of its lines replaced; new ones come last. */
export function withLines<Line extends PricedLine>(
  order: VisitOrder<Line>,
  lines: readonly Line[],
): VisitOrder<Line> {
  if (lines.length === 0) return order;
  const order_list = { ...order.order_list };
  for (const line of lines) order_list[`pro_${line.id}`] = line;
  return { ...order, order_list };
}
