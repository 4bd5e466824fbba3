import type { Empty, Keyed, SavedRecord, Value } from './keyed';
import type { InvoiceAmounts } from './invoice-amounts';
import type { CrossSkuFreeGoodsEntry, FreeGoodsEntry, OrderEntry } from './visit-order';

/** A kept photo as records name it; without members there is none. */
export interface PhotoRef {
  fileName: string;
  path: string;
}

/** How a record names its voice note; the members are empty when it has none. */
export interface NamedVoiceNote {
  path_voice: string;
  file_name_voice: string;
  /** In whole seconds. Some forms leave an empty text without a note. */
  duration_voice: number | '';
}

/** The tasks of a visit, as the tabs of its screen. Sales are taken in "ORDER", too. */
export type VisitTask =
  'STOCK' | 'ORDER' | 'CONSIGNMENT' | 'SURVEY' | 'POSM' | 'FEEDBACK' | 'R&O' | 'PROMOTION';

/** The tasks in which a visit enters single products. */
export type ProductTask = Exclude<VisitTask, 'POSM' | 'FEEDBACK' | 'R&O'>;

/** What a visit takes; "SALE/ORDER" while the user may still choose, empty where nothing says it. */
export type SaleOrOrder = 'SALE' | 'ORDER' | 'SALE/ORDER' | '';

/** One product as it was found at the outlet. */
export interface StockCheckLine {
  id: Value;
  price: number | '';
  code: string;
  name: string;
  /** As typed; "0" is out of stock. */
  qty: string;
  unit: string;
  /** "DD-MM-YYYY", or empty. */
  expiration_date: string;
  image_stock_name: string;
  url_image_stock: string;
  status: 'oos' | 'void' | 'osa' | '';
  status_num: 1 | 2 | 3 | '';
  /** Shelf availability: a percentage, and the steps from 1 to 5. */
  value_osa: string;
  value_oss: string;
}

/** What the outlet asks for a product, and how much of it it sells. */
export interface SurveyLine {
  id: Value;
  price: number | string;
  code: string;
  name: string;
  qty: string;
  unit: string;
  buying_price: number | string;
}

/** Goods that stay at the outlet and are paid when they are sold. */
export interface ConsignmentLine {
  id: Value;
  code: string;
  name: string;
  price: number | string;
  qty: string;
  unit: string;
}

/** What the outlet has sold of its consigned goods, to be paid now. */
export interface ConsignmentSaleLine extends ConsignmentReturnLine {
  price: Value;
  price_before_cross: Value;
}

/** What the outlet gives back of its consigned goods. */
export interface ConsignmentReturnLine {
  id: Value;
  code: string;
  name: string;
  /** As keyed; above 0. */
  qty: string;
  unit: string;
}

/** A competitor's promotion at the outlet. */
export interface PromotionCheck extends NamedVoiceNote {
  id: Value;
  price: number | '';
  code: string;
  name: string;
  note: string;
  /** "DD-MM-YYYY", or empty. */
  date_start: string;
  date_end: string;
  qty: string;
  unit: string;
  image_name: string;
  image_path: string;
}

/** One saved photo of up to five, under "index_0" to "index_4". */
export interface PhotoSlot {
  name: string;
  path: string;
}

/** Whether a brand's material is at the outlet, and in what state. */
export interface MaterialCheck extends NamedVoiceNote {
  brand_id: Value;
  material_id: Value;
  material_name: string;
  note_: string;
  visible_level: string;
  /** "YYYY-MM-DD", or empty. */
  installation_date: string;
  /** 1: the material is there; 0: it is not, and then there are no photos. */
  status: 0 | 1;
  duration_day: Value;
  imagesMaterail?: Keyed<PhotoSlot>;
  number_material: string;
}

/** The audit of a brand's materials at the outlet. */
export interface BrandAuditEntry {
  id: Value;
  code: string;
  brand_audit_name: string;
  note_brand: '';
  percentage: '';
  visible_level: '';
  image_brand: Keyed<PhotoSlot>;
  /** Under "material_" and the material's id; the same checks as in `brand_material_list`. */
  material: Keyed<MaterialCheck>;
}

/** The answer to a question; 3 marks the report of a closed shop. */
export interface FeedbackEntry extends NamedVoiceNote {
  id: Value;
  name: string;
  code: string;
  status: 1 | 2 | 3;
  note: string;
  image_name: string;
  image_path: string;
}

/** How much of a product goes back for one reason. */
export interface RandOReasonLine extends NamedVoiceNote {
  id: Value;
  code: string;
  name: string;
  api_code: string;
  /** As keyed; never empty in a stored line. */
  qty: string;
  note: string;
}

