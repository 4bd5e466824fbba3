import type { LabelTable } from '../core/labels/label-table';
import { amountOf } from '../core/text/numbers';
import type { AmountRow } from '../core/ui/amount-rows';
import type { DeliveryInvoice, DeliveryLine } from '../records/delivery';
import { isTextOne } from '../records/flags';
import { goodsOfOutlet } from '../records/goods-of-order';
import type { Value } from '../records/keyed';
import { localRows, type AmountTerms } from '../sales/local-rows';
import type { LinePart, RecordSection } from '../sales/record-section';
import { orderedSections, type AmountPart } from './ordered-sections';

/** An outlet's purchase order as it was ordered: its lines, the free goods of sets, and its returns. */
export function outletOrderSections(order: DeliveryInvoice, terms: AmountTerms): RecordSection[] {
  const { description, unit_price, sub_amount } = terms.value_label;
  return orderedSections(goodsOfOutlet(order), {
    heads: [description, 'Qty', unit_price, sub_amount],
    currency_symbol: terms.data.merchant_info?.currency_symbol,
    quantity: ({ format_qty_in }) => format_qty_in,
    amountsOf: (line, part) => amountsOf(line, terms.value_label, part),
  });
}

function amountsOf(
  line: DeliveryLine,
  { discount, vat, amount_due }: LabelTable,
  part: AmountPart,
): LinePart[] {
  const steps: LinePart[] = [];
  if (!isEmpty(line.discount_status_id)) {
    steps.push(part(discount, line.format_discount_amount_all, line.format_discount_percent));
  }
  if (!isEmpty(line.vat_percent)) {
    steps.push(part(vat, line.format_vat_amount, line.format_vat_percent));
  }
  return steps.length ? [...steps, part(amount_due, line.format_amount)] : [];
}

/** Some servers say null for empty. A member that is not there at all is not empty. */
function isEmpty(value: unknown): boolean {
  return value === '' || value === null;
}

/** From the total of an order's lines to what is left to pay, in the merchant's decimals. */
export function outletOrderTotals(order: DeliveryInvoice, terms: AmountTerms): AmountRow[] {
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
  const service = order.format_inv_SC_amount && order.format_inv_SC_percent;
  const creditTerm = order.format_inv_creditTerm_amount && order.format_inv_inv_creditTerm_percent;
  const rate = local_currency_symbol ? amountOf(exchange_rate_reils) : 0;
  const isReceived = order.amount_receive > 0;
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
    ...localRows(terms, rate, rate > 0 && money(order.total_exchange), 'local_currency_name'),
    isReceived && row('AMOUNT RECEIVED', order.amount_receive),
    isReceived && row('BALANCE', order.balance),
  ];
  return rows.flatMap((shown) => shown || []);
}
