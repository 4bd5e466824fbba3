import type { Keyed, PlainRecord } from './keyed';

/** What the phone has recorded on one day, product by product. */
export interface DailySkuSummary extends PlainRecord {
  /** The day has two digits, the month three English letters. */
  date: { day: string; month: string; year: number };
  sku: Keyed<DailySkuTotals>;
}

/** Quantities may be 0 or less: those of an edited or deleted visit are taken off again. */
export interface DailySkuTotals {
  sku_info: { name: string; code: string; unit: string };
  total_sale?: number;
  total_order?: number;
  /** Free goods by item, and returns by reason. */
  list_gratis: Keyed<SummaryLine>;
  list_r_and_o: Keyed<SummaryLine>;
}

export interface SummaryLine {
  name: string;
  code: string;
  total_qty: number;
}
