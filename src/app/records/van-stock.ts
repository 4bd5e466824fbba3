import type { Keyed } from './keyed';

/** What the van carries: products and free goods. */
export interface VanStock {
  listItems?: Keyed<VanStockEntry> | VanStockEntry[];
  listGratis?: Keyed<VanStockEntry> | VanStockEntry[];
}

/** An entry without an id is none. */
export interface VanStockEntry {
  id?: string | number;
  code: string;
  name: string;
  unit: string;
  /** What is left of the loaded quantity. */
  qty_balance: string | number;
  qty?: string | number;
  total?: string | number;
}

/** A credit note that waits for the van seller's decision. */
export interface CreditNote {
  id: string;
  code: string;
  status_name: string;
  /** In the pieces in which it is shown; `status` is the word after the time. */
  date_time_info?: {
    date: string;
    month_str: string;
    year: string;
    hour: string;
    minutes: string;
    status: string;
  };
  list?: Keyed<CreditNoteLine>;
  listGratis?: Keyed<CreditNoteLine>;
}

/** A line without an id is none. */
export interface CreditNoteLine {
  id?: string | number;
  code: string;
  name: string;
  qty: string | number;
  unit: string;
}
