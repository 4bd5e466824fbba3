/*
 * Turns an outlet's purchase order into sections and total rows, in the shapes that the order card
 * takes. orderSections builds three sections in a fixed order and drops the empty ones;
 * orderTotals runs from the total through discount, VAT and fees to the amount due, then local
 * currency and payment. Line amounts arrive as formatted text and only get the currency symbol in
 * front, whereas the totals are formatted here through money. Both functions take the same terms,
 * and without merchant info the symbol is simply empty.
 */
import type { LabelTable } from '../core/labels/label-table';
import { amountOf } from '../core/text/numbers';
import type { AmountRow } from '../core/ui/amount-rows';
import type { DeliveryInvoice, DeliveryLine, OrderedGoods, Shown } from '../records/delivery';
import { isTextOne } from '../records/flags';
import type { Value } from '../records/keyed';
import { localRows, type AmountTerms } from '../sales/local-rows';
import type { LinePart, RecordSection } from '../sales/record-section';

/** An outlet's purchase order as it was ordered: its lines, the free goods of sets, and its returns. */
export function orderSections(order: DeliveryInvoice, terms: AmountTerms): RecordSection[] {
  const { value_label, data } = terms;
  const { currency_symbol = '' } = data.merchant_info ?? {};
  const { description, unit_price, sub_amount } = value_label;
  const sections: RecordSection[] = [
    {
      name: 'order',
      heading: '',
      heads: order.is_item ? [description, 'Qty', unit_price, sub_amount] : [],
      lines: order.list_items.map((line, i) => ({
        key: String(i),
        titles: [{ text: line.name, note: codesOf(line) }],
        values: [
          { text: line.format_qty_in, note: line.unit },
          { text: currency_symbol + line.format_price },
          { text: currency_symbol + line.format_sub_amount },
        ],
        parts: [...amountsOf(line, value_label, currency_symbol), ...freeGoods(line.list_gratis)],
      })),
      totals: [],
    },
    {
      name: 'gratis_item_cross_sku',
      heading: 'OFFER SCHEME CROSS SKU',
      heads: [description, 'Qty'],
      lines: order.list_gratis_cross_sku.map((set, i) => ({
        key: String(i),
        titles: set.list_sku.map(({ name, code }) => ({ text: name, note: code })),
        values: [],
        parts: freeGoods(set.list_gratis),
      })),
      totals: [],
    },
    {
      name: 'r_and_o',
      heading: 'R&O',
      heads: [description, 'Qty'],
      lines: order.list_redemption.map((product, i) => ({
        key: String(i),
        titles: [{ text: product.name, note: product.code }],
        values: [],
        parts: product.list_redemption.map(itemPart),
      })),
      totals: [],
    },
  ];
  // An order without sets and returns keeps only its first section, so no heading stands over
  // nothing.
  return sections.filter(({ lines }) => lines.length);
}

/** The product's own code and the one on its package. */
export function codesOf({ code, ean_code }: { code: string; ean_code?: string }): string {
  // Code 'A1' with package code '885' gives two lines; without a package code the filter leaves
  // 'A1' and no trailing line break.
  return [code, ean_code].filter(Boolean).join('\n');
}

/**
 * The steps from a line's amount to what is due for it. With no discount, a VAT of 10 percent, a
 * VAT amount of 1.00 and an amount of 11.00 in $, the rows are VAT (10%) $1.00 and amount due
 * $11.00.
 */
function amountsOf(
  line: DeliveryLine,
  { discount, vat, amount_due }: LabelTable,
  currency_symbol: string,
): LinePart[] {
  const row = (text: string, amount: string, percent?: string): LinePart => ({
    kind: 'amount',
    text,
    note: percent === undefined ? '' : `(${percent}%)`,
    value: currency_symbol + amount,
  });
  const steps: LinePart[] = [];
  // Only an empty string means that there is none: a status of '0' still gives a row, and so does
  // a vat_percent of '0' below.
  if (line.discount_status_id !== '') {
    steps.push(row(discount, line.format_discount_amount_all, line.format_discount_percent));
  }
  if (line.vat_percent !== '') {
    steps.push(row(vat, line.format_vat_amount, line.format_vat_percent));
  }
  // Without discount and VAT the amount due is left out too.
  return steps.length ? [...steps, row(amount_due, line.format_amount)] : [];
}

/**
 * The caption comes only together with goods, so a line without free goods gets no parts from
 * here.
 */
function freeGoods(goods: readonly Shown<OrderedGoods>[]): LinePart[] {
  if (!goods.length) return [];
  return [{ kind: 'caption', text: 'OFFER SCHEME:' }, ...goods.map(itemPart)];
}

function itemPart({ name, code, format_qty_in }: Shown<OrderedGoods>): LinePart {
  return { kind: 'item', text: name, note: code, value: format_qty_in };
}

/** From the total of an order's lines to what is left to pay, in the merchant's decimals. */
export function orderTotals(order: DeliveryInvoice, terms: AmountTerms): AmountRow[] {
  // The same flag leaves the first section without column heads.
  if (!order.is_item) return [];
  const { value_label, data, money } = terms;
  const {
    currency_symbol = '',
    exchange_rate_reils,
    local_currency_symbol,
  } = data.merchant_info ?? {};
  const row = (caption: string, amount: Value = '', more?: Partial<AmountRow>): AmountRow => ({
    caption,
    value: currency_symbol + money(amount),
    ...more,
  });
  const { total, discount, vat, amount_due } = value_label;
  // Holds the percentage, not true: && passes on its last operand. An amount of '2.00' and a
  // percentage of '5' give '5', which the row below shows; if either is empty, the row falls away.
  // creditTerm works alike.
  const service = order.format_inv_SC_amount && order.format_inv_SC_percent;
  const creditTerm = order.format_inv_creditTerm_amount && order.format_inv_inv_creditTerm_percent;
  // Without a local currency symbol the rate is 0, and localRows then gets false in place of the
  // exchanged total.
  const rate = local_currency_symbol ? amountOf(exchange_rate_reils) : 0;
  const isReceived = order.amount_receive > 0;
  // The order here is the order on the card. A condition that fails leaves a falsy value in its
  // place, never a row.
  const rows = [
    row(total, order.inv_sub_amount),
    isTextOne(order.inv_discount_by) &&
      row(discount, order.inv_discount_amount_all, { percent: order.format_inv_discount_percent }),
    isTextOne(order.inv_vat_by) &&
      row(vat, order.inv_vat_amount, { percent: order.format_inv_vat_percent }),
    service && row('SERVICE CHARGE', order.inv_SC_amount, { percent: service }),
    creditTerm &&
      row('CREDIT TERM FEE', order.inv_creditTerm_amount, {
        note: order.ct_code,
        percent: creditTerm,
      }),
    row(amount_due, order.inv_amount, { isMain: true }),
    ...localRows(terms, rate, rate > 0 && money(order.total_exchange)),
    isReceived && row('AMOUNT RECEIVED', order.amount_receive),
    isReceived && row('BALANCE', order.balance),
  ];
  // Falsy entries become an empty array, which flatMap flattens to nothing; rows pass through
  // unchanged.
  return rows.flatMap((shown) => shown || []);
}
