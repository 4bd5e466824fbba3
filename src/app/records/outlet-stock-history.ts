import type { Collection, Empty, Keyed, PlainRecord, Value } from './keyed';

/** A count of a product at an outlet, with what was bought of it then. */
export interface StockHistoryEntry {
  /** "DD-MM-YYYY HH:MM:SS"; null where the server has lost it. */
  date: string | null;
  qty: string;
  unit: string;
  order_qty: string;
  order_unit: string;
}

/** What an outlet bought of a product, with what was counted of it then. */
export interface SaleHistoryEntry {
  /** "DD-MM-YYYY HH:MM:SS"; null where the server has lost it. */
  date: string | null;
  qty: string;
  unit: string;
  stock_qty: string;
  stock_unit: string;
}

/** The earlier visits to one outlet, each member by product, under "_" and its id. */
export interface OutletStockSaleHistory extends PlainRecord {
  stock_list?: Keyed<Collection<StockHistoryEntry>>;
  order_list?: Keyed<Collection<SaleHistoryEntry>>;
  last_check_stock?: Keyed;
}

/** A product's last count before this visit, and its count in this visit. */
export interface CurrentStockEntry {
  last_stock: PlainRecord | Empty;
  current_stock_qty?: string;
}

/** How much of a product the outlet should have, as the server has worked it out after a count. */
export interface SafeStockEntry {
  qty: Value;
  qty_: Value;
}
