import type { ServerInvoice } from './delivery';
import type { Value } from './keyed';

/** A purchase order that waits for the employee's approval, as the list of them has it. */
export interface PendingPurchaseOrder {
  id: Value;
  /** In the pieces in which it is shown; `status_time` is the half of the day. */
  date?: {
    date: string;
    month_m: string;
    year: string;
    hour_12: string;
    minute: string;
    status_time: string;
  };
  place_name: string;
  place_code: string;
  place_phone: string;
  em_name: string;
  em_code: string;
  em_phone: string;
}

/** The whole of it. */
export type OrderToApprove = Partial<ServerInvoice> & { date_due?: string };
