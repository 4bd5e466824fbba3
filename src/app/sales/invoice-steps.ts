import type { AmountRow } from '../core/ui/amount-rows';
import { amountOf } from '../core/text/numbers';
import type { InvoiceAmounts } from '../records/invoice-amounts';
import type { AmountTerms } from './local-rows';

/** A step from the sum of an invoice's lines to what is due. */
interface InvoiceStep {
  caption: string;
  note?: string;
  /** Steps without one always apply. */
  percent?: number;
  /** As stored; empty where the step did not apply. */
  amount: string | number;
}

/** The steps of an invoice that are to be shown. */
export function invoiceSteps(
  amounts: InvoiceAmounts,
  { value_label, data }: Pick<AmountTerms, 'value_label' | 'data'>,
  isShown: (step: InvoiceStep) => boolean,
): AmountRow[] {
  const { currency_symbol = '' } = data.merchant_info ?? {};
  const { credit_term_fee: term } = amounts;
  const steps: InvoiceStep[] = [
    { caption: value_label.gross_sales, amount: amounts.total_amount_format },
    {
      caption: value_label.discount,
      note: `(${amounts.discount_percent_format}%)`,
      percent: amounts.discount_percent,
      amount: amounts.discount_amount_format,
    },
    { caption: value_label.net_sales, amount: amounts.net_sales_format },
    {
      caption: value_label.service_charge,
      note: `(${amounts.service_charge_percent_format}%)`,
      percent: amounts.service_charge_percent,
      amount: amounts.service_charge_amount_format,
    },
    {
      caption: value_label.credit_term_fee,
      note: `${term.code} (${term.credit_term_percent_f}%)`,
      percent: amountOf(term.credit_term_percent),
      amount: term.code ? term.credit_term_amount_f : '',
    },
    {
      caption: value_label.vat,
      note: `(${amounts.vat_percent_format}%)`,
      percent: amounts.vat_percent,
      amount: amounts.vat_amount_format,
    },
  ];
  return steps
    .filter(isShown)
    .map(({ caption, note, amount }) => ({ caption, note, value: `${currency_symbol}${amount}` }));
}
