import { format_number_money } from '../core/state/format-number-money';
import { entries, type Keyed, type PlainRecord } from '../core/state/records';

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

interface SummaryLine {
  name: string;
  code: string;
  total_qty: number;
}

/** A product of a day. The first one of each day brings the date. */
export type SummaryRow = ReturnType<typeof productRow> & { date?: DailySkuSummary['date'] };

/** The days and products with anything to show, in the order in which they were first recorded. */
export function summaryRows(summary: Keyed<DailySkuSummary>): SummaryRow[] {
  return entries(summary).flatMap(([day, { date, sku }]) => {
    const products = entries(sku).map(([key, totals]) => productRow(day + key, totals));
    if (sumOf(products.map(({ total }) => total)) <= 0) return [];
    const shown = products.filter(({ total }) => total > 0);
    return shown.map((product, i) => (i === 0 ? { ...product, date } : product));
  });
}

function productRow(key: string, totals: DailySkuTotals) {
  const total_sale = Number(totals.total_sale) || 0;
  const total_order = Number(totals.total_order) || 0;
  const list_gratis = keptLines(totals.list_gratis);
  const list_r_and_o = keptLines(totals.list_r_and_o);
  const lines = [...list_gratis, ...list_r_and_o].map(({ total_qty }) => total_qty);
  return {
    key,
    ...totals.sku_info,
    total: sumOf([total_sale, total_order, ...lines]),
    total_sale_format: total_sale > 0 ? format_number_money(total_sale) : '',
    total_order_format: total_order > 0 ? format_number_money(total_order) : '',
    list_gratis,
    list_r_and_o,
  };
}

function keptLines(lines: Keyed<SummaryLine>) {
  return entries(lines)
    .map(([, line]) => ({ ...line, total_qty: Number(line.total_qty) }))
    .filter(({ total_qty }) => total_qty > 0)
    .map((line) => ({ ...line, total_qty_format: format_number_money(line.total_qty) }));
}

function sumOf(numbers: readonly number[]): number {
  return numbers.reduce((sum, number) => sum + number, 0);
}
