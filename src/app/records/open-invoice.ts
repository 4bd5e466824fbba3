import type { Value } from './keyed';

/** An amount, and the same as it is shown. */
interface InvoiceAmount {
  value: Value;
  value_formate: string;
}

/** An invoice that is not paid in full, as the server sends it. */
export interface OpenInvoice {
  id: Value;
  inv_code: string;
  inv_ref?: string;
  /** In the pieces in which it is shown; null for an invoice without a date. */
  date_process?: {
    date: string;
    month: string;
    year: string;
    hour: string;
    minute: string;
    status_time: string;
  } | null;
  amount?: InvoiceAmount;
  /** What is still to be paid. */
  balance: InvoiceAmount;
  currency_symbol: string;
  /** The app's own mark: a payment for it was taken on this phone. */
  received?: number;
}
