import { amountOf, isGiven, withoutResidue } from '../core/text/numbers';
import type { AmountRow } from '../core/ui/amount-rows';
import { isLooselyOne } from '../records/flags';
import { netSales, type AnyInvoiceAmounts } from '../records/invoice-amounts';
import type { Value } from '../records/keyed';
import type { MoneyText } from '../records/money-text';
import type { AmountTerms } from './local-rows';

type Step = 'gross_sales' | 'discount' | 'net_sales' | 'service_charge' | 'credit_term_fee' | 'vat';

/** How amounts are written, and percentages where they are not to stay as stored. */
interface Writing {
  amount: MoneyText;
  percent?: MoneyText;
  /** These steps have their row also at 0. */
  atZero?: Partial<Record<Step, boolean>>;
}

/** How the steps are called; one without a name has no row. */
interface StepTerms extends Pick<AmountTerms, 'data'> {
  value_label: Partial<Record<Step, string>>;
}

/**
 * The steps from the sum of an invoice's lines to what is due. Their texts are the stored ones, unless `writing`
 * makes them anew: a van sale stores none. What has no text has no row, and neither has a charge or a discount of 0.
 */
export function invoiceSteps(
  stored: AnyInvoiceAmounts,
  { value_label, data }: StepTerms,
  writing?: Writing,
): AmountRow[] {
  const amounts = writing ? { ...stored, ...textsOf(stored, writing) } : stored;
  const { currency_symbol = '' } = data.merchant_info ?? {};
  const { credit_term_fee: term } = amounts;
  const steps: Record<Step, Omit<AmountRow, 'caption' | 'value'> & { amount?: Value }> = {
    gross_sales: { amount: amounts.total_amount_format },
    discount: {
      percent: amounts.discount_percent_format,
      amount: amounts.discount_amount_format,
    },
    net_sales: { amount: amounts.net_sales_format },
    service_charge: {
      percent: amounts.service_charge_percent_format,
      amount: amounts.service_charge_amount_format,
    },
    credit_term_fee: {
      note: String(term.code),
      percent: String(term.credit_term_percent_f),
      amount: term.credit_term_amount_f,
    },
    vat: { percent: amounts.vat_percent_format, amount: amounts.vat_amount_format },
  };
  const isNothing: Partial<Record<Step, boolean>> = {
    discount: !counts(amounts.discount_amount),
    service_charge: !counts(amounts.service_charge_amount),
    credit_term_fee: !counts(term.credit_term_amount),
    vat: !counts(amounts.vat_amount) && !hasRateAlone(amounts),
  };
  return (Object.keys(steps) as Step[]).flatMap((step) => {
    const { amount, ...row } = steps[step];
    const caption = value_label[step];
    if (!caption || !isGiven(amount)) return [];
    if (isNothing[step] && !writing?.atZero?.[step]) return [];
    return { ...row, caption, value: `${currency_symbol}${amount}` };
  });
}

function textsOf(
  amounts: AnyInvoiceAmounts,
  { amount, percent }: Writing,
): Partial<AnyInvoiceAmounts> {
  const { credit_term_fee: term } = amounts;
  return {
    total_amount_format: amount(amounts.total),
    discount_amount_format: amount(amounts.discount_amount),
    net_sales_format: amount(Math.max(netSales(amounts), 0)),
    service_charge_amount_format: amount(amounts.service_charge_amount),
    credit_term_fee: { ...term, credit_term_amount_f: amount(term.credit_term_amount) },
    vat_amount_format: amount(amounts.vat_amount),
    ...(percent && {
      discount_percent_format: percent(amounts.discount_percent),
      service_charge_percent_format: percent(amounts.service_charge_percent),
      vat_percent_format: percent(amounts.vat_percent),
    }),
  };
}

/** Whether an amount changes what is due. */
function counts(amount: number): boolean {
  return withoutResidue(amountOf(amount)) !== 0;
}

/** Some outlets see the rate of their VAT, but pay none. */
function hasRateAlone({ vat_option, vat_percent }: AnyInvoiceAmounts): boolean {
  return isLooselyOne(vat_option) && vat_percent > 0;
}
