import { format_number_money } from '../core/state/format-number-money';
import { amountOf, sumOf, withoutResidue } from '../core/text/numbers';
import type { DailySkuSummary, DailySkuTotals, SummaryLine } from '../records/daily-summary';
import { entries, type Keyed } from '../records/keyed';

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
  const total_sale = quantityOf(totals.total_sale);
  const total_order = quantityOf(totals.total_order);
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
    .map(([, line]) => ({ ...line, total_qty: quantityOf(line.total_qty) }))
    .filter(({ total_qty }) => total_qty > 0)
    .map((line) => ({ ...line, total_qty_format: format_number_money(line.total_qty) }));
}

/** A deleted visit leaves 0 behind, and three thirds of a pack are one. */
function quantityOf(total: number | undefined): number {
  return withoutResidue(amountOf(total));
}