/** What of a product goes back, under "_" and the reason's id. */
export interface RandOEntry {
  id: Value;
  name: string;
  code: string;
  unit: string;
  key_ean: string;
  group_name: string;
  api_code: string;
  list_item: Keyed<RandOReasonLine>;
}

/** To whom a sale was made at the outlet. */
export interface ConsumerInfo {
  id_age: string;
  /** "1" female, "2" male. */
  id_gender: '1' | '2';
  id_group: string;
  id_segmentation: string;
  phone_number: string;
  id_current_smoking_brand: Value;
}

/** The outlet's identity and pricing flags as a visit saw them, in the names of a downloaded outlet. */
export type OutletSnapshot = Partial<Record<OutletSnapshotField, Value>>;

export type OutletSnapshotField =
  | 'pk_i_id'
  | 'api_code'
  | 'branch_address'
  | 'branch_code'
  | 'branch_name'
  | 'branch_phone'
  | 'ds_id'
  | 'ds_name'
  | 'ds_phone'
  | 's_name'
  | 's_address'
  | 'district_name'
  | 'commune_name'
  | 'city'
  | 'contact_name'
  | 'contact_phone'
  | 'is_discount'
  | 'is_vat'
  | 'is_vat_option'
  | 'vat_reg'
  | 'is_discount_byQty'
  | 'discount_amount'
  | 'discount_by'
  | 'discount_percent'
  | 'isServiceCharge'
  | 'credit_term_group_id'
  | 'credit_term_id'
  | 'outlet_discount_scheme_code'
  | 'outlet_discount_scheme_group';

/**
 * The work of a visit, under the names of the record's sections. What was taken out again stays as an empty
 * record under its key.
 */
export interface VisitSections {
  stock: Keyed<StockCheckLine | Empty>;
  survey: Keyed<SurveyLine | Empty>;
  order: Keyed<OrderEntry>;
  consignment: Keyed<ConsignmentLine | Empty>;
  /** Both under "_" and the SKU's id. */
  sale_consignment: Keyed<ConsignmentSaleLine>;
  return_consignment: Keyed<ConsignmentReturnLine>;
  promotion: Keyed<PromotionCheck | Empty>;
  posm: Keyed<BrandAuditEntry>;
  feedback: Keyed<FeedbackEntry>;
  r_and_o: Keyed<RandOEntry>;
  gratis_item: Keyed<FreeGoodsEntry>;
  gratis_item_cross_sku: Keyed<CrossSkuFreeGoodsEntry>;
  /** Under "brand_" and the brand's id; in each, the checks under "material_" and the material's id. */
  brand_audit_material: Keyed<Keyed<MaterialCheck>>;
}

/** A visit as it is saved and sent. The review adds the amounts, the payment and the record's own id. */
export interface VisitRecord extends VisitSections, SavedRecord {
  uploaded: number;
  id_outlet: string;
  /** Empty for a visit without a route plan. */
  task_id: string;
  dateTime_start_task: string;
  dateTime_finish_task: string;
  /** Where the user checked in; empty texts without a position, absent when a purchase order is priced again. */
  coord_lat?: number | string;
  coord_lng?: number | string;
  outlet_name: string;
  /** The text by which a superior finds the visit. */
  qrcode_task: string;
  code_transaction: string;
  order_or_sale: SaleOrOrder;
  /** Where the outlet lies. */
  place_lat?: unknown;
  place_lng?: unknown;
  /** 1 marks the report of a closed shop. */
  is_shop_close: 1 | 2;
  outlet_info: OutletSnapshot;
  inv_code: string;
  inv_code_format: string;
  /** The server's id of the invoice; only a purchase order has one before it is sent. */
  inv_id?: Value;
  objectImageShopSign: PhotoRef | Empty;
  /** 1 when the task is that of an employee below, named by `task_emp_id`. */
  isDownLineTask: number;
  task_emp_id: Value;
  is_sale: 0 | 1;
  is_edit_po: number;
  /** The domestic trade in which the order was priced; 0 is none. It is not sent. */
  domestic_trade_id?: number;
  /** "YYYY-MM-DD", or empty. */
  post_date_back: string;
  invoice_ref?: string;
  consumer_info: ConsumerInfo | Empty;
  order_code?: string;
  po_amount_info?: InvoiceAmounts;
  check_in_id?: string;
  /** The photo of the signed order. */
  objectImageSaleOrder?: PhotoRef | Empty;
  /** The id of a saved visit; its key is "task_" and this. */
  taskCheckID?: Value;
}

/** A purchase order that was priced again; it waits for the delivery under "_" and its `task_id`. */
export interface EditedPurchaseOrder extends VisitRecord {
  /** The payment that was taken with it. */
  id_received_payment?: number;
}

/** What the review gives back when it has saved: 2 for a saved visit that was corrected. */
export interface VisitSaveResult {
  task: VisitRecord;
  update: 1 | 2;
}
