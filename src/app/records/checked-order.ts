/*
 * Sets what is handed over now beside each ordered line, free good, set and return, and decides
 * whether the order is complete. Delivered quantities are looked up by "_" and the id, free goods
 * first by their line or set. Every lookup goes through one local `check`, which also adds to two
 * running sums, and the status compares these once all parts have been walked.
 */
import { isGiven, numberOf } from '../core/text/numbers';
import type {
  DeliveredGoods,
  DeliveredLine,
  DeliveryStatus,
  OrderedGoods,
  ServerCrossSkuItem,
} from './delivery';
import { difference, isOpen, type GoodsOfOrder } from './goods-of-order';
import type { Value } from './keyed';
import type { MoneyText } from './money-text';

/** Ordered goods beside what is handed over of them now; without any the last four are empty. */
export type Checked<Goods extends OrderedGoods = OrderedGoods> = Goods & {
  qty_f: string;
  /**
   * Empty when the delivery has no entry for the goods, which differs from an entered 0.
   */
  qty_check: number | '';
  qty_check_f: string;
  /** What is left of `qty`. */
  balance: number | '';
  balance_f: string;
};

/** An order beside its delivery. What was delivered before is left out, but counts for the status. */
export interface CheckedOrder<
  Line extends OrderedGoods = OrderedGoods,
  Free extends OrderedGoods = OrderedGoods,
> {
  lines: {
    line: Checked<Line>;
    /** All free goods of the line, for the record. */
    free: Checked<Free>[];
    /**
     * Those of `free` that were open before this delivery. What is entered now does not remove
     * them, so goods with a balance of 0 stay listed.
     */
    open: Checked<Free>[];
    /** Whether the line, or a free good of it, is open. */
    isShown: boolean;
  }[];
  /**
   * The products of a set are passed on as they are and do not count for the status; its free
   * goods do.
   */
  sets: { id: Value; products: readonly ServerCrossSkuItem[]; open: Checked<Free>[] }[];
  returns: { id: Value; code: string; name: string; open: Checked[] }[];
  status: DeliveryStatus;
}

export function checkedOrder<Line extends OrderedGoods, Free extends OrderedGoods>(
  { lines, sets, returns }: GoodsOfOrder<Line, Free>,
  delivered: Omit<DeliveredGoods, 'list_redemption'> & Partial<DeliveredGoods>,
  money: MoneyText,
): CheckedOrder<Line, Free> {
  // Both sums are filled by `check` as a side effect, so goods that skip it, or pass it twice,
  // would distort the status.
  let ordered = 0;
  let handedOver = 0;
  // Goods without a delivered line still raise `ordered`. That is how an earlier delivery keeps
  // the status at "Partial": with 5 delivered before and 10 of 10 now, the sums are 15 and 10.
  const check = <Goods extends OrderedGoods>(goods: Goods, line?: DeliveredLine) => {
    ordered += numberOf(goods.qty);
    if (line) handedOver += numberOf(line.qty);
    return checked(goods, line, money);
  };
  const { list_items, list_gratis, list_redemption, list_gratis_cross_sku } = delivered;
  // Must be built before the status is read, because the sums are complete only after these three
  // maps have run.
  const order = {
    lines: lines.map(({ line, free }) => {
      const key = `_${line.id}`;
      const checkedLine = check(line, list_items[key]);
      // The same free good can belong to several lines, so it is found under its line's key first.
      // All are checked before the open ones are picked, or those delivered earlier would be
      // missing from the sum.
      const checkedFree = free.map((item) => check(item, list_gratis[key]?.[`_${item.id}`]));
      const open = checkedFree.filter(isOpen);
      const isShown = open.length > 0 || isOpen(line);
      return { line: checkedLine, free: checkedFree, open, isShown };
    }),
    sets: sets.map(({ id, products, free }) => {
      const found = list_gratis_cross_sku[`_${id}`]?.list_gratis;
      const open = free.map((item) => check(item, found?.[`_${item.id}`])).filter(isOpen);
      return { id, products, open };
    }),
    returns: returns.map(({ lines, ...product }) => {
      const found = list_redemption?.[`_${product.id}`]?.list_redemption;
      const open = lines.map((item) => check(item, found?.[`_${item.id}`])).filter(isOpen);
      return { ...product, open };
    }),
  };
  // `difference` absorbs tiny rests of rounding, which a plain `===` of the sums would not. A
  // quantity that is no number makes the sum NaN, and so "Partial".
  return { ...order, status: difference(ordered, handedOver) === 0 ? 'Fully' : 'Partial' };
}

function checked<Goods extends OrderedGoods>(
  goods: Goods,
  line: DeliveredLine | undefined,
  money: MoneyText,
): Checked<Goods> {
  const qty_check = line ? numberOf(line.qty) : '';
  // Measured against the whole ordered quantity: 10 ordered and 9.99 entered leave 0.01. More than
  // was ordered gives a balance below 0.
  const balance = isGiven(qty_check) ? difference(goods.qty, qty_check) : '';
  return {
    ...goods,
    qty_f: money(goods.qty),
    qty_check,
    qty_check_f: money(qty_check),
    balance,
    balance_f: money(balance),
  };
}
