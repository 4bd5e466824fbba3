/*
 * Turns an agreed van sale into the record that is stored for it. `saleRecord` first builds a
 * complete new record from the sale, the facts of the terminal and one moment in time; for a sale
 * that was saved before, it then lays the kept values of the old record over the new one. The
 * customer's details go in as a snapshot of selected members, so the record can be read without
 * the customer.
 */
import { funGetDateTime } from '../core/text/dates';
import { DocumentCodeGenerator } from '../records/document-code';
import type { LoginRecord } from '../records/login-record';
import { outletMembers } from '../records/outlet-snapshot';
import type { Outlet } from '../records/places';
import type { PosSaleRecord } from '../records/pos-sale';
import type { OutletSnapshot, PhotoRef } from '../records/visit';
import { TransactionCodeGenerator } from '../records/visit-codes';
import type { SaleSoFar } from './unfinished-sale';

/** A sale that is agreed: with lines, and a customer for them. */
export type AgreedSale = SaleSoFar & Required<Pick<SaleSoFar, 'customer' | 'amounts'>>;

/** What the terminal knows beside the sale. */
export interface SaleFacts {
  taskCheckID: number;
  login: LoginRecord;
  /** The merchant's code. */
  account: string;
  check_in_id: string;
  /**
   * Ends up twice in the record: by itself and within `po_amount_info`.
   */
  amount_receive: number;
  /**
   * Without a new photo, a changed sale keeps the one it was saved with.
   */
  photo?: PhotoRef;
}

/** By these the server knows a sale that it has already. */
const keptOfSale = [
  'dateTime_finish_task',
  'code_transaction',
  'inv_code',
  'inv_code_format',
] as const satisfies (keyof PosSaleRecord)[];

/**
 * The position of the sale itself, `coord_lat` and `coord_lng`, is not kept, so a changed sale
 * takes the current one. `satisfies` rejects a name that the record does not have.
 */
const keptOfCustomer = [
  'outlet_name',
  'place_lat',
  'place_lng',
  'outlet_info',
  'check_in_id',
] as const satisfies (keyof PosSaleRecord)[];

/**
 * The record of a sale. A saved one that was changed keeps its time and its codes, and what was noted of the customer
 * as long as that is the same.
 */
export function saleRecord(sale: AgreedSale, end: SaleFacts, now = new Date()): PosSaleRecord {
  const { saved } = sale;
  const record = newRecord(sale, end, now);
  if (!saved) return record;
  const isSameCustomer = saved.id_outlet === record.id_outlet;
  // With another customer the sale still has its old codes and finishing time, but takes the name,
  // place and check-in of the new one.
  const kept = [...keptOfSale, ...(isSameCustomer ? keptOfCustomer : [])];
  // The saved values come last and win. Each listed name is copied, even where the saved record
  // has undefined for it.
  return { ...record, ...Object.fromEntries(kept.map((name) => [name, saved[name]])) };
}

function newRecord(
  { customer, order, position, ...sale }: AgreedSale,
  { login, account, taskCheckID, check_in_id, amount_receive, photo }: SaleFacts,
  now: Date,
): PosSaleRecord {
  // The order of the members below matters: `qrcode_task` follows the spread of the transaction
  // codes, so the empty value stands whatever that spread brings. The finishing time and both
  // kinds of codes use the same `now`.
  const { pk_i_id: id_outlet, s_name: outlet_name } = customer;
  return {
    uploaded: 0,
    id_outlet,
    task_id: '',
    dateTime_start_task: sale.dateTime_start,
    dateTime_finish_task: funGetDateTime(now),
    coord_lat: position?.lat,
    coord_lng: position?.lng,
    outlet_name,
    place_lat: customer.coord_lat,
    place_lng: customer.coord_lng,
    order: order.order_list,
    gratis_item: order.gratis_item_list,
    gratis_item_cross_sku: order.gratis_item_list_cross_sku,
    ...TransactionCodeGenerator(login, { id_outlet, outlet_name }, now),
    // No superior looks for a van sale.
    qrcode_task: '',
    order_or_sale: 'POS',
    is_pos: 1,
    is_shop_close: 2,
    outlet_info: customerSnapshot(customer),
    ...DocumentCodeGenerator(account, now),
    stock: {},
    survey: {},
    promotion: {},
    posm: {},
    feedback: {},
    r_and_o: {},
    brand_audit_material: {},
    objectImageShopSign: {},
    isDownLineTask: '',
    task_emp_id: '',
    amount_receive,
    id_payment_method: '',
    payment_method_name: '',
    post_date_back: sale.post_date_back,
    objectImagePOS: photo ?? sale.saved?.objectImagePOS ?? {},
    order_code: '',
    po_amount_info: { ...sale.amounts, amount_receive },
    check_in_id,
    taskCheckID,
    domestic_trade_id: sale.domestic_trade_id,
    credit_term_group_id: sale.credit_term_group_id,
  };
}

function customerSnapshot(customer: Outlet): OutletSnapshot {
  // Only the listed members are taken from the customer; those of the branch and the distributor
  // are left blank.
  return {
    ...outletMembers(customer, 'Outlet', [
      'api_code',
      'name',
      'address',
      'contact_name',
      'contact_phone',
      'is_discount',
      'is_vat',
      'vat_reg',
      'is_discount_byQty',
      'discount_amount',
      'discount_by',
      'discount_percent',
    ]),
    branch_address: '',
    branch_code: '',
    branch_name: '',
    branch_phone: '',
    ds_id: '',
    ds_name: '',
    ds_phone: '',
    district_name: '',
    commune_name: '',
    city: '',
  };
}
