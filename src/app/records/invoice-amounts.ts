import type { LooseSwitch } from './flags';
import type { Value } from './keyed';
import type { CreditTerm } from './lookups';

/** The credit term of a sale with its fee. Without a term all members are there, empty or 0. */
export interface CreditTermFee extends Record<keyof CreditTerm, Value> {
  /** "DD-MM-YYYY", or empty. */
  date_due: string;
  credit_term_percent: Value;
  credit_term_percent_f: Value;
  credit_term_amount: number;
  credit_term_amount_f: Value;
}

/**
 * What a visit stores and sends of its invoice, as `po_amount_info`. The numbers are never rounded, only the
 * texts beside them. A text is empty where its step did not apply.
 */
export interface InvoiceAmounts {
  /** Both are the sum of the lines. */
  total: number;
  total_amount: number;
  total_amount_format: string;
  total_qty: number;
  /** 1 when the outlet's discount scheme gives a higher rate for payment in full. */
  is_discount_by_fully_payment: 0 | 1;
  discount_percent_fully_payment: number;
  discount_percent_fully_payment_format: string;
  /** The discount on the invoice as a whole. */
  discount_percent: number;
  discount_percent_format: string;
  discount_amount: number;
  discount_amount_format: string;
  /** After the discount. */
  net_sales: number;
  net_sales_format: string;
  service_charge_percent: number;
  service_charge_percent_format: string;
  service_charge_amount: number;
  service_charge_amount_format: string;
  credit_term_fee: CreditTermFee;
  vat_percent: number;
  vat_percent_format: string;
  vat_amount: number;
  vat_amount_format: string;
  /** On: the rate is shown, but the amount is 0. */
  vat_option: LooseSwitch;
  amount_due: number;
  amount_due_format: string;
  /** To the local currency; 0 is none. */
  exchange_rate: number;
  total_in_exchage: number;
  total_in_exchage_format: string;
  /** What the customer has paid; only a van sale keeps it here. */
  amount_receive?: Value;
}

/** What is due for a van sale, and what the customer has paid. The numbers are never rounded. */
export type PosInvoiceAmounts = Pick<
  InvoiceAmounts,
  | 'total'
  | 'discount_percent'
  | 'discount_amount'
  | 'service_charge_percent'
  | 'service_charge_amount'
  | 'credit_term_fee'
  | 'vat_percent'
  | 'vat_amount'
  | 'amount_due'
  | 'amount_receive'
>;

/** Of a visit or a van sale. */
export type AnyInvoiceAmounts = PosInvoiceAmounts & Partial<InvoiceAmounts>;

/** A van sale stores no `net_sales`. */
export function netSales({
  total,
  discount_amount,
  net_sales = total - discount_amount,
}: AnyInvoiceAmounts): number {
  return net_sales;
}
