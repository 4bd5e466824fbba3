import type { PosInvoiceAmounts } from '../records/invoice-amounts';
import type { Keyed } from '../records/keyed';
import type { Outlet } from '../records/places';
import type { PosSaleLine, PosSaleRecord } from '../records/pos-sale';
import type { PaymentMethodAmount } from '../records/received-payment';
import type { PhotoRef } from '../records/visit';
import type { VisitOrder } from '../records/visit-order';

/** A van sale as it stands: plain data that can be stored. */
export interface SaleSoFar {
  customer?: Outlet;
  /** A saved sale opens with its customer, but none was chosen for it now. */
  isCustomerChosen: boolean;
  order: VisitOrder<PosSaleLine>;
  /** Only with lines. */
  amounts?: PosInvoiceAmounts;
  /** Ids; 0 is none. */
  domestic_trade_id: number;
  credit_term_group_id: number;
  credit_term_id: number;
  /** "YYYY-MM-DD", or empty. */
  post_date_back: string;
  dateTime_start: string;
  /** Where the phone was when the customer was chosen. */
  position?: { lat: number | string; lng: number | string };
  /** The saved sale that is changed, and whether all is still as it was saved. */
  saved?: PosSaleRecord;
  isAsSaved: boolean;
}

/** With what a van sale goes on after the phone has ended the app. */
export interface UnfinishedSale {
  sale: SaleSoFar;
  /** What was received so far, by method, while the payment is open. */
  payment?: Keyed<PaymentMethodAmount>;
  /** The photo of the sale, also one that no record has taken over yet. */
  photo?: PhotoRef;
}
