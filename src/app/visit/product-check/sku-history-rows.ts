import { subStringDate } from '../../core/text/dates';
import { type Value, valuesOf } from '../../records/keyed';
import type { OutletStockSaleHistory } from '../../records/outlet-stock-history';

interface Shown {
  value: string;
  note: string;
}

export interface SkuHistoryRow {
  /** The day with the time below it. */
  date: Shown;
  stock: Shown;
  sale: Shown;
}

/** What the outlet had of a product at earlier visits, and what it bought. */
export function skuHistoryRows(
  history: OutletStockSaleHistory | undefined,
  product: Value,
  task: 'STOCK' | 'ORDER',
): SkuHistoryRow[] {
  if (task === 'STOCK') {
    return valuesOf(history?.stock_list?.[`_${product}`]).map((entry) => ({
      date: shownDate(entry.date),
      stock: { value: entry.qty, note: entry.unit },
      sale: { value: entry.order_qty, note: entry.order_unit },
    }));
  }
  return valuesOf(history?.order_list?.[`_${product}`]).map((entry) => ({
    date: shownDate(entry.date),
    stock: { value: entry.stock_qty, note: entry.stock_unit },
    sale: { value: entry.qty, note: entry.unit },
  }));
}

function shownDate(text: string | null): Shown {
  if (!text) return { value: '', note: '' };
  const { date, month, year, hour, minute, status_hour } = subStringDate(text);
  // The hour from noon on is the twelfth of the morning here.
  const half = hour === '12' ? 'AM' : status_hour;
  return { value: `${date} ${month.toUpperCase()} ${year}`, note: `${hour}:${minute} ${half}` };
}
