/*
 * Compares what was received with the deposit that the invoice's credit term requires, and where
 * it falls short gives back the sum with a message ready to show.
 */
import { markup, type Markup } from '../core/overlays/markup';
import { isCovered, requiredDeposit } from '../records/deposit';
import type { PosInvoiceAmounts } from '../records/invoice-amounts';
import { moneyTextOf } from '../records/money-text';
import type { AmountTerms } from './local-rows';

/** The deposit that a credit term asks for where less was received, and how the user is told. */
export function missingDeposit(
  amounts: PosInvoiceAmounts,
  received: number,
  { value_label, data, money }: AmountTerms,
): { amount: number; message: Markup } | undefined {
  const deposit = requiredDeposit(amounts);
  // To the caller `undefined` means either that no deposit is asked for or that the money received
  // covers it. Otherwise `amount` goes back as a number, and only the message holds it as text.
  if (!deposit || isCovered(deposit.amount, received, data)) return undefined;
  const { credit_term, require_deposit } = value_label;
  const { currency_symbol = '' } = data.merchant_info ?? {};
  const amount = currency_symbol + moneyTextOf(data, 1)(deposit.amount);
  const message = markup`${credit_term}:<b> ${amounts.credit_term_fee.code} </b><br/>${require_deposit}: <b> ${money(deposit.percent)}% = ${amount}</b>`;
  return { amount: deposit.amount, message };
}
