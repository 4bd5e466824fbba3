/*
 * Turns the amounts of one sale into rows of caption and value. The amounts, with their
 * percentages as texts, go through invoiceSteps, and each step it returns becomes a row. After
 * them come the amount due as the main row, the rate and the total in local currency, and the due
 * date of the credit. Rows that do not apply are left out.
 */
import { amountOf, isGiven } from '../core/text/numbers';
import type { AmountRow } from '../core/ui/amount-rows';
import { isWholeOne } from '../records/flags';
import type { PosInvoiceAmounts } from '../records/invoice-amounts';
import { moneyTextOf } from '../records/money-text';
import type { Outlet } from '../records/places';
import type { StoredDataSet } from '../records/stored-data-set';
import { invoiceSteps } from '../sales/invoice-steps';

/** They are the same in every language. */
const captions = {
  gross_sales: 'TOTAL',
  discount: 'DISCOUNT',
  service_charge: 'SERVICE CHARGE',
  credit_term_fee: 'CREDIT TERM FEE',
  vat: 'VAT',
};

/** The way from the lines of a van sale to what is due. What the customer is marked for shows also when it is 0. */
export function totalRows(
  amounts: PosInvoiceAmounts,
  customer: Outlet,
  data: StoredDataSet,
): AmountRow[] {
  const { merchant_info = {} } = data;
  const { currency_symbol = '', local_currency_symbol, local_currency_name = '' } = merchant_info;
  const exchange_rate = amountOf(merchant_info.exchange_rate_reils);
  const amount = moneyTextOf(data, 1);
  const free = moneyTextOf(data);
  const texts = {
    discount_percent_format: free(amounts.discount_percent),
    service_charge_percent_format: free(amounts.service_charge_percent),
    vat_percent_format: String(amounts.vat_percent),
  };
  const { credit_term_fee, amount_due } = amounts;
  // The texts are spread last, so they win over an amount of the same name. Two of the flags in
  // atZero do not come from the customer: the service charge needs a percentage above 0, and the
  // fee needs an id.
  const steps = invoiceSteps(
    { ...amounts, ...texts },
    { value_label: captions, data },
    {
      amount,
      atZero: {
        discount: isWholeOne(customer.is_discount),
        service_charge: amounts.service_charge_percent > 0,
        credit_term_fee: isGiven(credit_term_fee.id),
        vat: isWholeOne(customer.is_vat),
      },
    },
  );
  // Both local rows need a rate above 0 and a local symbol. If either is missing, this is falsy
  // and flatMap drops them. With 2.5 due at a rate of 4100, the local total is 10250 before it is
  // formatted.
  const local = exchange_rate > 0 && local_currency_symbol;
  return [
    ...steps.map(({ caption, note, percent, value }) => ({
      caption: `${[caption, note, percent && `(${percent}%)`].filter(Boolean).join(' ')}:`,
      value,
    })),
    { caption: 'AMOUNT DUE:', value: currency_symbol + amount(amount_due), isMain: true },
    local && { caption: 'EXCHANGE RATE:', value: local + free(exchange_rate) },
    local && {
      caption: `TOTAL IN ${local_currency_name.toUpperCase()}:`,
      value: local + amount(amount_due * exchange_rate),
    },
    credit_term_fee.date_due && { caption: 'DATE DUE:', value: String(credit_term_fee.date_due) },
  ].flatMap((row) => row || []);
}
