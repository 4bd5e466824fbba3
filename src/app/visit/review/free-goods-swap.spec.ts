/*
 * Checks how a free item is exchanged for another in a visit record, and how equal items of a set
 * are joined for saving. One record serves both tests: the first swaps an item and swaps it back,
 * the second swaps two items into the same one and joins them.
 */
import { expect, it } from 'vitest';

import type { VisitRecord } from '../../records/visit';
import { freeItemAt, joinedFreeItems, withSwap } from './free-goods-swap';

const item = (id: number, name: string, qty: string) => ({ id, code: `C${id}`, name, qty });
const cap = { id: 3, code: 'C3', name: 'Cap' };
const mug = { ...item(1, 'Mug', '2'), list_attach_item_change: { _3: cap } };
const list = { _1: mug, _3: item(3, 'Cap', '1') };
const record = {
  order: { pro_7: { id: 7, list_gratis: list, list_gratis_before_cross: list } },
  gratis_item: { _7: { item: { id: 5, list } } },
  gratis_item_cross_sku: { _m4: { id: 4, list_gratis: { id: 6, list } } },
} as unknown as VisitRecord;
const money = (qty: unknown) => `${qty}.00`;

it('another free item takes the place of one, in the order line as well, and can be given back', () => {
  // The line is a key of the order. Its id 7 leads to the free items under _7, so both places have
  // to change together.
  const place = { line: 'pro_7', item: '_1' };
  const changed = withSwap(record, place, cap, money);
  const swapped = {
    ...cap,
    qty: '2',
    qty_format: '2.00',
    list_attach_item_change: { _1: { id: 1, code: 'C1', name: 'Mug' } },
  };
  const lists = { _1: swapped, _3: list._3 };
  expect(changed).toEqual({
    ...record,
    order: { pro_7: { id: 7, list_gratis: lists, list_gratis_before_cross: lists } },
    gratis_item: { _7: { item: { id: 5, list: lists } } },
  });
  // Only the tapped one goes back: the outlet gets two mugs and one cap again.
  const back = withSwap(changed, place, { id: 1, code: 'C1', name: 'Mug' }, money);
  // Swapping back drops the mug from its own alternatives and enters the cap there again, so only
  // qty_format is new.
  expect(freeItemAt(back, place)).toEqual({ ...mug, qty_format: '2.00' });
  expect(freeItemAt(back, { ...place, item: '_3' })).toEqual(list._3);
});

it('free items of a set that have become the same are saved as one', () => {
  const { gratis_item_cross_sku: sets } = withSwap(record, { line: '_m4', item: '_1' }, cap, money);
  // A swap keeps the key: _1 now holds a cap too. Joining goes by id, so 2 and 1 become 3 under
  // _3.
  expect(Object.values(sets['_m4']!.list_gratis.list!)).toHaveLength(2);
  expect(joinedFreeItems(sets, money)['_m4']!.list_gratis.list).toEqual({
    _3: expect.objectContaining({ ...cap, qty: 3, qty_format: '3.00' }),
  });
});
