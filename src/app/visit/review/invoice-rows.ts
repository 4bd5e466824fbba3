/*
 * Turns the amounts of an invoice into captioned rows, once for the payment panel and once for the
 * invoice itself. Both begin with the steps of the invoice, then give the total, the local
 * currency and what was received and is left. The panel formats the numbers itself, while the
 * invoice takes over the total and the local amount as already formatted texts.
 */
import type { AmountRow } from '../../core/ui/amount-rows';
import { balanceOf } from '../../records/deposit';
import type { InvoiceAmounts } from '../../records/invoice-amounts';
import { moneyTextOf } from '../../records/money-text';
import { invoiceSteps } from '../../sales/invoice-steps';
import { localRows, type AmountTerms } from '../../sales/local-rows';

/** The invoice as the payment panel shows it, and what is still due. */
export function paymentRows(
  amounts: InvoiceAmounts,
  terms: AmountTerms,
  received: number,
): AmountRow[] {
  const { exchange_rate, total_in_exchage } = amounts;
  const { currency_symbol = '', local_currency_symbol } = terms.data.merchant_info ?? {};
  const { total_sales, amount_received, amount_due } = terms.value_label;
  const money = moneyTextOf(terms.data, 1);
  // Without a rate or a local symbol, localRows is given false in place of an amount.
  const hasLocal = exchange_rate > 0 && Boolean(local_currency_symbol);
  // A received amount of 0 gets no row, but the amount due is shown even then, as the main row.
  return [
    ...invoiceSteps(amounts, terms, { amount: money }),
    { caption: total_sales, value: currency_symbol + money(amounts.amount_due) },
    ...localRows(terms, exchange_rate, hasLocal && money(total_in_exchage)),
    ...(received ? [{ caption: amount_received, value: currency_symbol + money(received) }] : []),
    {
      caption: amount_due,
      value: currency_symbol + money(balanceOf(amounts.amount_due, received, terms.data)),
      isMain: true,
    },
  ];
}

/** The invoice below its lines, and where it is given what has been received for it. */
export function invoiceRows(
  amounts: InvoiceAmounts,
  terms: AmountTerms,
  received?: number,
): AmountRow[] {
  const { exchange_rate, total_in_exchage, total_in_exchage_format, credit_term_fee } = amounts;
  const { currency_symbol = '', local_currency_symbol } = terms.data.merchant_info ?? {};
  const { total_sales, date_due, amount_received, balance } = terms.value_label;
  // Here the converted total decides, not the rate as in paymentRows.
  const hasLocal = total_in_exchage > 0 && Boolean(local_currency_symbol);
  const money = moneyTextOf(terms.data, 1);
  // Only undefined leaves these rows out: a received 0 still shows both, unlike in paymentRows.
  // The false it yields then cannot be spread into an array, hence the empty list below.
  const payment = received !== undefined && [
    { caption: amount_received, value: currency_symbol + money(received) },
    {
      caption: balance,
      value: currency_symbol + money(balanceOf(amounts.amount_due, received, terms.data)),
    },
  ];
  return [
    ...invoiceSteps(amounts, terms),
    { caption: total_sales, value: currency_symbol + amounts.amount_due_format, isMain: true },
    ...localRows(terms, exchange_rate, hasLocal && total_in_exchage_format),
    ...(credit_term_fee.date_due ? [{ caption: date_due, value: credit_term_fee.date_due }] : []),
    ...(payment || []),
  ];
}
