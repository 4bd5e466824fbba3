/*
 * Completes a credit term for an invoice: it adds the due date and works out the fee both as an
 * amount and as a percentage, each with a text for display. A fixed fee gives the percentage;
 * otherwise the percentage gives the amount.
 */
import { funFormatDate } from '../core/text/dates';
import { amountOf, isGiven, percentOf } from '../core/text/numbers';
import type { CreditTermFee } from './invoice-amounts';
import type { CreditTerm } from './lookups';
import type { MoneyText } from './money-text';

/**
 * One object shared by all importers: spread it into a new one instead of changing it.
 */
export const noCreditTerm: CreditTermFee = {
  code: '',
  credit_term_amount: 0,
  credit_term_amount_f: 0,
  credit_term_percent: 0,
  credit_term_percent_f: 0,
  date_due: '',
  fixed_amount: '',
  fixed_amount_payment_required: '',
  id: '',
  is_delete: 0,
  is_payment_required: 0,
  name: '',
  percent_amount: 0,
  percent_amount_payment_required: '',
  term_day: '',
  term_day_typeId: '',
  valueTypeId: '',
  valueTypePaymentRequired: 0,
};

/** A credit term with its due date and with its fee on an amount: a fixed one, else a percentage. */
export function creditTermFee(
  term: CreditTerm,
  base: number,
  { fixed, free }: { fixed: MoneyText; free: MoneyText },
  today: Date,
): CreditTermFee {
  const { fixed_amount, percent_amount } = term;
  const date_due = dueDate(term, today);
  // A fixed fee wins even if the term has a percentage too. The results come after `...term` so
  // that they replace fields of the same name.
  if (isGiven(fixed_amount)) {
    const credit_term_amount = amountOf(fixed_amount);
    const credit_term_percent = percentOf(credit_term_amount, base);
    return {
      ...term,
      date_due,
      credit_term_percent,
      credit_term_percent_f: free(credit_term_percent),
      credit_term_amount,
      credit_term_amount_f: fixed(credit_term_amount),
    };
  }
  const credit_term_percent = isGiven(percent_amount) ? percent_amount : 0;
  // 5 percent on 200 come to 10; without a percentage the fee is 0. The amount itself is not
  // rounded here.
  const credit_term_amount = (base * amountOf(credit_term_percent)) / 100;
  return {
    ...term,
    date_due,
    credit_term_percent,
    credit_term_percent_f: fixed(credit_term_percent),
    credit_term_amount,
    credit_term_amount_f: fixed(credit_term_amount),
  };
}

/** "DD-MM-YYYY", or empty for a term without days. A day that the next month lacks runs over into the one after. */
export function dueDate(
  term: Pick<CreditTerm, 'term_day' | 'term_day_typeId'>,
  today: Date,
): string {
  const days = amountOf(term.term_day);
  if (days <= 0) return '';
  // Local calendar parts without the time, so a late evening still counts as the same day. `Date`
  // carries days and months that run over: 10 days from the first of the month after 15 December
  // 2024 is day 11 of month 12, hence 11 January 2025.
  const [year, month, day] = [today.getFullYear(), today.getMonth(), today.getDate()];
  switch (amountOf(term.term_day_typeId)) {
    case 1:
      return funFormatDate(new Date(year, month, day + days));
    case 2:
      return funFormatDate(new Date(year, month + 1, 1 + days));
    case 3:
      return funFormatDate(new Date(year, month + 1, day + days));
    default:
      return '';
  }
}
