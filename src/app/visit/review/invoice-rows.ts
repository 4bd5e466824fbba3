import type { AmountRow } from '../../core/ui/amount-rows';
import type { PaymentInProgress } from '../../payments/payment-in-progress';
import type { InvoiceAmounts } from '../../records/invoice-amounts';
import { invoiceSteps } from '../../sales/invoice-steps';
import { localRows, type AmountTerms } from '../../sales/local-rows';

/** The invoice as the payment panel shows it. Steps that change nothing have no row. */
export function paymentRows(amounts: InvoiceAmounts, terms: AmountTerms): AmountRow[] {
  const { exchange_rate, total_in_exchage_format, amount_due_format } = amounts;
  const { currency_symbol, local_currency_symbol } = terms.data.merchant_info ?? {};
  const { total_sales, amount_due } = terms.value_label;
  const value = `${currency_symbol ?? ''}${amount_due_format}`;
  const hasLocal = exchange_rate > 0 && Boolean(local_currency_symbol);
  return [
    ...stepsOf(amounts, terms),
    { caption: total_sales, value },
    ...localRows(terms, exchange_rate, hasLocal && total_in_exchage_format),
    { caption: amount_due, value, isMain: true },
  ];
}

/** The invoice below its lines, with the payment that has been received for it. */
export function invoiceRows(
  amounts: InvoiceAmounts,
  terms: AmountTerms,
  payment?: PaymentInProgress,
): AmountRow[] {
  const { exchange_rate, total_in_exchage, total_in_exchage_format, credit_term_fee } = amounts;
  const { currency_symbol = '', local_currency_symbol } = terms.data.merchant_info ?? {};
  const { total_sales, date_due, amount_received, balance } = terms.value_label;
  const hasLocal = total_in_exchage > 0 && Boolean(local_currency_symbol);
  const received = payment && [
    { caption: amount_received, value: currency_symbol + payment.total_amount_receving_f() },
    { caption: balance, value: currency_symbol + payment.balance_f() },
  ];
  return [
    ...stepsOf(amounts, terms),
    { caption: total_sales, value: currency_symbol + amounts.amount_due_format, isMain: true },
    ...localRows(terms, exchange_rate, hasLocal && total_in_exchage_format),
    ...(credit_term_fee.date_due ? [{ caption: date_due, value: credit_term_fee.date_due }] : []),
    ...(received ?? []),
  ];
}

/** A rate of 0 changes nothing. */
function stepsOf(amounts: InvoiceAmounts, terms: AmountTerms): AmountRow[] {
  return invoiceSteps(amounts, terms, ({ percent = 1 }) => percent > 0);
}
