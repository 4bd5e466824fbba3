/*
 * Follows one order through a delivery: `fullDelivery` proposes what is still open,
 * `withDelivered` changes single quantities in it, and `checkedOrder` sets the result beside the
 * order. The cases cover goods delivered earlier, rounding, input that is no number, and entries
 * that are taken out again.
 */
import { expect, it } from 'vitest';

import { checkedOrder } from './checked-order';
import { fullDelivery, withDelivered } from './delivered-goods';
import { isOpen, type GoodsOfOrder } from './goods-of-order';
import { moneyTextOf } from './money-text';

const money = moneyTextOf({});
/**
 * `qty_out` is what was delivered before; left empty, the whole `qty` is open.
 */
const goods = (id: number, qty: number | string, qty_out: number | string = '') => ({
  ...{ id, code: `C${id}`, name: `Product ${id}` },
  ...{ qty, qty_in: qty, qty_out },
});
const order: GoodsOfOrder = {
  lines: [
    { line: { ...goods(1, '10'), unit: 'Case' }, free: [goods(11, 1), goods(12, 2, '2.0')] },
    { line: goods(2, 5, '5'), free: [goods(11, 3)] },
    { line: goods(3, 4, 4), free: [] },
  ],
  sets: [{ id: 's', products: [goods(1, 1)], free: [goods(13, 1, 1)] }],
  returns: [{ id: 1, code: 'C1', name: 'Product 1', lines: [goods(4, 6)] }],
};

it('a full delivery holds what is open, and each set and return with what is open of it', () => {
  const line = ({ id, code, name, qty }: ReturnType<typeof goods>) => ({ id, code, name, qty });
  expect(fullDelivery(order)).toEqual({
    list_items: { _1: { ...line(goods(1, '10')), unit: 'Case' } },
    list_gratis: {
      _1: { _11: { ...line(goods(11, 1)), unit: '', pro_id: 1 } },
      _2: { _11: { ...line(goods(11, 3)), unit: '', pro_id: 2 } },
    },
    list_gratis_cross_sku: { _s: { id: 's', list_sku: { _1: goods(1, 1) }, list_gratis: {} } },
    list_redemption: {
      _1: { id: 1, code: 'C1', name: 'Product 1', list_redemption: { _4: line(goods(4, 6)) } },
    },
  });
});

// Ordered are 32 in all: 25 in the lines with their free goods, 1 free in the set and 6 returned.
// The proposal hands over 10 + 1 + 3 + 6 = 20, so the status stays "Partial" although nothing is
// left open.
it('the check lists what is open, and what was delivered before keeps it from being complete', () => {
  const { lines, sets, returns, status } = checkedOrder(order, fullDelivery(order), money);
  expect(lines.map(({ isShown, open }) => [isShown, open.map(({ id }) => id)])).toEqual([
    [true, [11]],
    [true, [11]],
    [false, []],
  ]);
  expect(lines[0]?.line).toMatchObject({ qty_f: '10.00', qty_check: 10, balance_f: '0.00' });
  // Nothing is entered for a line that was delivered before, so its fields are empty and not 0.
  expect(lines[1]?.line).toMatchObject({ qty_check: '', balance: '', balance_f: '' });
  expect([sets[0]?.open, returns[0]?.open[0]?.balance, status]).toEqual([[], 0, 'Partial']);
});

it.each([
  [100 / 3, '33.3333', 0, 'Fully'],
  [10, '9.99', 0.01, 'Partial'],
  [10, '', '', 'Partial'],
  ['none', '1', NaN, 'Partial'],
])('of %s, %s leaves %s', (ordered, entered, balance, status) => {
  const line = goods(1, ordered);
  const nothing = fullDelivery({ lines: [], sets: [], returns: [] });
  const delivered = withDelivered(nothing, { status: 'product', data: line }, entered);
  const check = checkedOrder(
    { lines: [{ line, free: [] }], sets: [], returns: [] },
    delivered,
    money,
  );
  expect([check.lines[0]?.line.balance, check.status]).toEqual([balance, status]);
});

// An empty entry for goods that have none returns the very same object. "0" is a real entry and is
// kept; emptying it removes the item but leaves its line's group behind as `{}`.
it('a quantity that is taken out leaves its group, and none that was never entered makes one', () => {
  const nothing = fullDelivery({ lines: [], sets: [], returns: [] });
  const place = { status: 'gratis' as const, data: { ...goods(11, 1), pro_id: 1 } };
  expect(withDelivered(nothing, place, '')).toBe(nothing);
  const entered = withDelivered(nothing, place, '0');
  expect(entered.list_gratis).toMatchObject({ _1: { _11: { qty: '0', pro_id: 1 } } });
  expect(withDelivered(entered, place, '').list_gratis).toEqual({ _1: {} });
  expect(isOpen(goods(1, 10, '10.0'))).toBe(false);
});
