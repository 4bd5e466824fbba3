/*
 * Follows the choice between sale and order through a visit: `saleOrOrder` gives the starting mode
 * from the merchant and the employee, `withSavedChoice` puts a saved visit's choice over it, and
 * `isChoiceOpen` tells whether the user must still choose. The tables run each mode through these
 * functions without state shared between the cases.
 */
import { describe, expect, it } from 'vitest';

import { isChoiceOpen, saleOrOrder, withSavedChoice } from './sale-or-order';
import type { StoredDataSet } from './stored-data-set';

const granted = JSON.stringify({ order: { is_all: '1' } });
const employee = (PMS_isSale: string | undefined, permission = '') => ({ PMS_isSale, permission });
/**
 * With `isPmEm` at '1' the employee's rights count before the merchant's setting, which decides
 * only where the pair of rights names no mode. An unknown right to sell gives "undefined 0", so
 * the merchant's '0' stands and the visit takes orders.
 */
const byRights = (is_auto_place_order: string) => ({ is_auto_place_order, isPmEm: '1' });

describe('a visit begins with', () => {
  it.each<
    [string, StoredDataSet, string, [status: string, text: string, is_sale: 0 | 1, tab: 0 | 1]]
  >([
    [
      'the merchant: orders',
      { merchant_info: { is_auto_place_order: '0' } },
      '4',
      ['0', 'ORDER', 1, 1],
    ],
    [
      'the merchant: sales',
      { merchant_info: { is_auto_place_order: '1' } },
      '4',
      ['1', 'SALE', 1, 1],
    ],
    [
      'the merchant: either',
      { merchant_info: { is_auto_place_order: '2' } },
      '5',
      ['2', 'SALE/ORDER', 1, 1],
    ],
    ['a merchant who does not say it', { merchant_info: {} }, '4', ['2', 'SALE/ORDER', 1, 1]],
    [
      'no right',
      { merchant_info: byRights('2'), employee_info: employee('0') },
      '4',
      ['2', 'SALE/ORDER', 0, 0],
    ],
    [
      'both rights',
      { merchant_info: byRights('0'), employee_info: employee('1', granted) },
      '4',
      ['2', 'SALE/ORDER', 1, 1],
    ],
    [
      'the right to order',
      { merchant_info: byRights('1'), employee_info: employee('0', granted) },
      '4',
      ['0', 'ORDER', 1, 1],
    ],
    [
      'the right to sell',
      { merchant_info: byRights('0'), employee_info: employee('1') },
      '4',
      ['1', 'SALE', 1, 1],
    ],
    [
      'an employee of whom no right to sell is known',
      { merchant_info: byRights('0') },
      '4',
      ['0', 'ORDER', 1, 1],
    ],
    [
      'a van seller',
      { merchant_info: byRights('0'), employee_info: employee('0') },
      '5',
      ['1', 'SALE', 1, 1],
    ],
  ])('%s', (_, data, your_group_id, expected) => {
    const mode = saleOrOrder(data, { your_group_id });
    const { status_sale_order, lbl_order, is_sale, is_has_order_sale } = mode;
    expect([status_sale_order, lbl_order, is_sale, is_has_order_sale]).toEqual(expected);
    // No choice has been made at the start, so the status alone decides: '2' asks, also for an
    // employee without any right.
    expect(isChoiceOpen(mode)).toBe(status_sale_order === '2');
  });

  it('an order, and its tab, while a purchase order is edited', () => {
    const data = { merchant_info: byRights('2'), employee_info: employee('0') };
    // The rights "0 0" would take the tab away, but editing brings it back. The status stays '2';
    // the choice is closed because `is_order_choose` is already '1'.
    const mode = saleOrOrder(data, { your_group_id: '4', is_edit_po: 1 });
    expect(mode).toMatchObject({ lbl_order: 'ORDER', is_has_order_sale: 1 });
    expect(isChoiceOpen(mode)).toBe(false);
  });
});

it.each(['0', '1', '2'])(
  'a corrected visit stays what it was where the merchant says %s by now',
  (by) => {
    const mode = saleOrOrder(
      { merchant_info: { is_auto_place_order: by } },
      { your_group_id: '4' },
    );
    for (const saved of [
      { order_or_sale: 'SALE', is_sale: 1 },
      { order_or_sale: 'ORDER', is_sale: 1 },
      { order_or_sale: 'ORDER', is_sale: 0 },
    ] as const) {
      // Where the labels agree, only `is_sale` is taken over. Otherwise the saved kind is applied
      // as a choice, and the saved `is_sale` then replaces the one that this choice sets: a saved
      // order with 1 keeps 1, although choosing an order gives 0.
      const corrected = withSavedChoice(mode, saved);
      expect(corrected).toMatchObject({ lbl_order: saved.order_or_sale, is_sale: saved.is_sale });
      expect(isChoiceOpen(corrected)).toBe(false);
    }
    // Nobody had chosen yet.
    expect(withSavedChoice(mode, { order_or_sale: 'SALE/ORDER', is_sale: 1 })).toBe(mode);
  },
);
