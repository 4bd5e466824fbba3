import { funGetDateTime } from '../core/text/dates';
import { DocumentCodeGenerator } from './document-code';
import type { Empty, Value } from './keyed';
import type { LoginRecord } from './login-record';
import { outletSnapshot } from './outlet-snapshot';
import { placeMember, type OutletRecordKind, type PlaceField } from './place-names';
import type { SaleOrOrderMode } from './sale-or-order';
import type { ConsumerInfo, PhotoRef, VisitRecord, VisitSections } from './visit';
import { TransactionCodeGenerator } from './visit-codes';

/** All that a visit's screen knows when the user goes on to the review. */
export interface FinishedVisit {
  entry: {
    outlet_id: string;
    task_id: string;
    objectImageShopSign: PhotoRef | Empty;
    isDownLineTask?: number;
    is_edit_po?: number;
    /** What the opener holds: with a purchase order, the order. */
    info?: object;
  };
  /** The record of the outlet, with the position of the check-in where there was one. */
  outlet: object;
  kind: OutletRecordKind;
  dateTime_start: string;
  mode: SaleOrOrderMode;
  /** Ids; 0 is none. */
  id_select_domestic_trade: number;
  id_select_credit_term_group: number;
  id_select_credit_term: number;
  idTxtPostDateBack: string;
  consumer_info: ConsumerInfo | Empty;
  sections: VisitSections;
}

/** What an outlet or a task holds beside its own fields. */
interface CheckedIn {
  checkIn_lat?: number | '';
  checkIn_lng?: number | '';
  task_emp_id?: string;
}

interface User {
  login: LoginRecord;
  /** The merchant's code. */
  account: string;
}

/** The record of a new visit, or of a purchase order that is priced again. */
export function visitRecord(
  visit: FinishedVisit,
  { login, account }: User,
  now = new Date(),
): VisitRecord {
  const { entry, outlet, kind, mode } = visit;
  const { checkIn_lat, checkIn_lng, task_emp_id } = outlet as CheckedIn;
  const { outlet_id: id_outlet, task_id, isDownLineTask = 0, is_edit_po = 0 } = entry;
  const member = (field: PlaceField) => placeMember(outlet, field, kind);
  const outlet_name = String(member('name') ?? '');
  return {
    uploaded: 0,
    id_outlet,
    task_id,
    dateTime_start_task: visit.dateTime_start,
    dateTime_finish_task: funGetDateTime(now),
    coord_lat: checkIn_lat,
    coord_lng: checkIn_lng,
    outlet_name,
    ...visit.sections,
    ...TransactionCodeGenerator(login, { id_outlet, outlet_name }, now),
    order_or_sale: mode.lbl_order,
    place_lat: member('coord_lat'),
    place_lng: member('coord_lng'),
    is_shop_close: 2,
    outlet_info: outletSnapshot(outlet, kind, {
      pk_i_id: id_outlet,
      credit_term_group_id: visit.id_select_credit_term_group,
      credit_term_id: visit.id_select_credit_term,
    }),
    ...DocumentCodeGenerator(account, now),
    objectImageShopSign: entry.objectImageShopSign,
    isDownLineTask,
    task_emp_id: (isDownLineTask === 1 && task_emp_id) || 0,
    is_sale: mode.is_sale,
    is_edit_po,
    domestic_trade_id: visit.id_select_domestic_trade,
    post_date_back: visit.idTxtPostDateBack,
    consumer_info: visit.consumer_info,
    ...(is_edit_po === 1 && invoiceOf(entry.info)),
  };
}

/** A purchase order has its invoice already: what is paid with the new prices belongs to that one. */
function invoiceOf({ id: inv_id, inv_code }: { id?: Value; inv_code?: string } = {}) {
  return { inv_id, ...(inv_code && { inv_code, inv_code_format: inv_code }) };
}

/** A corrected visit keeps its times, its places and its codes. */
const kept = [
  'id_outlet',
  'task_id',
  'dateTime_start_task',
  'dateTime_finish_task',
  'coord_lat',
  'coord_lng',
  'outlet_name',
  'qrcode_task',
  'code_transaction',
  'place_lat',
  'place_lng',
  'inv_code',
  'inv_code_format',
  'invoice_ref',
] as const satisfies (keyof VisitRecord)[];

/** The same record after a correction: the work is that of now, for the outlet as it was, in the chosen credit term. */
export function correctedRecord(saved: VisitRecord, visit: FinishedVisit, user: User): VisitRecord {
  const record = visitRecord(visit, user);
  const { credit_term_group_id, credit_term_id } = record.outlet_info;
  return {
    ...record,
    ...Object.fromEntries(kept.map((name) => [name, saved[name]])),
    outlet_info: { ...saved.outlet_info, credit_term_group_id, credit_term_id },
  };
}
