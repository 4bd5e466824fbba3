/*
 * Builds the data of a payment receipt from the payment, the stored data set and the labels. Both
 * kinds of payment take the same path: payerOf finds who paid, and only the methods and the
 * invoice code depend on the kind. A helper makes the head, with the merchant as the first party
 * and the payer as the second.
 */
import type { LabelTable } from '../core/labels/label-table';
import { isDepotCollection, payerOf, type DepotCollection } from '../records/depot-collection';
import { valuesOf } from '../records/keyed';
import { moneyTextOf } from '../records/money-text';
import type { ReceivedPayment } from '../records/received-payment';
import type { StoredDataSet } from '../records/stored-data-set';
import { fact, joined, type DocumentHead } from '../sales/document-head';

/** The receipt of a payment. What was collected at a depot has neither methods nor an invoice. */
export function paymentReceipt(
  payment: ReceivedPayment | DepotCollection,
  data: StoredDataSet,
  value_label: LabelTable,
) {
  const { currency_symbol = '' } = data.merchant_info ?? {};
  // The stored texts are sent, and show fractions that nobody has paid.
  const money = moneyTextOf(data, 1);
  // For a depot collection both names come out of an empty object and are undefined.
  const { payment_method, invoice_code } = isDepotCollection(payment) ? {} : payment;
  // The received amount is given without the currency symbol, which stands beside it as a value of
  // its own; the amounts by method already carry it in their text.
  return {
    head: receiptHead(payment, data, value_label),
    customer: payerOf(payment).s_name ?? '',
    seller: data.sale_info?.name ?? '',
    currency_symbol,
    amount_receive: money(payment.amount_receive),
    payment_method: valuesOf(payment_method).map(({ id, name, amount }) => ({
      id,
      name,
      amount: currency_symbol + money(amount),
    })),
    invoice_code,
  };
}

/**
 * Unlike the consignment document, the payer's side lists the depot and the branch only where they
 * have a name, so its facts may be none, one or two. Both come from the stored data set and not
 * from the payment.
 */
function receiptHead(
  payment: ReceivedPayment | DepotCollection,
  { merchant_info = {}, sale_info = {}, emp_depo, emp_branch }: StoredDataSet,
  { date, tel, sale_rep, depot, branch }: LabelTable,
): DocumentHead {
  const { s_name = '', s_address = '', contact_phone } = payerOf(payment);
  const { name = '', address, country, phone } = merchant_info;
  // The number is taken as it is stored, already formatted; it must not be grouped again.
  return {
    title: '',
    number: payment.inv_code_format,
    dates: payment.dateTime ? [fact(date, payment.dateTime)] : [],
    parties: [
      {
        name,
        address: joined(address, country),
        phone: phone ? fact(tel, phone) : undefined,
        // The number is written in by hand where none is known.
        facts: [fact(sale_rep, sale_info.name), { label: tel, text: sale_info.phone ?? '' }],
      },
      {
        name: s_name,
        address: s_address,
        phone: contact_phone ? fact(tel, contact_phone) : undefined,
        facts: [
          ...(emp_depo?.name ? [fact(depot, emp_depo.name, emp_depo.contact_phone)] : []),
          ...(emp_branch?.name ? [fact(branch, emp_branch.name, emp_branch.contact_phone)] : []),
        ],
      },
    ],
  };
}
