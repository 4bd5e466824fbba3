/*
 * Turns the server's order, outlet and merchant data into the head, section and amount due that
 * the approval page displays. It is a pure conversion: nothing is requested or stored, and labels
 * and number formatting are passed down to the helpers. Line steps, free goods and order charges
 * are built separately and spread into place, so an empty result simply adds no rows. Server
 * amounts are shown as sent; the one computed figure is the total in local currency.
 */
import type { LabelTable } from '../core/labels/label-table';
import { amountOf, isGiven, withoutResidue } from '../core/text/numbers';
import type { AmountRow } from '../core/ui/amount-rows';
import type { DeliveryOutlet, ServerInvoiceLine } from '../records/delivery';
import { entries, valuesOf, type Value } from '../records/keyed';
import { moneyTextOf, type MoneyText } from '../records/money-text';
import type { OrderToApprove } from '../records/pending-purchase-order';
import type { StoredDataSet } from '../records/stored-data-set';
import { fact, type DocumentHead } from '../sales/document-head';
import { localRows } from '../sales/local-rows';
import { orderParties } from '../sales/order-parties';
import type { LinePart, ShownSection } from '../sales/record-section';

/** A purchase order as its approver reads it. */
export interface PurchaseOrderDocument {
  head: DocumentHead;
  section: ShownSection;
  /** What decides: it stays in sight. */
  due: AmountRow[];
}

type OrderingOutlet = Partial<Pick<DeliveryOutlet, 'name' | 'address'>>;

export function purchaseOrderDocument(
  order: OrderToApprove,
  outlet: OrderingOutlet,
  data: StoredDataSet,
  value_label: LabelTable,
): PurchaseOrderDocument {
  const { merchant_info: merchant } = data;
  const money = moneyTextOf(data);
  // A missing amount is formatted as an empty text, and without merchant data the price carries no
  // symbol, so "undefined" never gets into the text.
  const price = (amount: Value = '') => `${merchant?.currency_symbol ?? ''}${money(amount)}`;
  const { description, qty, amount, amount_due, date, date_due } = value_label;
  const rate = amountOf(merchant?.exchange_rate_reils);
  // Local rows need both a positive rate and a symbol. A merchant with a rate of 4100 but an empty
  // symbol gets none.
  const isLocal = rate > 0 && merchant?.local_currency_symbol;
  // The merchant's phone is blanked after the spread, which keeps it out of the parties. The due
  // date is left out when absent, while the order date always has its entry. For the local total,
  // 90.55 × 4100 gives 371,255; the product passes through withoutResidue before formatting
  // because binary fractions can leave a tiny remainder.
  return {
    head: {
      title: 'P.O',
      number: order.inv_code ?? '',
      dates: [fact(date, order.date), ...(order.date_due ? [fact(date_due, order.date_due)] : [])],
      parties: orderParties(order, outlet, { ...merchant, phone: '' }, value_label),
    },
    section: {
      heading: '',
      heads: [description, qty, value_label.price, amount],
      lines: entries(order.list_items).map(([key, line]) => ({
        key,
        titles: [{ text: line.name, note: line.code }],
        values: [
          { text: money(line.qty), note: line.unit },
          { text: price(line.price) },
          { text: price(line.sub_amount) },
        ],
        parts: [
          ...lineSteps(line, value_label, money, price),
          ...freeGoods(line, value_label, money),
        ],
      })),
      totals: [
        { caption: value_label.total, value: price(order.inv_sub_amount) },
        ...charges(order, value_label, money, price),
        ...(isLocal
          ? localRows(
              { value_label, data, money },
              rate,
              money(withoutResidue(amountOf(order.inv_amount) * rate)),
              'local_currency_name',
            )
          : []),
      ],
    },
    due: [{ caption: amount_due, value: price(order.inv_amount), isMain: true }],
  };
}

/** What leads from a line's price to its amount; without any the amount is the price. */
function lineSteps(
  line: ServerInvoiceLine,
  { discount, vat, amount }: LabelTable,
  money: MoneyText,
  price: (amount?: Value) => string,
): LinePart[] {
  // Here a percent of zero hides the step, unlike in charges below, where a given zero keeps its
  // row. The percent decides alone: an amount sent without one is not shown.
  const steps = [
    { text: discount, percent: line.discount_percent, value: line.discount_amount },
    { text: vat, percent: line.vat_percent, value: line.vat_amount },
  ].filter(({ percent }) => amountOf(percent) > 0);
  // With no step in between, a closing amount row would just repeat the value already in the
  // line's last column.
  if (!steps.length) return [];
  // For a line of 1500 with 10% discount and 10% VAT this gives "(10.00%)" with 150, "(10.00%)"
  // with 135, and a last row with 1485, read from the line and not added up here.
  return [
    ...steps.map(({ text, percent = '', value }) => ({
      kind: 'amount' as const,
      text,
      note: `(${money(percent)}%)`,
      value: price(value),
    })),
    { kind: 'amount', text: amount, value: price(line.amount) },
  ];
}

function freeGoods(
  { list_gratis }: ServerInvoiceLine,
  { offer_scheme }: LabelTable,
  money: MoneyText,
): LinePart[] {
  const goods = valuesOf(list_gratis);
  // Returning early keeps the offer caption from standing alone above no goods.
  if (!goods.length) return [];
  return [
    { kind: 'caption', text: `${offer_scheme}:` },
    ...goods.map(({ name, code, qty }) => ({
      kind: 'item' as const,
      text: name,
      note: code,
      value: money(qty),
    })),
  ];
}

/** The server leaves the rate of a charge empty that the order does not have. */
function charges(
  order: OrderToApprove,
  { discount, service_charge, credit_term_fee, vat }: LabelTable,
  money: MoneyText,
  price: (amount?: Value) => string,
): AmountRow[] {
  // The array fixes the order of the rows. flatMap drops a charge by returning an empty array: a
  // percent of "" disappears, while 0 becomes a row with "0.00". Caption and note pass through
  // unchanged, and amount is replaced by the formatted value.
  return [
    {
      caption: discount,
      percent: order.inv_discount_percent,
      amount: order.inv_discount_amount_all,
    },
    { caption: service_charge, percent: order.inv_SC_percent, amount: order.inv_SC_amount },
    {
      caption: credit_term_fee,
      note: order.ct_code,
      percent: order.inv_creditTerm_percent,
      amount: order.inv_creditTerm_amount,
    },
    { caption: vat, percent: order.inv_vat_percent, amount: order.inv_vat_amount },
  ].flatMap(({ percent, amount, ...row }) =>
    isGiven(percent) ? { ...row, percent: money(percent), value: price(amount) } : [],
  );
}
