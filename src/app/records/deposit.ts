import { merchantDecimals } from '../core/text/money';
import { amountOf, percentOf, withoutResidue } from '../core/text/numbers';
import { isWholeOne } from './flags';
import type { InvoiceAmounts } from './invoice-amounts';
import type { StoredDataSet } from './stored-data-set';

/** What a credit term asks for at once. */
export interface Deposit {
  amount: number;
  /** Of the amount due. */
  percent: number;
}

/**
 * None when the term asks for nothing or nothing is due; never more than what is due. An order has a term as well:
 * the caller asks only for sales. Whether it was paid is for `isCovered` to say.
 */
export function requiredDeposit({
  amount_due,
  credit_term_fee: term,
}: Pick<InvoiceAmounts, 'amount_due' | 'credit_term_fee'>): Deposit | undefined {
  if (!isWholeOne(term.is_payment_required) || amount_due <= 0) return undefined;
  const deposit = depositOf(term, amount_due);
  if (deposit.amount > amount_due) return { amount: amount_due, percent: 100 };
  return deposit.amount > 0 ? deposit : undefined;
}

function depositOf(term: InvoiceAmounts['credit_term_fee'], amount_due: number): Deposit {
  switch (amountOf(term.valueTypePaymentRequired)) {
    case 1: {
      const percent = amountOf(term.percent_amount_payment_required);
      return { amount: (amount_due * percent) / 100, percent };
    }
    case 2: {
      const amount = amountOf(term.fixed_amount_payment_required);
      return { amount, percent: percentOf(amount, amount_due) };
    }
    default:
      return { amount: 0, percent: 0 };
  }
}

type Merchant = Pick<StoredDataSet, 'merchant_info'>;

/** Whether what was received is enough. */
export function isCovered(amount: number, received: number, data: Merchant): boolean {
  return balanceOf(amount, received, data) <= 0;
}

/** What is left of an amount as people read it: who has paid what was asked for owes nothing. */
export function balanceOf(amount: number, received: number, data: Merchant): number {
  return withoutResidue(payable(amount, data) - payable(received, data));
}

/** In the merchant's decimals: nobody can pay the fractions of a cent that a share of an amount has. */
export function payable(amount: number, { merchant_info }: Merchant): number {
  const decimals = merchantDecimals(merchant_info?.digit_format_after_decimal);
  return Number(withoutResidue(amount).toFixed(decimals));
}
