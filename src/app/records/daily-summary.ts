import { funFormatDate, funStrMMM } from '../core/text/dates';
import { amountOf } from '../core/text/numbers';
import { inPacks, type SoldLine } from './base-unit';
import { type Empty, type Keyed, type PlainRecord, type Value, valuesOf } from './keyed';
import type { StoredDataSet } from './stored-data-set';
import type { VisitRecord } from './visit';
import { linesOf } from './visit-work';

/** What the phone has recorded on one day, product by product. */
export interface DailySkuSummary extends PlainRecord {
  /** The day has two digits, the month three English letters. */
  date: { day: string | number; month: string; year: number };
  /** Under "_" and the product's id. */
  sku: Keyed<DailySkuTotals>;
}

/**
 * Sums of quantities, in packs where a pack's size is known. They are never rounded, and may be 0 or less: those of
 * an edited or deleted visit are taken off again.
 */
export interface DailySkuTotals {
  sku_info: SkuInfo;
  total_sale?: number;
  total_order?: number;
  /** Free goods by item, and returns by reason. */
  list_gratis: Keyed<SummaryLine>;
  list_r_and_o: Keyed<SummaryLine>;
}

interface SkuInfo {
  id?: Value;
  name: string;
  code: string;
  unit?: string;
}

export interface SummaryLine {
  id?: Value;
  name: string;
  code: string;
  total_qty: number;
}

/** What a visit or a van sale adds to the summary. */
interface Counted extends Pick<VisitRecord, 'r_and_o'> {
  order: Keyed<SoldLine | Empty>;
  order_or_sale: string;
}
type Products = StoredDataSet['data_product'];

/** Where the quantities of a sale or an order count; those of a visit that was neither count nowhere. */
const totalOf: Record<string, 'total_sale' | 'total_order'> = {
  SALE: 'total_sale',
  POS: 'total_sale',
  ORDER: 'total_order',
};

/**
 * Today's entry of the summary, and its key, after a record was saved, corrected or deleted. The day is that of
 * the change, whenever the visit was.
 */
export function summaryOfToday(
  summary: Keyed<DailySkuSummary>,
  { removed, added }: { removed?: Counted; added?: Counted },
  products: Products,
  now = new Date(),
): [key: string, day: DailySkuSummary] {
  const date = funFormatDate(now);
  const key = `_${date.replaceAll('-', '')}`;
  const sku = { ...summary[key]?.sku };
  if (removed) count(sku, removed, products, -1);
  if (added) count(sku, added, products, 1);
  const day = now.getDate() < 10 ? date.slice(0, 2) : now.getDate();
  return [key, { date: { day, month: funStrMMM(date.slice(3, 5)), year: now.getFullYear() }, sku }];
}

function count(
  sku: Keyed<DailySkuTotals>,
  record: Counted,
  products: Products,
  sign: 1 | -1,
): void {
  const total = totalOf[record.order_or_sale];
  for (const sold of linesOf(record.order)) {
    const line = inPacks(sold, products);
    const totals = { ...totalsOf(sku, line), sku_info: infoOf(line) };
    if (total) totals[total] = plus(totals[total], line.qty, sign);
    totals.list_gratis = withLines(totals.list_gratis, valuesOf(line.list_gratis), sign);
    sku[`_${line.id}`] = totals;
  }
  for (const entry of linesOf(record.r_and_o)) {
    const totals = totalsOf(sku, entry);
    const list_r_and_o = withLines(totals.list_r_and_o, valuesOf(entry.list_item), sign);
    sku[`_${entry.id}`] = { ...totals, list_r_and_o };
  }
}

function totalsOf(sku: Keyed<DailySkuTotals>, product: SkuInfo): DailySkuTotals {
  const none = { total_sale: 0, total_order: 0, list_gratis: {}, list_r_and_o: {} };
  return sku[`_${product.id}`] ?? { sku_info: infoOf(product), ...none };
}

function infoOf({ id, name, code, unit }: SkuInfo): SkuInfo {
  return { id, name, code, unit };
}

/** Only their names are kept: a voice note that the summary named would stay on the phone for good. */
function withLines(
  lines: Keyed<SummaryLine>,
  changed: readonly { id: Value; name: string; code: string; qty: Value }[],
  sign: 1 | -1,
): Keyed<SummaryLine> {
  const result = { ...lines };
  for (const { id, name, code, qty } of changed) {
    const total_qty = plus(result[`_${id}`]?.total_qty, qty, sign);
    result[`_${id}`] = { id, name, code, total_qty };
  }
  return result;
}

function plus(total: number | undefined, qty: Value, sign: 1 | -1): number {
  return (total ?? 0) + sign * amountOf(qty);
}
