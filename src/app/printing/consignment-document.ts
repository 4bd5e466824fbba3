/*
 * Builds the data of a consignment document from a visit, the stored data set and the labels. The
 * main function formats the lines and their total, and a helper puts together the head with the
 * merchant as the first party and the outlet as the second. Nothing is stored or changed here; the
 * result is a new object.
 */
import type { LabelTable } from '../core/labels/label-table';
import { amountOf, sumOf } from '../core/text/numbers';
import { consignedAmount } from '../records/consignment-amounts';
import { moneyTextOf } from '../records/money-text';
import type { StoredDataSet } from '../records/stored-data-set';
import type { VisitRecord } from '../records/visit';
import { linesOf } from '../records/visit-work';
import { addressOf, fact, groupedNumber, joined, type DocumentHead } from '../sales/document-head';

/** The document of the goods that a visit has left on consignment. */
export function consignmentDocument(
  task: VisitRecord,
  data: StoredDataSet,
  value_label: LabelTable,
) {
  const { merchant_info = {}, sale_info = {} } = data;
  const { currency_symbol = '' } = merchant_info;
  const quantity = moneyTextOf(data);
  // Prices use the same number format as quantities, with the currency symbol in front: a price of
  // "10" becomes "$10", and 3 of them "$30".
  const price = (amount: number) => currency_symbol + quantity(amount);
  const lines = linesOf(task.consignment);
  // The total is summed from the amounts themselves and not from the formatted texts, so
  // formatting a row cannot shift it.
  return {
    head: consignmentHead(task, { merchant_info, sale_info }, value_label),
    consignment_list: lines.map((line) => ({
      ...line,
      qty_format: quantity(line.qty),
      price_format: price(amountOf(line.price)),
      sub_amount_format: price(consignedAmount(line)),
    })),
    total_amount_format: price(sumOf(lines.map(consignedAmount))),
  };
}

function consignmentHead(
  { inv_code, dateTime_finish_task, outlet_info: outlet }: VisitRecord,
  { merchant_info, sale_info }: Required<Pick<StoredDataSet, 'merchant_info' | 'sale_info'>>,
  value_label: LabelTable,
): DocumentHead {
  const { name = '', address, country, phone } = merchant_info;
  const { date, tel, sale_rep, contact_name, depot, dlv } = value_label;
  // Without a finishing time there is no date at all. The outlet's facts always stay four, in this
  // order: one that is not known keeps its place with an empty label and text. The merchant's
  // phone, in contrast, is left out when it is missing.
  return {
    title: value_label.consignment,
    number: inv_code && groupedNumber(inv_code),
    dates: dateTime_finish_task ? [fact(date, dateTime_finish_task)] : [],
    parties: [
      {
        name,
        address: joined(address, country),
        phone: phone ? fact(tel, phone) : undefined,
        facts: [fact(sale_rep, sale_info.name), fact(tel, sale_info.phone)],
      },
      {
        name: String(outlet.s_name ?? ''),
        address: addressOf(outlet),
        facts: [
          fact(tel, outlet.contact_phone),
          fact(contact_name, outlet.contact_name),
          fact(depot, outlet.branch_code, outlet.branch_phone),
          fact(dlv, outlet.ds_name, outlet.ds_phone),
        ],
      },
    ],
  };
}
