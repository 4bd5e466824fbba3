import { funGetDateTime } from '../core/text/dates';
import { isGiven, sumOf } from '../core/text/numbers';
import { DocumentCodeGenerator, type DocumentCode } from './document-code';
import { valuesOf, type Keyed, type SavedRecord, type Value } from './keyed';
import { moneyTextOf } from './money-text';
import type { OpenInvoice } from './open-invoice';
import type { DepotRouteStop, Outlet } from './places';
import type { ReceivedPayment } from './received-payment';
import type { StoredDataSet } from './stored-data-set';

/** What was received for one invoice of a depot. */
export interface CollectedInvoicePayment extends ReceivedPayment {
  /** In the order in which they were shown. */
  list_photo: { name: string; path: string }[];
  invoice_info?: OpenInvoice;
}

/** A visit to a depot at which payments are collected. */
export interface DepotCollectionTask {
  dateTime_start: string;
  /** Where the visit has begun; empty where the phone did not know. */
  currentLat: Value;
  currentLng: Value;
  /** Under "_" and the invoice's id, in the order in which they were first paid. */
  invCollected: Keyed<CollectedInvoicePayment>;
  routePlan: DepotRouteStop;
}

/** All that was collected in one visit to a depot. It waits among the received payments. */
export interface DepotCollection
  extends Omit<DepotCollectionTask, 'routePlan'>, DocumentCode, SavedRecord {
  id: number;
  task_id: Value;
  dateTime: string;
  outlet_info: DepotRouteStop;
  amount_receive: number;
  amount_receive_f: string;
}

export function depotCollection(
  id: number,
  { dateTime_start, currentLat, currentLng, invCollected, routePlan }: DepotCollectionTask,
  data: Pick<StoredDataSet, 'merchant_info'>,
  now = new Date(),
): DepotCollection {
  const amount_receive = totalCollected(invCollected);
  return {
    id,
    task_id: routePlan.task_id,
    dateTime_start,
    currentLat,
    currentLng,
    dateTime: funGetDateTime(now),
    outlet_info: routePlan,
    invCollected,
    amount_receive,
    amount_receive_f: moneyTextOf(data)(amount_receive),
    ...DocumentCodeGenerator(data.merchant_info?.account ?? '', now),
    uploaded: 0,
  };
}

export function totalCollected(invCollected: DepotCollectionTask['invCollected']): number {
  return sumOf(valuesOf(invCollected).map(({ amount_receive }) => amount_receive));
}

/** Of the received payments, only a depot's have a task. */
export function isDepotCollection(payment: object): payment is DepotCollection {
  return isGiven((payment as { task_id?: unknown }).task_id);
}

/** The outlet from which a payment has come, or the depot in its place. */
export function payerOf(payment: ReceivedPayment | DepotCollection): Partial<Outlet> {
  return isDepotCollection(payment) ? depotAsOutlet(payment.outlet_info) : payment.outlet_info;
}

/** A depot in the names of an outlet. Without its task: with one it would be taken for a planned visit. */
export function depotAsOutlet(depot: DepotRouteStop): Outlet {
  return {
    pk_i_id: depot.depo_id,
    s_name: depot.depo_name,
    key_code: depot.depo_code,
    s_address: depot.depo_address,
    contact_name: depot.depo_contact_name,
    contact_phone: depot.depo_phone,
    coord_lat: depot.depo_lat,
    coord_lng: depot.depo_lng,
  };
}
