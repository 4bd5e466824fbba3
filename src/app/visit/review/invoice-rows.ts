import type { AmountRow } from '../../core/ui/amount-rows';
import { amountOf } from '../../core/text/numbers';
import type { PaymentInProgress } from '../../payments/payment-in-progress';
import type { InvoiceAmounts } from '../../records/invoice-amounts';
import { localRows, type AmountTerms } from '../sections/local-rows';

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

function stepsOf(amounts: InvoiceAmounts, { value_label, data }: AmountTerms): AmountRow[] {
  const { currency_symbol = '' } = data.merchant_info ?? {};
  const { credit_term_fee: term } = amounts;
  const steps: [string, note: string, amount: unknown, isShown: boolean][] = [
    [value_label.gross_sales, '', amounts.total_amount_format, true],
    [
      value_label.discount,
      `(${amounts.discount_percent_format}%)`,
      amounts.discount_amount_format,
      amounts.discount_percent > 0,
    ],
    [value_label.net_sales, '', amounts.net_sales_format, true],
    [
      value_label.service_charge,
      `(${amounts.service_charge_percent_format}%)`,
      amounts.service_charge_amount_format,
      amounts.service_charge_percent > 0,
    ],
    [
      value_label.credit_term_fee,
      `${term.code} (${term.credit_term_percent_f}%)`,
      term.credit_term_amount_f,
      amountOf(term.credit_term_percent) > 0,
    ],
    [
      value_label.vat,
      `(${amounts.vat_percent_format}%)`,
      amounts.vat_amount_format,
      amounts.vat_percent > 0,
    ],
  ];
  return steps
    .filter(([, , , isShown]) => isShown)
    .map(([caption, note, amount]) => ({ caption, note, value: `${currency_symbol}${amount}` }));
}
