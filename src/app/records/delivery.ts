import type { DeliveryDepot, DepotDeliveryRecord } from './depot-delivery';
import type { NumberSwitch, TextSwitch, WholeSwitch } from './flags';
import type { Collection, Empty, Keyed, PlainRecord, SavedRecord, Value } from './keyed';
import type { Formatted } from './money-text';
import type { DeliveryOutletInfo } from './places';
import type { PhotoRef } from './visit';

/** The purchase orders to deliver, with those who deliver them. Two downloads fill it, each its own members. */
export interface DeliveryDataSet {
  /** Under "_" and the outlet's id. */
  invoice?: Keyed<DeliveryOutlet>;
  delivery_info?: { name?: string; phone?: string };
  branch_info?: { code?: string; phone?: string };
  po_depo?: Collection<DeliveryDepot>;
}

/** An outlet that waits for its goods. */
export interface DeliveryOutlet {
  id: Value;
  name: string;
  code?: string;
  address?: string;
  s_address?: string;
  key_code?: string;
  /** 0 an actual outlet, 1 a POSM outlet. */
  type?: Value;
  photo?: string;
  contact_name?: string;
  contact_phone?: string;
  /** Empty for an outlet without a position. */
  coord_lat?: Value;
  coord_lng?: Value;
  city?: string;
  district?: string;
  commune?: string;
  outlet_info?: DeliveryOutletInfo;
  list_invoices?: Collection<ServerInvoice>;
}

/** A product, a free good or a return on a purchase order. */
export interface OrderedGoods {
  id: Value;
  code: string;
  name: string;
  /** What is to be delivered. */
  qty: Value;
  /** What was ordered. */
  qty_in: Value;
  /** What was delivered before; empty for nothing. */
  qty_out: Value;
}

export interface ServerFreeGoodsLine extends OrderedGoods {
  /** The id of the line that has won it. */
  pro_id?: Value;
}

export interface ServerInvoiceLine extends OrderedGoods {
  ean_code?: string;
  unit?: string;
  /** On: the phone counts the line in single items. */
  is_EA?: WholeSwitch;
  /** How many single items make one `unit`. */
  EA_Calculate?: Value;
  /** The name of a single item's unit. */
  measurement_code?: string;
  price: Value;
  sub_amount: Value;
  amount: Value;
  discount_percent?: Value;
  discount_amount?: Value;
  discount_amount_all?: Value;
  /** Empty: the line has no discount. */
  discount_status_id?: Value;
  /** Empty: the line has no VAT. */
  vat_percent?: Value;
  vat_amount?: Value;
  list_gratis?: Collection<ServerFreeGoodsLine>;
}

/** A product of a set that has won free goods. */
export interface ServerCrossSkuItem {
  id: Value;
  code: string;
  name: string;
  ean_code?: string;
  merge_id?: Value;
}

export interface CrossSkuFreeGoodsLine extends OrderedGoods {
  /** The id of its set. */
  merge_id: Value;
}

/** Products that have won free goods together. */
export interface ServerCrossSkuSet {
  id: Value;
  list_sku?: Collection<ServerCrossSkuItem>;
  list_gratis?: Collection<CrossSkuFreeGoodsLine>;
}

export type ServerRandOLine = OrderedGoods;

/** A product with what comes for its returns and offers. */
export interface ServerRandOGroup {
  id: Value;
  code: string;
  name: string;
  list_redemption?: Collection<ServerRandOLine>;
}

/** A purchase order as the server sends it. Amounts are texts or numbers; an empty text is none. */
export interface ServerInvoice {
  id: Value;
  /** The visit that took the order; an edit of the order lies under it. */
  task_id: Value;
  outlet_id: Value;
  /** What its QR code holds; empty: it is delivered without one. */
  order_code: string;
  inv_code: string;
  date: string;
  time?: string;
  emp_name?: string;
  emp_phone?: string;
  /** "Partial" when something was delivered before, else "Pending". */
  status: string;
  /** "6": it may not be edited. */
  status_num?: Value;
  inv_sub_amount: Value;
  inv_discount_by?: TextSwitch;
  inv_discount_percent?: Value;
  inv_discount_amount_all?: Value;
  inv_SC_percent?: Value;
  inv_SC_amount?: Value;
  inv_creditTerm_percent?: Value;
  inv_creditTerm_amount?: Value;
  ct_code?: string;
  inv_vat_by?: TextSwitch;
  inv_vat_percent?: Value;
  inv_vat_amount?: Value;
  /** What the customer owes, less what the server knows as paid. */
  inv_amount: Value;
  list_items?: Collection<ServerInvoiceLine>;
  list_gratis_cross_sku?: Collection<ServerCrossSkuSet>;
  list_redemption?: Collection<ServerRandOGroup>;
}

/** Free goods and returns, ready to be shown. */
export type Shown<Goods extends OrderedGoods> = Goods & Formatted<'qty_in'>;

/** A line ready to be delivered: its quantities and its price are those of a single item if `is_EA` is 1. */
export interface DeliveryLine
  extends
    Omit<ServerInvoiceLine, 'list_gratis'>,
    Formatted<
      | 'qty'
      | 'qty_in'
      | 'qty_out'
      | 'price'
      | 'amount'
      | 'sub_amount'
      | 'vat_amount'
      | 'vat_percent'
      | 'discount_amount'
      | 'discount_amount_all'
      | 'discount_percent'
    > {
  is_gratis: 0 | 1;
  list_gratis: Shown<ServerFreeGoodsLine>[];
}

