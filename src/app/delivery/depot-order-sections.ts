/*
 * Turns a depot's purchase order into the sections and total rows of its card. The sections come
 * from the builder for ordered goods, which is told here what to show as quantity and which
 * amounts to put beneath a line. The totals lead from gross to total sales and end with the rows
 * in local currency; optional steps without an amount text are left out.
 */
import { amountOf, isGiven } from '../core/text/numbers';
import type { AmountRow } from '../core/ui/amount-rows';
import type { DepotDeliveryInvoice } from '../records/depot-delivery';
import { goodsOfDepot } from '../records/goods-of-order';
import { localRows, type AmountTerms } from '../sales/local-rows';
import type { RecordSection } from '../sales/record-section';
import { orderedSections } from './ordered-sections';

/** A depot's purchase order with what is left of its quantities. */
export function depotOrderSections(
  order: DepotDeliveryInvoice,
  { value_label, data }: AmountTerms,
): RecordSection[] {
  const { description, price, amount, discount, vat, amount_due } = value_label;
  return orderedSections(goodsOfDepot(order), {
    heads: [description, 'Qty', price, amount],
    currency_symbol: data.merchant_info?.currency_symbol,
    // What is still open, not what was ordered: a line of 5 with all 5 handed out shows 0.00.
    quantity: ({ format_qty_balance }) => format_qty_balance,
    // The amount due closes the steps and appears only if there is one. A line with $1.00 discount
    // and no VAT percent gets 'discount (5.00%) $1.00' and 'Amount Due $19.00'; a line without
    // either gets nothing beneath it.
    amountsOf: (line, part) => {
      const steps = [
        line.format_discount_amount &&
          part(discount, line.format_discount_amount, line.format_discount_percent),
        isGiven(line.vat_percent) && part(vat, line.format_vat_amount, line.format_vat_percent),
      ].flatMap((step) => step || []);
      return steps.length ? [...steps, part(amount_due, line.format_amount)] : [];
    },
  });
}

/** From the gross sales to what the depot has to pay. */
export function depotOrderTotals(order: DepotDeliveryInvoice, terms: AmountTerms): AmountRow[] {
  const { value_label, data } = terms;
  // Without merchant data the amounts stand alone; otherwise the text 'undefined' would be put
  // before them.
  const { currency_symbol = '' } = data.merchant_info ?? {};
  const row = (caption: string, amount: string, more?: Partial<AmountRow>): AmountRow => ({
    caption,
    value: currency_symbol + amount,
    ...more,
  });
  // Goes by the formatted text, not by the number: '0.00' still makes a row, while an empty text
  // makes none. So a discount of 0 can be shown as $0.00 where a service charge of 0 is missing.
  const ifGiven = (caption: string, amount: string, percent?: string): AmountRow[] =>
    amount ? [row(caption, amount, { percent })] : [];
  // Gross and total sales have no condition and frame the optional rows, whose order is the order
  // of the calculation on screen.
  return [
    row(value_label.gross_sales, order.format_sub_amount),
    ...ifGiven(value_label.discount, order.format_discount_amount, order.format_discount_percent),
    ...ifGiven(value_label.net_sales, order.format_net_sales),
    ...ifGiven(value_label.service_charge, order.format_sc_amount, order.format_sc_percent),
    ...ifGiven(
      value_label.credit_term_fee,
      order.format_credit_term_amount,
      order.format_credit_term_percent,
    ),
    ...ifGiven(value_label.vat, order.format_vat_amount, order.format_vat_percent),
    row(value_label.total_sales, order.format_amount, { isMain: true }),
    ...localRows(
      terms,
      amountOf(order.exchange_rate),
      order.format_amount_in_exchange || false,
      'local_currency_name',
    ),
  ];
}
