import { dayOfDateTime } from '../core/text/dates';
import { amountOf, numberOf, sumOf } from '../core/text/numbers';
import { creditTermFee, noCreditTerm } from './credit-term-fee';
import { isCovered } from './deposit';
import { isLooselyOne, isWholeOne, type LooseSwitch } from './flags';
import type { CreditTermFee, InvoiceAmounts } from './invoice-amounts';
import { invoiceRates } from './invoice-rates';
import { moneyTextOf, type MoneyText } from './money-text';
import { invoiceDiscount, type InvoiceDiscount } from './outlet-discount';
import {
  amountInFull,
  hasRateInFull,
  invoicedLines,
  isInvoicedInFull,
  linesInFull,
} from './payment-in-full';
import { selectScheme } from './select-scheme';
import type { StoredDataSet } from './stored-data-set';
import type { OutletSnapshot, VisitRecord } from './visit';
import type { OrderLine } from './visit-order';
import { linesOf } from './visit-work';

/** The lines of a sale or an order, and what is due for them. */
export interface Invoice {
  lines: OrderLine[];
  amounts: InvoiceAmounts;
}

export interface InvoiceForms {
  normal: Invoice;
  /**
   * Only where the outlet's discount scheme or a line has a rate for a customer who pays everything at once. A
   * record stores these amounts, but never these lines: `invoicedLines` makes them again.
   */
  inFull?: Invoice;
  /** The one of the two with which a saved visit was agreed, as long as that holds. */
  agreed?: Invoice;
}

type Invoiced = Pick<VisitRecord, 'order' | 'outlet_info' | 'dateTime_finish_task'>;
type Saved = Pick<VisitRecord, 'order' | 'outlet_info' | 'po_amount_info'>;

/**
 * The invoice of a visit for the day on which it was finished, in both forms. Each starts from its own lines: a
 * discount that a lower total no longer reaches is gone. Without lines nothing is due.
 *
 * In the correction of a saved visit its invoice holds, in its form, as long as its lines and its credit term do, and
 * its discount as long as the total does: a download may have changed all that they depend on.
 */
export function invoiceForms(record: Invoiced, data: StoredDataSet, saved?: Saved): InvoiceForms {
  const forms = currentForms(record, data, saved?.po_amount_info);
  if (!saved?.po_amount_info || !isAgreed(record, saved)) return forms;
  const { po_amount_info: amounts } = saved;
  const lines = invoicedLines({ order: record.order, po_amount_info: amounts }, data);
  const agreed = { lines, amounts };
  return { ...forms, [isInvoicedInFull(saved) ? 'inFull' : 'normal']: agreed, agreed };
}

/** Whether all that the customer has agreed to is still as it was saved. */
function isAgreed(record: Invoiced, saved: Saved): boolean {
  const [now, before] = [record, saved].map(({ order, outlet_info }) =>
    JSON.stringify([
      amountOf(outlet_info.credit_term_group_id),
      amountOf(outlet_info.credit_term_id),
      ...linesOf(order).map((line) => [line.id, line.qty, line.amount, amountInFull(line)]),
    ]),
  );
  return now === before;
}

function currentForms(
  { order, outlet_info, dateTime_finish_task }: Invoiced,
  data: StoredDataSet,
  saved?: InvoiceAmounts,
): InvoiceForms {
  const now = dayOfDateTime(dateTime_finish_task);
  const lines = linesOf(order);
  const { normal, inFull } = amountsOf(lines, outlet_info, data, now, saved);
  const form = { normal: { lines, amounts: normal } };
  if (lines.some(hasRateInFull)) {
    const discounted = linesInFull(lines, moneyTextOf(data));
    const own = amountsOf(discounted, outlet_info, data, now, saved);
    return { ...form, inFull: { lines: discounted, amounts: own.inFull ?? own.normal } };
  }
  return inFull ? { ...form, inFull: { lines, amounts: inFull } } : form;
}

/**
 * The form in which a corrected visit opens: as agreed, where that holds. Else one that was paid in full stays so, as
 * long as the payment taken then covers what is due now.
 */
export function reopenedInvoice(
  saved: Pick<VisitRecord, 'order' | 'po_amount_info'>,
  { normal, inFull, agreed }: InvoiceForms,
  received: number,
  data: StoredDataSet,
): Invoice {
  if (agreed) return agreed;
  const isPaid = inFull && isCovered(inFull.amounts.amount_due, received, data);
  return isPaid && isInvoicedInFull(saved) ? inFull : normal;
}

/** What holds for both forms of an invoice. */
interface Terms {
  total: number;
  total_qty: number;
  discount_percent_fully_payment: number;
  service_charge_percent: number;
  vat_percent?: number;
  vat_option: LooseSwitch;
  exchange_rate: number;
  fixed: MoneyText;
}

