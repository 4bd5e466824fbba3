import type { DeliveredGoods, OrderedGoods } from './delivery';
import type { Collection, SavedRecord, Value } from './keyed';
import type { Formatted } from './money-text';

/** A depot that waits for its goods. */
export interface DeliveryDepot {
  id: Value;
  name: string;
  code?: string;
  address?: string;
  /** Empty for a depot without a position. */
  coord_lat?: Value;
  coord_lng?: Value;
  contact_name?: string;
  contact_phone?: string;
  phone?: string;
  email?: string;
  city?: string;
  district?: string;
  commune?: string;
  vat_tin?: string;
  photo?: string;
  list_po?: Collection<DepotPurchaseOrder>;
}

export interface DepotLineOffer extends OrderedGoods {
  qty_balance: Value;
}

export interface DepotOrderLine extends OrderedGoods {
  ean_code?: string;
  unit?: string;
  /** What the screens show, while `qty` is delivered. */
  qty_balance: Value;
  price: Value;
  sub_amount: Value;
  discount_percent?: Value;
  discount_amount?: Value;
  vat_percent?: Value;
  vat_amount?: Value;
  amount: Value;
  list_offer?: Collection<DepotLineOffer>;
}

/** Free goods that products have won together. */
export interface DepotCrossOfferGroup {
  id: Value;
  list_item?: Collection<DepotSetProduct>;
  list_offer?: Collection<DepotLineOffer>;
}

export interface DepotSetProduct {
  id: Value;
  code: string;
  name: string;
}

/** Amounts are texts or numbers; an empty text is none. */
export interface DepotPurchaseOrder {
  id: Value;
  code: string;
  date: string;
  date_due?: string;
  emp_name?: string;
  emp_phone?: string;
  emp_dl_name?: string;
  emp_dl_phone?: string;
  list_item?: Collection<DepotOrderLine>;
  list_offer_cross?: Collection<DepotCrossOfferGroup>;
  sub_amount: Value;
  discount_percent?: Value;
  discount_amount?: Value;
  sc_percent?: Value;
  sc_amount?: Value;
  credit_term_percent?: Value;
  credit_term_amount?: Value;
  vat_percent?: Value;
  vat_amount?: Value;
  amount: Value;
  exchange_rate?: Value;
  amount_in_exchange?: Value;
  amount_out?: Value;
  balance?: Value;
}

/** The depot as its delivery names it. */
export interface DepotInfo extends Pick<
  DeliveryDepot,
  | 'id'
  | 'name'
  | 'code'
  | 'address'
  | 'coord_lng'
  | 'coord_lat'
  | 'contact_name'
  | 'city'
  | 'district'
  | 'commune'
  | 'vat_tin'
> {
  /** The depot's `phone`. */
  contact_phone?: string;
  /** Its `email`. */
  contact_mail?: string;
}

export type ShownOffer = DepotLineOffer & Formatted<'qty_balance'>;

export interface DepotDeliveryLine
  extends
    Omit<DepotOrderLine, 'list_offer'>,
    Formatted<
      | 'qty_balance'
      | 'price'
      | 'sub_amount'
      | 'amount'
      | 'discount_percent'
      | 'discount_amount'
      | 'vat_percent'
      | 'vat_amount'
    > {
  is_gratis: 0 | 1;
  list_offer: ShownOffer[];
}

export interface DepotDeliverySet extends Omit<DepotCrossOfferGroup, 'list_item' | 'list_offer'> {
  list_item: DepotSetProduct[];
  list_offer: ShownOffer[];
}

/** A depot's purchase order ready to be delivered, with all its texts. */
export interface DepotDeliveryInvoice
  extends
    Omit<DepotPurchaseOrder, 'list_item' | 'list_offer_cross'>,
    Formatted<
      | 'sub_amount'
      | 'discount_percent'
      | 'discount_amount'
      | 'sc_percent'
      | 'sc_amount'
      | 'credit_term_percent'
      | 'credit_term_amount'
      | 'vat_percent'
      | 'vat_amount'
      | 'amount'
      | 'exchange_rate'
      | 'amount_in_exchange'
      | 'net_sales'
    > {
  list_item: DepotDeliveryLine[];
  list_offer_cross: DepotDeliverySet[];
  /** 1: there is something of this kind. */
  is_item: 0 | 1;
  is_offer_cross: 0 | 1;
  net_sales: number | '';
  /** 1: its delivery is on the phone, sent or not. */
  delivery: 0 | 1;
  delivery_status: 'Pending' | 'Fully';
}

/** A saved delivery to a depot, under "task_" and its `idCheckTask`. */
export interface DepotDeliveryRecord extends Omit<DeliveredGoods, 'list_redemption'>, SavedRecord {
  uploaded: number;
  is_depo: 1;
  inv_id: Value;
  /** That of the purchase order as well. */
  outlet_id: Value;
  datetime: string;
  first_sent?: string;
  is_deducted?: 1;
  outlet_info: DepotInfo;
  invoice_info: DepotDeliveryInvoice;
  delivery_status: 'Fully';
  idCheckTask: number;
}
