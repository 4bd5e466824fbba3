import { amountOf, isGiven, withoutResidue } from '../core/text/numbers';
import type { AmountRow } from '../core/ui/amount-rows';
import { isTextOne } from '../records/flags';
import type { InvoiceAmounts } from '../records/invoice-amounts';
import type { MoneyText } from '../records/money-text';
import type { AmountTerms } from './local-rows';

/**
 * The steps from the sum of an invoice's lines to what is due, as stored or as `money` writes them. What the record
 * lacks has no row, and neither has a charge or a discount of 0.
 */
export function invoiceSteps(
  amounts: InvoiceAmounts,
  { value_label, data }: Pick<AmountTerms, 'value_label' | 'data'>,
  money?: MoneyText,
): AmountRow[] {
  const { currency_symbol = '' } = data.merchant_info ?? {};
  const { credit_term_fee: term } = amounts;
  const steps = [
    {
      caption: value_label.gross_sales,
      amount: amounts.total_amount,
      stored: amounts.total_amount_format,
    },
    counts(amounts.discount_amount) && {
      caption: value_label.discount,
      note: `(${amounts.discount_percent_format}%)`,
      amount: amounts.discount_amount,
      stored: amounts.discount_amount_format,
    },
    {
      caption: value_label.net_sales,
      amount: amounts.net_sales,
      stored: amounts.net_sales_format,
    },
    counts(amounts.service_charge_amount) && {
      caption: value_label.service_charge,
      note: `(${amounts.service_charge_percent_format}%)`,
      amount: amounts.service_charge_amount,
      stored: amounts.service_charge_amount_format,
    },
    counts(term.credit_term_amount) && {
      caption: value_label.credit_term_fee,
      note: `${term.code} (${term.credit_term_percent_f}%)`,
      amount: term.credit_term_amount,
      stored: term.credit_term_amount_f,
    },
    hasVat(amounts) && {
      caption: value_label.vat,
      note: `(${amounts.vat_percent_format}%)`,
      amount: amounts.vat_amount,
      stored: amounts.vat_amount_format,
    },
  ];
  return steps.flatMap((step) => {
    if (!step || !isGiven(step.stored)) return [];
    const { amount, stored, ...row } = step;
    return { ...row, value: `${currency_symbol}${money?.(amount) ?? stored}` };
  });
}

/** Whether an amount changes what is due. */
export function counts(amount: number): boolean {
  return withoutResidue(amountOf(amount)) !== 0;
}

/** Some outlets see the rate of their VAT, but pay none. */
export function hasVat({ vat_amount, vat_percent, vat_option }: InvoiceAmounts): boolean {
  return counts(vat_amount) || (isTextOne(vat_option) && vat_percent > 0);
}
