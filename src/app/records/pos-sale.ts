import type { PosInvoiceAmounts } from './invoice-amounts';
import type { Empty, Keyed, SavedRecord } from './keyed';
import type { Product } from './schemes';
import type { OutletSnapshot, PhotoRef, VisitRecord } from './visit';
import type { LineDiscountInfo, PricedLine } from './visit-order';

/** How a customer gets a discount on a product: in percent, as one amount for the line, or for each unit. */
export type PosDiscountKind = 1 | 2 | 3;

/** The discount of a sold line; what belongs to a single unit is 0 in the other two kinds. */
export interface PosDiscountInfo extends Pick<
  LineDiscountInfo,
  'discount_amount' | 'discount_amount_format' | 'discount_percent' | 'discount_percent_format'
> {
  discount_amount_: number;
  discount_amount_f: string;
}

/** One product of a van sale. Its quantity is a text when it was typed. */
export interface PosSaleLine extends PricedLine {
  price_format: string;
  is_order: 0;
  /** The product as it was sold: it may leave the catalogue before the sale is sent. */
  sku_info: Product;
  vat_percent?: number;
  vat_amount?: number;
  dis_status_id?: PosDiscountKind;
  /** For each unit, and for the whole line. */
  dis_amount?: number;
  dis_amount_all?: number;
  dis_percent?: number;
  discount_info: PosDiscountInfo;
}

/** A van sale as it is saved and sent; it shares the queue of the visits. */
export interface PosSaleRecord
  extends
    SavedRecord,
    Pick<
      VisitRecord,
      | 'id_outlet'
      | 'dateTime_start_task'
      | 'dateTime_finish_task'
      | 'coord_lat'
      | 'coord_lng'
      | 'outlet_name'
      | 'place_lat'
      | 'place_lng'
      | 'gratis_item'
      | 'gratis_item_cross_sku'
      | 'code_transaction'
      | 'inv_code'
      | 'inv_code_format'
      | 'post_date_back'
    > {
  uploaded: number;
  task_id: '';
  order: Keyed<PosSaleLine | Empty>;
  qrcode_task: '';
  order_or_sale: 'POS';
  is_pos: 1;
  is_shop_close: 2;
  /** Without the customer's id: `id_outlet` has it. */
  outlet_info: OutletSnapshot;
  stock: Empty;
  survey: Empty;
  promotion: Empty;
  posm: Empty;
  feedback: Empty;
  r_and_o: Empty;
  brand_audit_material: Empty;
  objectImageShopSign: Empty;
  isDownLineTask: '';
  task_emp_id: '';
  amount_receive: number;
  /** Several methods may share a payment: the payment's own record names them. */
  id_payment_method: '';
  payment_method_name: '';
  /** The photo of the sale; without members there is none. */
  objectImagePOS: PhotoRef | Empty;
  order_code: '';
  po_amount_info: PosInvoiceAmounts;
  check_in_id: string;
  /** The sale's id: its keys are "task_" and "_" before this. */
  taskCheckID: number;
  /** In which trade it was priced, and the group of its credit term; 0 is none. Both are not sent. */
  domestic_trade_id: number;
  credit_term_group_id: number;
}

/** Van sales wait among the visits. */
export function isPosSale(
  record: { order_or_sale?: unknown } | SavedRecord,
): record is PosSaleRecord {
  return record.order_or_sale === 'POS';
}
