import type { Empty, Value } from '../../records/keyed';
import type { ProductTask, SaleOrOrder } from '../../records/visit';

/** With what the dialog is opened in which one product of a visit is entered. */
export interface SkuCheckParams {
  /** The product's id. */
  id: Value;
  st: ProductTask;
  id_outlet: string;
  /** What the visit takes. While the user still has to choose, there is nothing to sell or to order. */
  order_or_sale: SaleOrOrder;
}

/** A line that the visit screen still has to price or to store. */
export interface PickedSkuLine {
  id: Value;
  code: string;
  name: string;
  price: number | string;
  price_before_cross?: number | string;
  /** As typed; empty for none. */
  qty: string;
  unit: string;
  /** 1: counted in single items. */
  is_EA?: 0 | 1;
  is_order?: string;
}

/** 1: nothing was entered. Stock, survey and promotion are in the visit already, without a picked line. */
export type SkuCheckResult =
  { id_pro: Value; is_exit: 1 } | { id_pro: Value; is_exit: 0; itemBuying: PickedSkuLine | Empty };