function amountsOf(
  lines: readonly OrderLine[],
  outlet_info: OutletSnapshot,
  data: StoredDataSet,
  now: Date,
  saved?: InvoiceAmounts,
): { normal: InvoiceAmounts; inFull?: InvoiceAmounts } {
  const outlet = lines.length ? outlet_info : {};
  const total = sumOf(lines.map(({ amount }) => amount));
  const total_qty = sumOf(lines.map(({ qty }) => qty));
  const current = invoiceDiscount(total, total_qty, outlet, data, now);
  const isSameTotal = saved?.total === total && saved.total_qty === total_qty;
  const discount = isSameTotal ? savedDiscount(saved, current) : current;
  const { percentInFull = 0 } = discount;
  const { service_charge_percent, isServiceForAll, vat_percent, exchange_rate } =
    invoiceRates(data);
  const isServiceCharged = isServiceForAll || numberOf(outlet.isServiceCharge) === 1;
  const isTaxed = isWholeOne(outlet.is_vat) && vat_percent !== undefined;
  const fixed = moneyTextOf(data, 1);
  const free = moneyTextOf(data);
  const terms: Terms = {
    total,
    total_qty,
    discount_percent_fully_payment: percentInFull,
    service_charge_percent: isServiceCharged ? service_charge_percent : 0,
    vat_percent: isTaxed ? vat_percent : undefined,
    vat_option: (isTaxed && outlet.is_vat_option) || 0,
    exchange_rate,
    fixed,
  };
  const term = selectScheme(data.credit_term, [outlet.credit_term_group_id, outlet.credit_term_id]);
  const normal = amountsWith(terms, discount, fixed, (base) =>
    term ? creditTermFee(term, base, { fixed, free }, now) : noCreditTerm,
  );
  if (!percentInFull) return { normal };
  const higher = { percent: percentInFull, amount: (total * percentInFull) / 100 };
  const fee = normal.credit_term_fee;
  return { normal, inFull: amountsWith(terms, higher, free, (base) => feeOn(base, fee, free)) };
}

/** What was agreed for the same total. An invoice that was paid in full does not tell the lower rate. */
function savedDiscount(
  {
    discount_percent: percent,
    discount_amount: amount,
    discount_percent_fully_payment: percentInFull,
  }: InvoiceAmounts,
  current: InvoiceDiscount,
): InvoiceDiscount {
  const isInFull = percentInFull > 0 && percent === percentInFull;
  return { ...(isInFull ? current : { percent, amount }), percentInFull };
}

/** Each charge counts on all that is before it: the service charge, the fee of the credit term, VAT. */
function amountsWith(
  { fixed, ...terms }: Terms,
  { percent, amount }: InvoiceDiscount,
  money: MoneyText,
  termFeeOn: (base: number) => CreditTermFee,
): InvoiceAmounts {
  const { total, service_charge_percent, vat_percent, vat_option, exchange_rate } = terms;
  const net_sales = total - amount;
  const service_charge_amount = (net_sales * service_charge_percent) / 100;
  const withService = net_sales + service_charge_amount;
  const credit_term_fee = termFeeOn(withService);
  const withFee = withService + credit_term_fee.credit_term_amount;
  const vat_amount = isLooselyOne(vat_option) ? 0 : (withFee * (vat_percent ?? 0)) / 100;
  const amount_due = withFee + vat_amount;
  const total_in_exchage = exchange_rate * amount_due;
  const textIf = (applies: boolean, text: MoneyText, value: number) => (applies ? text(value) : '');
  const isInFull = terms.discount_percent_fully_payment > 0;
  const isTaxed = vat_percent !== undefined;
  return {
    ...terms,
    total_amount: total,
    total_amount_format: fixed(total),
    is_discount_by_fully_payment: isInFull ? 1 : 0,
    discount_percent_fully_payment_format: textIf(
      isInFull,
      fixed,
      terms.discount_percent_fully_payment,
    ),
    discount_percent: percent,
    discount_percent_format: textIf(amount > 0, money, percent),
    discount_amount: amount,
    discount_amount_format: textIf(amount > 0, money, amount),
    net_sales,
    net_sales_format: fixed(net_sales),
    service_charge_percent_format: textIf(
      service_charge_percent > 0,
      fixed,
      service_charge_percent,
    ),
    service_charge_amount,
    service_charge_amount_format: textIf(service_charge_percent > 0, money, service_charge_amount),
    credit_term_fee,
    vat_percent: vat_percent ?? 0,
    vat_percent_format: textIf(isTaxed, fixed, vat_percent ?? 0),
    vat_amount,
    vat_amount_format: textIf(isTaxed, money, vat_amount),
    amount_due,
    amount_due_format: money(amount_due),
    total_in_exchage,
    total_in_exchage_format: textIf(exchange_rate > 0, money, total_in_exchage),
  };
}

/** The same fee on another amount: a fixed one keeps its share. */
function feeOn(base: number, fee: CreditTermFee, money: MoneyText): CreditTermFee {
  const percent = amountOf(fee.credit_term_percent);
  if (percent <= 0) return fee;
  const credit_term_amount = (base * percent) / 100;
  return { ...fee, credit_term_amount, credit_term_amount_f: money(credit_term_amount) };
}
