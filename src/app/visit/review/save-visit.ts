import { inject, Injectable } from '@angular/core';

import { CheckInIds } from '../../check-in/check-in-ids';
import { MediaFiles } from '../../core/media/media-files';
import { AppState } from '../../core/state/app-state';
import { newId } from '../../core/state/new-id';
import type { Change } from '../../core/store/change';
import { Store } from '../../core/store/store';
import { isGiven } from '../../core/text/numbers';
import { UnfinishedWork } from '../../core/unfinished-work';
import { putPayment } from '../../payments/put-payment';
import {
  hasSettled,
  withSettlement,
  type ConsignmentLedger,
} from '../../records/consignment-ledger';
import { summaryOfToday } from '../../records/daily-summary';
import { hasMembers, type Keyed, type Value } from '../../records/keyed';
import { outletKey } from '../../records/places';
import {
  receivedFor,
  type PaymentMethodAmount,
  type ReceivedPayment,
} from '../../records/received-payment';
import type {
  EditedPurchaseOrder,
  PhotoRef,
  VisitRecord,
  VisitSaveResult,
} from '../../records/visit';
import { VisitInProgress } from '../visit-in-progress';
import { markVisited } from '../visited-mark';

/** A visit with all that its review has added. */
export interface FinishedReview {
  /** With its invoice. */
  task: VisitRecord;
  /** As scanned; empty when nothing was. */
  order_code: string;
  /** The photo of the signed order, where one was taken. */
  photo?: PhotoRef;
  /** What was received now, by method; without members nothing was. */
  payment: Keyed<PaymentMethodAmount>;
}

/** Stores a reviewed visit with everything that belongs to it, in one step, and ends the visit in progress. */
@Injectable({ providedIn: 'root' })
export class SaveVisit {
  private readonly store = inject(Store);
  private readonly media = inject(MediaFiles);
  private readonly checkIns = inject(CheckInIds);
  private readonly inProgress = inject(VisitInProgress);
  private readonly unfinished = inject(UnfinishedWork);

  /** Nothing when it could not be stored: the user was told, and all is as before. */
  async save(review: FinishedReview): Promise<VisitSaveResult | undefined> {
    const { id_outlet: outlet_id, task_id } = review.task;
    let result: VisitSaveResult | undefined;
    let replaced: VisitRecord | undefined;
    const isStored = await this.store.saveWork((change) => {
      this.unfinished.end(change);
      replaced = savedBefore(review.task).record;
      const check_in_id = replaced?.check_in_id ?? this.checkIns.idFor({ outlet_id, task_id });
      result = putVisit(change, review, check_in_id);
    });
    if (!isStored) return undefined;
    this.inProgress.end();
    this.checkIns.end();
    void this.media.discardFilesOf(replaced);
    return result;
  }
}

/** What the phone holds already of a visit that is corrected, or of a purchase order that was priced before. */
export function savedBefore({ is_edit_po, task_id, inv_id }: VisitRecord): {
  record?: EditedPurchaseOrder;
  /** It gives way to a payment that is taken now. One that the server may have does not. */
  payment?: ReceivedPayment;
  /** What was received beside it. */
  receivedForGood: number;
} {
  const { checkedTask, dataReceivedPayment, editPO, last_id_checkedTask: id } = AppState;
  const isEdited = is_edit_po === 1;
  const record = (isEdited ? editPO[`_${task_id}`] : checkedTask[`task_${id}`]) as
    EditedPurchaseOrder | undefined;
  const idOfPayment = isEdited ? record?.id_received_payment : id;
  const latest = record && (dataReceivedPayment[`_${idOfPayment}`] as ReceivedPayment | undefined);
  const isSent = latest?.uploaded !== 0 || latest.first_sent !== undefined;
  const payment = isEdited && isSent ? undefined : latest;
  const receivedForGood = receivedFor(inv_id, dataReceivedPayment, payment?.id);
  return { record, payment, receivedForGood };
}

function putVisit(
  change: Change,
  { task, order_code, photo, payment }: FinishedReview,
  check_in_id: string,
): VisitSaveResult {
  const before = savedBefore(task);
  const isDiscounted = (task.po_amount_info?.discount_amount ?? 0) > 0;
  const record: VisitRecord = {
    ...task,
    outlet_info: { ...task.outlet_info, ...(isDiscounted && { is_discount: 1 }) },
    order_code: order_code || (before.record?.order_code ?? ''),
    check_in_id,
    objectImageSaleOrder: photo ?? before.record?.objectImageSaleOrder ?? {},
  };
  const summary = { removed: before.record, added: record };
  const { summary_list, dataInfo } = AppState;
  const [day, totals] = summaryOfToday(summary_list, summary, dataInfo?.data_product);
  change.set(['summary_list', day], totals);
  if (task.is_edit_po === 1) return putPurchaseOrder(change, record, before, payment);

  const { last_id_checkedTask } = AppState;
  const taskCheckID = Number(last_id_checkedTask) || newId();
  const saved = { ...record, taskCheckID };
  change.set(['checkedTask', `task_${taskCheckID}`], saved);
  if (hasSettled(saved) || hasSettled(before.record ?? {})) {
    change.update('data_consignment_checked', (ledger) =>
      withSettlement(ledger as ConsignmentLedger | undefined, saved),
    );
  }
  putPaymentFor(change, taskCheckID, saved, payment);
  if (!last_id_checkedTask) putPosition(change, saved);
  markVisited(change, saved);
  return { task: saved, update: last_id_checkedTask ? 2 : 1 };
}

function putPurchaseOrder(
  change: Change,
  record: VisitRecord,
  before: ReturnType<typeof savedBefore>,
  payment: FinishedReview['payment'],
): VisitSaveResult {
  const id_received_payment = hasMembers(payment)
    ? (before.payment?.id ?? newId())
    : before.record?.id_received_payment;
  const edited = { ...record, id_received_payment };
  change.set(['editPO', `_${record.task_id}`], edited);
  if (id_received_payment) putPaymentFor(change, id_received_payment, edited, payment);
  return { task: edited, update: 1 };
}

function putPaymentFor(
  change: Change,
  id: number,
  { outlet_info, inv_code: invoice_code, inv_id: invoice_id }: VisitRecord,
  payment: FinishedReview['payment'],
): void {
  if (!hasMembers(payment)) return;
  const paid = { id, received_on: 'sale', outlet_info, invoice_code, invoice_id } as const;
  putPayment(change, paid, payment);
}

/** The outlet lies where the visit says; one that knows no place leaves it where it is. */
function putPosition(change: Change, { id_outlet, place_lat, place_lng }: VisitRecord): void {
  const key = outletKey(id_outlet);
  if (!AppState.dataInfo?.data_outlet?.[key] || !isGiven(place_lat) || !isGiven(place_lng)) return;
  change.set(['dataInfo', 'data_outlet', key, 'coord_lat'], place_lat as Value);
  change.set(['dataInfo', 'data_outlet', key, 'coord_lng'], place_lng as Value);
}
