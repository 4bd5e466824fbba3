import { inject, Injectable } from '@angular/core';

import { CheckInIds } from '../check-in/check-in-ids';
import { MediaFiles } from '../core/media/media-files';
import { AppState } from '../core/state/app-state';
import { login } from '../core/state/login';
import { newId } from '../core/state/new-id';
import type { Change } from '../core/store/change';
import { Store } from '../core/store/store';
import { UnfinishedWork } from '../core/unfinished-work';
import { putPayment } from '../payments/put-payment';
import { summaryOfToday } from '../records/daily-summary';
import type { Keyed } from '../records/keyed';
import type { PosSaleRecord } from '../records/pos-sale';
import { totalReceived, type PaymentMethodAmount } from '../records/received-payment';
import type { PhotoRef } from '../records/visit';
import { SaleInProgress } from './sale-in-progress';
import { saleRecord, type AgreedSale } from './sale-record';

/** With what the seller ends a sale. */
interface SaleEnd {
  /** What was received, by method; without members nothing was. */
  payment: Keyed<PaymentMethodAmount>;
  /** Kept already. */
  photo?: PhotoRef;
}

/** Stores the van sale in progress with all that belongs to it, in one step. Then the next one begins. */
@Injectable({ providedIn: 'root' })
export class SaveSale {
  private readonly store = inject(Store);
  private readonly media = inject(MediaFiles);
  private readonly checkIns = inject(CheckInIds);
  private readonly inProgress = inject(SaleInProgress);
  private readonly unfinished = inject(UnfinishedWork);

  /** Nothing when it could not be stored: the user was told, and the sale is as it was. */
  async save(end: SaleEnd): Promise<PosSaleRecord | undefined> {
    const sale = this.inProgress.asItIs();
    const { customer, amounts } = sale;
    if (!customer || !amounts) return undefined;
    const agreed = { ...sale, customer, amounts };
    const check_in_id = this.checkIns.idFor({ outlet_id: customer.pk_i_id, task_id: '' });
    let record: PosSaleRecord | undefined;
    const isStored = await this.store.saveWork((change) => {
      this.unfinished.end(change);
      record = putSale(change, agreed, end, check_in_id);
    });
    if (!isStored) return undefined;
    this.inProgress.newSale();
    void this.media.discardFilesOf(sale.saved);
    return record;
  }
}

/** A saved sale that was changed, and its payment, give way to what is stored now. */
function putSale(
  change: Change,
  sale: AgreedSale,
  { payment, photo }: SaleEnd,
  check_in_id: string,
): PosSaleRecord {
  const { summary_list, dataReceivedPayment, dataInfo = {} } = AppState;
  const { saved, customer } = sale;
  const taskCheckID = saved?.taskCheckID ?? newId();
  const account = dataInfo.merchant_info?.account ?? '';
  const amount_receive = totalReceived(payment);
  const facts = { login: login()!, account, taskCheckID, check_in_id, amount_receive, photo };
  const record = saleRecord(sale, facts);
  change.set(['checkedTask', `task_${taskCheckID}`], record);
  change.set(['dataSavedSale', `_${taskCheckID}`], record);

  const counted = { removed: saved, added: record };
  const [day, totals] = summaryOfToday(summary_list, counted, dataInfo.data_product);
  change.set(['summary_list', day], totals);

  const paidBy = `_${taskCheckID}`;
  if (amount_receive > 0) {
    const { inv_code: invoice_code } = record;
    const paid = {
      id: taskCheckID,
      received_on: 'pos',
      outlet_info: customer,
      invoice_code,
    } as const;
    putPayment(change, paid, payment);
  } else if (paidBy in dataReceivedPayment) {
    change.remove(['dataReceivedPayment', paidBy]);
  }
  return record;
}
