import type { AppStateFields } from '../../core/state/app-state';
import { numberOf } from '../../core/text/numbers';
import type { Empty, Value } from '../../records/keyed';
import type { Product } from '../../records/schemes';
import type { ProductTask, SurveyLine } from '../../records/visit';
import type { PickedSkuLine } from './sku-check';

export type NumberField = 'qty' | 'price' | 'buying_price';

/** The numbers of a product, as they were typed or as the app has put them there; empty texts where none is. */
export interface SkuEntry extends Record<NumberField, Value> {
  /** 1: counted in single items. */
  is_EA: 0 | 1;
  /** The unit of the quantity. */
  unit: string;
}

type VisitLines = Pick<
  AppStateFields,
  'stock_list' | 'order_list' | 'survey_list' | 'consignment_list'
>;

/** What the visit already holds of the product in this task. */
export function openedEntry(task: ProductTask, product: Product, visit: VisitLines): SkuEntry {
  const entry: SkuEntry = {
    qty: '',
    price: priceOf(product.price),
    buying_price: '',
    is_EA: 0,
    unit: product.unit,
  };
  const key = `pro_${product.id}`;
  switch (task) {
    case 'STOCK':
      return { ...entry, qty: visit.stock_list[key]?.qty ?? '' };
    case 'ORDER': {
      const { qty, is_EA, unit = '' } = visit.order_list[key] ?? {};
      if (!qty) return entry;
      return { ...entry, qty, is_EA: is_EA === 1 ? 1 : 0, unit };
    }
    case 'SURVEY': {
      const { qty, price, buying_price = '' } = visit.survey_list[key] ?? {};
      if (!qty) return entry;
      return { ...entry, qty, price: price ? priceOf(price) : entry.price, buying_price };
    }
    case 'CONSIGNMENT': {
      const { qty, price } = visit.consignment_list[`_${product.id}`] ?? {};
      if (!qty) return entry;
      return { ...entry, qty, price: price ? priceOf(price) : entry.price };
    }
    case 'PROMOTION':
      return entry;
  }
}

/** A price that is no number shows as none. */
export function priceOf(price: unknown): number | '' {
  const number = numberOf(price);
  return Number.isNaN(number) ? '' : number;
}

/** The same quantity, counted in single items in place of the base unit or the other way round. */
export function inOtherUnit(entry: SkuEntry, product: Product): SkuEntry {
  return entry.is_EA === 1
    ? { ...entry, is_EA: 0, unit: product.unit }
    : { ...entry, is_EA: 1, unit: product.measurement_code ?? '' };
}

/** The visit screen finds out the line's price itself. */
export function orderedLine(
  { id, code, name, price }: Product,
  { qty, unit, is_EA }: SkuEntry,
  is_order: string | undefined,
): PickedSkuLine {
  return {
    id,
    price,
    price_before_cross: price,
    code,
    name,
    qty: String(qty),
    unit,
    is_EA,
    ...(is_order !== undefined && { is_order }),
  };
}

export function consignedLine(
  { id, code, name }: Product,
  { qty, price, unit }: SkuEntry,
): PickedSkuLine {
  return { id, code, name, price, qty: String(qty), unit };
}

/** Prices without a quantity are no survey. */
export function surveyedLine(
  { id, code, name, unit }: Product,
  { qty, price, buying_price }: SkuEntry,
): SurveyLine | Empty {
  if (qty === '') return {};
  return { id, price, code, name, qty: String(qty), unit, buying_price };
}
