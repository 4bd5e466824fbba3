/*
 * Turns a sold record into the texts and rows that a document shows. The record's kind decides
 * where its lines come from, and the presence of lines decides whether its stored amounts count at
 * all; from these come the amount to pay, the due date in the heading and the totals. The closing
 * rows follow the steps that invoiceSteps supplies. Nothing is stored here; the merchant's data
 * gives the currency symbols and is handed to the formatters.
 */
import type { LabelKey, LabelTable } from '../core/labels/label-table';
import { amountOf, withoutResidue } from '../core/text/numbers';
import type { AmountRow } from '../core/ui/amount-rows';
import { balanceOf } from '../records/deposit';
import { employingStore } from '../records/employee-profile';
import type { AnyInvoiceAmounts } from '../records/invoice-amounts';
import { valuesOf } from '../records/keyed';
import { lineAmounts } from '../records/line-amounts';
import { moneyTextOf } from '../records/money-text';
import { invoicedLines } from '../records/payment-in-full';
import { isPosSale, type PosSaleRecord } from '../records/pos-sale';
import type { FreeItem } from '../records/schemes';
import type { StoredDataSet } from '../records/stored-data-set';
import type { VisitRecord } from '../records/visit';
import type { PricedLine } from '../records/visit-order';
import { linesOf } from '../records/visit-work';
import { addressOf, fact, groupedNumber, joined, type DocumentHead } from '../sales/document-head';
import { invoiceSteps } from '../sales/invoice-steps';
import type { AmountTerms } from '../sales/local-rows';

type SoldRecord = VisitRecord | PosSaleRecord;

/** What is neither an invoice nor a receipt is an order. */
const titles: Partial<Record<string, LabelKey>> = { SALE: 'invoice', POS: 'receipt' };

/** The order, invoice or receipt of a visit or a van sale. A payment that was taken for it counts as received. */
export function salesDocument(
  task: SoldRecord,
  data: StoredDataSet,
  value_label: LabelTable,
  payment = 0,
) {
  const { currency_symbol = '' } = data.merchant_info ?? {};
  const money = moneyTextOf(data);
  // A van sale takes its lines straight from the order. A visit's lines go through invoicedLines,
  // which gives them the discount for a payment in full where the invoice had it: 90 instead of 95
  // for a line of 100 with discounts of 10 and 5.
  const lines: PricedLine[] = isPosSale(task) ? linesOf(task.order) : invoicedLines(task, data);
  // Without lines the stored amounts are ignored, even when they are above zero: nothing is left
  // to pay, the due date is left out and the totals are empty.
  const amounts = lines.length ? task.po_amount_info : undefined;
  const free = (items: FreeItem[]) =>
    items.map((item) => ({ ...item, qty_format: money(item.qty) }));
  return {
    /** Of an invoice that nothing was paid for yet; 0 where there is nothing to pay. */
    unpaid:
      task.order_or_sale === 'SALE' && !payment ? withoutResidue(amounts?.amount_due ?? 0) : 0,
    amount_due_format: currency_symbol + moneyTextOf(data, 1)(amounts?.amount_due ?? 0),
    head: salesHead(task, data, value_label, amounts?.credit_term_fee.date_due),
    order_list: lines.map((line) => ({
      ...line,
      qty_format: money(line.qty),
      price_format: currency_symbol + money(line.price),
      sub_amount_format: currency_symbol + line.sub_amount_format,
      amounts: lineAmounts(line).map(({ label, percent, amount }) => ({
        caption: value_label[label],
        percent,
        value: currency_symbol + amount,
      })),
      list_gratis: free(valuesOf(line.list_gratis).filter(({ id }) => id)),
    })),
    gratis_item_list_cross_sku: Object.entries(task.gratis_item_cross_sku).map(([key, set]) => {
      const list_items = valuesOf(set.list_items);
      // The set's unit is that of its last item, and undefined for an empty set.
      const unit = list_items.at(-1)?.unit;
      return { ...set, key, list_items, unit, list_gratis: free(valuesOf(set.list_gratis.list)) };
    }),
    r_and_o_list: linesOf(task.r_and_o).map((entry) => ({
      ...entry,
      list_item: valuesOf(entry.list_item).map((line) => ({
        ...line,
        qty_format: money(line.qty),
      })),
    })),
    totals: amounts ? totals(amounts, payment, { value_label, data, money }) : [],
  };
}

function salesHead(
  { order_or_sale, inv_code, dateTime_finish_task, outlet_info: outlet }: SoldRecord,
  data: StoredDataSet,
  value_label: LabelTable,
  date_due: string | undefined,
): DocumentHead {
  const { merchant_info = {}, sale_info = {} } = data;
  const store = employingStore(data);
  const { tel, date } = value_label;
  // A seller who works under a store gets that store's phone or none: an empty one does not fall
  // back to the merchant's.
  const phone = store ? store.contact_phone : merchant_info.phone;
  // The title follows order_or_sale; a value without an entry in titles, such as SALE/ORDER,
  // becomes p_o.
  return {
    title: value_label[titles[order_or_sale] ?? 'p_o'],
    number: groupedNumber(inv_code),
    dates: [
      ...(dateTime_finish_task ? [fact(date, dateTime_finish_task)] : []),
      ...(date_due ? [fact(value_label.date_due, date_due)] : []),
    ],
    parties: [
      {
        name: (store ? store.s_name : merchant_info.name) ?? '',
        address: joined(store ? addressOf(store) : merchant_info.address, merchant_info.country),
        phone: phone ? fact(tel, phone) : undefined,
        facts: [fact(value_label.sale_rep, sale_info.name), fact(tel, sale_info.phone)],
      },
      {
        name: String(outlet.s_name ?? ''),
        address: addressOf(outlet),
        facts: [fact(tel, outlet.contact_phone), fact(value_label.name, outlet.contact_name)],
      },
    ],
  };
}

function totals(amounts: AnyInvoiceAmounts, payment: number, terms: AmountTerms): AmountRow[] {
  const { value_label, data, money } = terms;
  const {
    currency_symbol = '',
    local_currency_symbol = '',
    local_currency_name,
  } = data.merchant_info ?? {};
  const { amount_due, exchange_rate = 0 } = amounts;
  // A payment passed in goes before the amount stored with the sale, and the two are not added up.
  // With 0 for both, the rows for the received amount and the balance drop out.
  const received = payment || amountOf(amounts.amount_receive);
  // In the merchant's decimals, whatever the amount has.
  const fixed = moneyTextOf(data, 1);
  // A row whose condition fails is left as false or 0 in this array. The local total multiplies
  // the exact amounts and is formatted last, so no rounding is multiplied by the exchange rate.
  const rows = [
    { caption: value_label.total_sales, value: currency_symbol + fixed(amount_due) },
    exchange_rate > 0 && {
      caption: value_label.exchange_rate,
      value: local_currency_symbol + money(exchange_rate),
    },
    exchange_rate > 0 && {
      caption: value_label.total_in,
      note: local_currency_name,
      value: local_currency_symbol + fixed(exchange_rate * amount_due),
    },
    received && {
      caption: value_label.amount_received,
      value: currency_symbol + fixed(received),
    },
    received && {
      caption: value_label.balance,
      value: currency_symbol + fixed(balanceOf(amount_due, received, data)),
    },
  ];
  // The steps that lead to the total come first, then the rows above in their order. flatMap turns
  // a false or 0 into an empty array, which adds nothing.
  return [
    ...invoiceSteps(amounts, terms, { amount: fixed, percent: money }),
    ...rows.flatMap((row) => row || []),
  ];
}
