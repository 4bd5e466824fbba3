/*
 * Prepares a stored visit for display as sections, with its order lines and, where the record has
 * invoice amounts, the totals below them. savedVisitSections replaces the order with the invoiced
 * lines and hands the rest to recordSections. savedInvoice puts the rows for total, exchange rate,
 * local total and due date after the steps of the invoice, using texts stored in the record where
 * it can.
 */
import type { LabelTable } from '../../core/labels/label-table';
import { amountOf } from '../../core/text/numbers';
import type { AmountRow } from '../../core/ui/amount-rows';
import type { InvoiceAmounts } from '../../records/invoice-amounts';
import { moneyTextOf } from '../../records/money-text';
import { invoicedLines } from '../../records/payment-in-full';
import type { StoredDataSet } from '../../records/stored-data-set';
import type { VisitRecord } from '../../records/visit';
import { invoiceSteps } from '../../sales/invoice-steps';
import type { RecordSection } from '../../sales/record-section';
import { recordSections } from '../../sales/record-sections';

/** A saved visit as it was saved: with its own texts, and quantities as they were entered. */
export function savedVisitSections(
  record: VisitRecord,
  data: StoredDataSet,
  value_label: LabelTable,
): RecordSection[] {
  const { po_amount_info, order_or_sale } = record;
  const lines = invoicedLines(record, data);
  const { sku, qty, price, sub_amount, trade_promotion } = value_label;
  // recordSections takes the order as an object, so the list is keyed again as pro_1, pro_2 and so
  // on. If two lines had the same id, the later one would replace the earlier.
  const order = Object.fromEntries(lines.map((line) => [`pro_${line.id}`, line]));
  return recordSections(
    { ...record, order },
    {
      value_label,
      data,
      quantity: String,
      title_order: order_or_sale === 'ORDER' ? 'ORDER' : 'SALE',
      offer_scheme: trade_promotion,
      offer_scheme_cross_sku: trade_promotion,
      heads: { order: [sku, qty, price, sub_amount], r_and_o: [sku, qty] },
      hasStockPhotos: true,
      totals: po_amount_info ? savedInvoice(po_amount_info, data, value_label) : [],
    },
  );
}

/** A total that the record lacks has no row. */
function savedInvoice(
  amounts: InvoiceAmounts,
  data: StoredDataSet,
  value_label: LabelTable,
): AmountRow[] {
  // Empty defaults keep the word 'undefined' out of the amounts when the merchant's data is
  // lacking.
  const {
    currency_symbol = '',
    local_currency_symbol = '',
    local_currency_code = '',
  } = data.merchant_info ?? {};
  const { credit_term_fee: term, total_in_exchage_format } = amounts;
  // An entry is either a row or a falsy value, and the order here is the order on the screen. The
  // local total decides about two rows, so a rate never stands without it.
  const rows = [
    amounts.amount_due_format && {
      caption: value_label.total_sales,
      value: currency_symbol + amounts.amount_due_format,
      isMain: true,
    },
    total_in_exchage_format && {
      caption: value_label.exchange_rate,
      value: local_currency_symbol + moneyTextOf(data)(exchangeRate(amounts)),
    },
    total_in_exchage_format && {
      caption: value_label.total_in,
      note: local_currency_code.toUpperCase(),
      value: local_currency_symbol + total_in_exchage_format,
    },
    term.code && term.date_due && { caption: value_label.date_due, value: term.date_due },
  ];
  // flatMap drops the falsy entries, since an empty array adds nothing.
  return [...invoiceSteps(amounts, { value_label, data }), ...rows.flatMap((row) => row || [])];
}

/** The rate of that day, also where the merchant has changed it since. */
function exchangeRate({ total_in_exchage, amount_due, exchange_rate }: InvoiceAmounts): number {
  // 45100 / 11 gives 4100, even if the stored rate says 4000. An amount due of 0 would make the
  // division meaningless, so the stored rate is used then.
  return amountOf(amount_due) ? amountOf(total_in_exchage) / amountOf(amount_due) : exchange_rate;
}
