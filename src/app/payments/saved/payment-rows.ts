import type { AppStateFields } from '../../core/state/app-state';
import type { LabelTable } from '../../core/labels/label-table';
import { amountOf, sumOf } from '../../core/text/numbers';
import type { ListedRecord } from '../../core/ui/saved-record-list';
import type { RecordAction } from '../../core/ui/saved-record-row';
import { initialAvatar } from '../../places/list-marks';
import { payerOf, type DepotCollection } from '../../records/depot-collection';
import { entries, type Keyed, type SavedRecord } from '../../records/keyed';
import { moneyTextOf } from '../../records/money-text';
import type { ReceivedPayment } from '../../records/received-payment';
import type { StoredDataSet } from '../../records/stored-data-set';

export type SavedPayment = ReceivedPayment | DepotCollection;
export type PaymentAction = 'uploadPayment' | 'deleteReceivedPayment' | 'showRecepit';

export interface PaymentRow extends ListedRecord<PaymentAction> {
  record: SavedPayment;
}

type Queues = Pick<AppStateFields, 'dataReceivedPayment' | 'checkedTask' | 'checkedTaskDelivery'>;

/** The payments that are still to be sent, the oldest first. */
export function unsentPayments(queues: Queues, value_label: LabelTable): PaymentRow[] {
  const left: RecordAction<PaymentAction>[] = [
    { name: 'uploadPayment', caption: value_label.upload, picture: 'upload', main: true },
  ];
  const receipt: RecordAction<PaymentAction>[] = [
    { name: 'showRecepit', caption: value_label.receipt, picture: 'invoice' },
  ];
  const all: RecordAction<PaymentAction>[] = [
    { name: 'deleteReceivedPayment', caption: value_label.delete, picture: 'delete', red: true },
    ...receipt,
  ];
  return savedPayments(queues.dataReceivedPayment)
    .map(([key, record], position): PaymentRow => {
      const { s_name = '', s_address, contact_phone } = payerOf(record);
      const face = {
        dateTime: record.dateTime,
        ...initialAvatar(s_name, position),
        name: s_name,
        address: s_address,
        phone: contact_phone,
      };
      const isHeld = isHeldBack(record, queues);
      const right = isHeld || isTried(record) ? receipt : all;
      return { key, record, face, left: isHeld ? [] : left, right };
    })
    .filter(({ record }) => record.uploaded === 0);
}

/** Its answer was lost: the server may have booked it, and only that can say so. */
export function isTried({ uploaded, first_sent }: SavedRecord): boolean {
  return uploaded === 0 && first_sent !== undefined;
}

/** The payment of a sale or delivery waits for that: only then does the server know what was paid. */
function isHeldBack({ id }: SavedPayment, { checkedTask, checkedTaskDelivery }: Queues): boolean {
  const paidFor = checkedTask[`task_${id}`] ?? checkedTaskDelivery[`task_${id}`];
  return paidFor !== undefined && paidFor.uploaded !== 1;
}

/** All payments on the phone that have brought something, sent or not, and their sum. */
export function paymentsReport(dataReceivedPayment: Keyed<SavedRecord>, data: StoredDataSet) {
  const money = moneyTextOf(data, 1);
  const { currency_symbol = '' } = data.merchant_info ?? {};
  const rows = savedPayments(dataReceivedPayment)
    .filter(([, record]) => amountOf(record.amount_receive) > 0)
    .map(([key, record]): PaymentRow => {
      const { s_name = '', contact_phone } = payerOf(record);
      const amount = currency_symbol + money(record.amount_receive);
      const face = { dateTime: record.dateTime, name: s_name, phone: contact_phone, amount };
      return { key, record, face, left: [], right: [] };
    });
  const total = sumOf(rows.map(({ record }) => record.amount_receive));
  const value = currency_symbol + money(total);
  return { rows, totals: [{ caption: 'TOTAL AMOUNT', value, isMain: true }] };
}

function savedPayments(dataReceivedPayment: Keyed<SavedRecord>): [string, SavedPayment][] {
  return entries(dataReceivedPayment as Keyed<SavedPayment>);
}