export interface DeliverySet extends Omit<ServerCrossSkuSet, 'list_sku' | 'list_gratis'> {
  list_sku: ServerCrossSkuItem[];
  list_gratis: Shown<CrossSkuFreeGoodsLine>[];
}

export interface DeliveryRandOGroup extends Omit<ServerRandOGroup, 'list_redemption'> {
  list_redemption: Shown<ServerRandOLine>[];
}

/** A purchase order in delivery form: with its edit, its units, what was delivered and paid, and all its texts. */
export interface DeliveryInvoice
  extends
    Omit<ServerInvoice, 'list_items' | 'list_gratis_cross_sku' | 'list_redemption'>,
    Formatted<
      | 'inv_sub_amount'
      | 'inv_amount'
      | 'inv_vat_amount'
      | 'inv_vat_percent'
      | 'inv_discount_percent'
      | 'inv_discount_amount_all'
      | 'inv_SC_amount'
      | 'inv_SC_percent'
      | 'inv_creditTerm_amount'
      | 'inv_inv_creditTerm_percent'
    > {
  status_f: '' | 'PENDING' | 'PARTIAL';
  list_items: DeliveryLine[];
  list_gratis: [];
  list_gratis_cross_sku: DeliverySet[];
  list_redemption: DeliveryRandOGroup[];
  /** 1: there is something of this kind. */
  is_item: 0 | 1;
  is_gratis_cross_sku: 0 | 1;
  is_redemption: 0 | 1;
  is_has_edit: 0 | 1;
  /** 1: its delivery is on the phone, sent or not. The next three belong to that. */
  delivery: 0 | 1;
  delivery_status: 'Pending' | DeliveryStatus;
  delivery_status_f?: 'FULLY' | 'PARTIAL';
  idCheckTask?: number;
  /** What was received for it and still counts against `inv_amount`. */
  amount_receive: number;
  amount_receive_format: string;
  balance: number;
  balance_format: string;
  /** In the local currency. */
  total_exchange: number;
  total_exchange_f: string;
}

export type DeliveryStatus = 'Fully' | 'Partial';

/** The outlet as its delivery names it. */
export type DeliveryOutletSnapshot = Pick<
  DeliveryOutlet,
  | 'name'
  | 'code'
  | 'address'
  | 'coord_lng'
  | 'coord_lat'
  | 'contact_name'
  | 'contact_phone'
  | 'city'
  | 'district'
  | 'commune'
>;

/** What is handed over of a product, a free good or a return. */
export interface DeliveredLine {
  id: Value;
  code: string;
  name: string;
  unit?: string;
  /** As it was ordered or typed. */
  qty: Value;
  /** Of a free good: the line that has won it. */
  pro_id?: Value;
  /** Of a free good for a set: that set. */
  merge_id?: Value;
  /** 1: counted in single items. Only lines have it. */
  is_EA?: NumberSwitch;
}

export interface DeliveredRandOGroup {
  id: Value;
  code: string;
  name: string;
  list_redemption: Keyed<DeliveredLine>;
}

export interface DeliveredCrossSkuSet {
  id: Value;
  list_sku: Keyed<ServerCrossSkuItem>;
  list_gratis: Keyed<DeliveredLine>;
}

/** What is handed over of one purchase order. Each map, outer or inner, has its entries under "_" and their id. */
export interface DeliveredGoods {
  list_items: Keyed<DeliveredLine>;
  /** Free goods, below the line that has won them. */
  list_gratis: Keyed<Keyed<DeliveredLine>>;
  list_redemption: Keyed<DeliveredRandOGroup>;
  list_gratis_cross_sku: Keyed<DeliveredCrossSkuSet>;
}

/** A saved delivery to an outlet, under "task_" and its `idCheckTask`. */
export interface DeliveryRecord extends DeliveredGoods, SavedRecord {
  uploaded: number;
  /** Only deliveries to depots have it. */
  is_depo?: undefined;
  inv_id: Value;
  task_id: Value;
  is_has_edit: 0 | 1;
  outlet_id: Value;
  /** When it was made. By this and the purchase order the server knows a delivery that it gets again, also changed. */
  datetime: string;
  /** Its `datetime`, once it was sent: it may have arrived then. */
  first_sent?: string;
  /** 1: the order was downloaded since then. What is left of it is less by this delivery, if that has arrived. */
  is_deducted?: 1;
  order_code: string;
  description: '';
  outlet_info: DeliveryOutletSnapshot;
  invoice_info: DeliveryInvoice;
  image: Empty;
  delivery_status: DeliveryStatus;
  /** Without members when there is none, or the server has it. */
  objectImageShopSign: PhotoRef | Empty;
  idCheckTask: number;
}

export type AnyDeliveryRecord = DeliveryRecord | DepotDeliveryRecord;

/** Whether it went to a depot: purchase orders of depots and outlets may have the same id. */
export function isDepotDelivery(record: PlainRecord): record is DepotDeliveryRecord {
  return record['is_depo'] === 1;
}
