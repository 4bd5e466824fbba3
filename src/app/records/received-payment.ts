import { funGetDateTime } from '../core/text/dates';
import { isGiven, sumOf } from '../core/text/numbers';
import { DocumentCodeGenerator, type DocumentCode } from './document-code';
import type { Keyed, SavedRecord, Value } from './keyed';
import { moneyTextOf } from './money-text';
import type { StoredDataSet } from './stored-data-set';

/** What was paid: a van sale, an outlet's debt, the sale or order of a visit, or a delivered purchase order. */
const kinds = { pos: 1, received_payment: 2, sale: 3, 'p.o': 4 } as const;

export type PaymentKind = keyof typeof kinds;

/** The part of a payment that came by one method. */
export interface PaymentMethodAmount {
  /** The method's. */
  id: Value;
  name: string;
  /** A text as it was typed, or the number that was filled in. */
  amount: Value;
  amount_f: string;
}

/** What a payment is for. */
export interface PaidInvoice {
  /** That of the sale, visit or delivery, or a free one; a payment with the same id replaces the earlier one. */
  id: number;
  received_on: PaymentKind;
  /** The customer, in the names of a downloaded outlet. */
  outlet_info: object;
  /** The document's number; empty when none is known. */
  invoice_code: string;
  /** The server's id; empty until it has the document. */
  invoice_id?: Value;
}

/** Money that the user has taken, under "_" and its id; it waits to be sent with a receipt number of its own. */
export interface ReceivedPayment extends Required<PaidInvoice>, DocumentCode, SavedRecord {
  dateTime: string;
  amount_receive: number;
  amount_receive_f: string;
  /** Several methods may share a payment: `payment_method` names them. */
  id_payment_method: '';
  payment_method_name: '';
  type_received_id: (typeof kinds)[PaymentKind];
  /** Under "_" and the method's id, in the order of their entry. */
  payment_method: Keyed<PaymentMethodAmount>;
  /** Its `dateTime`, once it was sent: the server may have it, also when no answer came. */
  first_sent?: string;
  /** 1: it was sent before the purchase orders were last downloaded, whose amounts due are less by it. */
  is_deducted?: 1;
}

export function receivedPayment(
  { id, received_on, outlet_info, invoice_code, invoice_id = '' }: PaidInvoice,
  payment_method: Keyed<PaymentMethodAmount>,
  data: Pick<StoredDataSet, 'merchant_info'>,
  now = new Date(),
): ReceivedPayment {
  const amount_receive = totalReceived(payment_method);
  return {
    id,
    dateTime: funGetDateTime(now),
    outlet_info,
    amount_receive,
    amount_receive_f: moneyTextOf(data)(amount_receive),
    invoice_code,
    id_payment_method: '',
    payment_method_name: '',
    ...DocumentCodeGenerator(data.merchant_info?.account ?? '', now),
    received_on,
    type_received_id: kinds[received_on],
    payment_method,
    uploaded: 0,
    invoice_id,
  };
}

/**
 * What all payments on this phone have brought for a document that the server knows by this id: the visit's, those
 * at the delivery and those of a pricing before. One that gives way to another does not count.
 */
export function receivedFor(
  invoice_id: Value | undefined,
  payments: Keyed<SavedRecord>,
  replaced?: Value,
): number {
  if (!isGiven(invoice_id)) return 0;
  const paid = Object.values(payments).filter(
    (payment) => String(payment['invoice_id']) === String(invoice_id) && payment['id'] !== replaced,
  );
  return sumOf(paid.map(({ amount_receive }) => amount_receive));
}

/** The same for a purchase order whose amount is that of the last download. */
export function receivedSinceDownload(invoice_id: Value, payments: Keyed<SavedRecord>): number {
  const since = Object.entries(payments).filter(([, { is_deducted }]) => is_deducted !== 1);
  return receivedFor(invoice_id, Object.fromEntries(since));
}

export function totalReceived(payment_method: Keyed<PaymentMethodAmount>): number {
  return sumOf(Object.values(payment_method).map(({ amount }) => amount));
}
