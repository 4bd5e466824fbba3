import { sumOf, withoutResidue } from '../core/text/numbers';
import { moneyTextOf, type MoneyText } from './money-text';
import type { StoredDataSet } from './stored-data-set';
import type { VisitRecord } from './visit';
import type { OrderLine } from './visit-order';
import { linesOf } from './visit-work';

/** What a stored record says about its invoice. */
type Invoiced = Pick<VisitRecord, 'order' | 'po_amount_info'>;

/** Whether a line has a discount of its own for a customer who pays the whole invoice at once. */
export function hasRateInFull({ discount_info }: OrderLine): boolean {
  return discount_info.is_full_pay === 1;
}

/** The lines with those discounts; the others stay as they are. */
export function linesInFull(lines: readonly OrderLine[], money: MoneyText): OrderLine[] {
  return lines.map((line) => {
    if (!hasRateInFull(line)) return line;
    const info = line.discount_info;
    const amount = amountInFull(line);
    return {
      ...line,
      dis_amount: info.discount_amount_full_pay,
      dis_amount_all: info.discount_amount_full_pay,
      dis_percent: info.discount_percent_full_pay,
      dis_type: line.dis_type === 2 ? 4 : 3,
      amount,
      amount_format: money(amount),
      discount_info: {
        ...info,
        discount_amount: info.discount_amount_full_pay,
        discount_amount_format: info.discount_amount_full_pay_format,
        discount_percent: info.discount_percent_full_pay,
        discount_percent_format: info.discount_percent_full_pay_format,
      },
    };
  });
}

/**
 * The lines of a stored record as its invoice shows them. The record itself keeps them as they were sold: after
 * a payment in full only their form for it may add up to the stored total.
 */
export function invoicedLines(record: Invoiced, data: StoredDataSet): OrderLine[] {
  const lines = linesOf(record.order);
  return hasLinesInFull(record) ? linesInFull(lines, moneyTextOf(data)) : lines;
}

/** Whether a record was stored with the amounts for payment in full. */
export function isInvoicedInFull(record: Invoiced): boolean {
  const { is_discount_by_fully_payment, discount_percent, discount_percent_fully_payment } =
    record.po_amount_info ?? {};
  // Both rates of a scheme may be the same: then only the lines can tell.
  const hasDiscountInFull =
    is_discount_by_fully_payment === 1 && discount_percent === discount_percent_fully_payment;
  return hasDiscountInFull ? addsUp(record, amountInFull) : hasLinesInFull(record);
}

function hasLinesInFull(record: Invoiced): boolean {
  return !addsUp(record, ({ amount }) => amount) && addsUp(record, amountInFull);
}

/** Whether the lines give the stored total. */
function addsUp(
  { order, po_amount_info }: Invoiced,
  amountOfLine: (line: OrderLine) => number,
): boolean {
  const sum = sumOf(linesOf(order).map(amountOfLine));
  return withoutResidue(sum - (po_amount_info?.total ?? 0)) === 0;
}

export function amountInFull(line: OrderLine): number {
  if (!hasRateInFull(line)) return line.amount;
  return line.sub_amount - line.discount_info.discount_amount_full_pay;
}
