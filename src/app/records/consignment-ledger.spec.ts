/*
 * Runs the ledger of settled consignment goods through saving, correcting and deleting visits, and
 * checks the stock that remains. Each step takes the ledger the previous one returned, and earlier
 * ledgers are read again to prove that they were not changed.
 */
import { expect, it } from 'vitest';

import {
  consignmentBalance,
  settledByOthers,
  stockAfterSettlement,
  withSettlement,
  withoutSettlement,
} from './consignment-ledger';
import type { Keyed } from './keyed';
import type { ConsignmentSaleLine } from './visit';
import type { ConsignedStock } from './visit-lookups';

/**
 * Without a quantity there are no lines at all, which makes a visit that settles nothing.
 */
const lines = (qty?: string): Keyed<ConsignmentSaleLine> =>
  qty ? { _5: { id: '5', qty } as ConsignmentSaleLine } : {};
const visit = (taskCheckID: number, sold?: string, returned?: string) => ({
  id_outlet: '7',
  taskCheckID,
  sale_consignment: lines(sold),
  return_consignment: lines(returned),
});

// Visit 1 settles 2.1 + 0.9 = 3 and visit 2 another 4, so 7 in all, or 3 when visit 2 is the one
// being corrected. Saving visit 1 again replaces its 3 by 1 and does not add to it.
it('what other visits have settled is no longer there for this one', () => {
  const first = withSettlement(undefined, visit(1, '2.1', '0.9'));
  const both = withSettlement(first, visit(2, '4'));
  expect(settledByOthers(both, '7', '')).toEqual({ _5: 7 });
  expect(settledByOthers(both, '7', '2')).toEqual({ _5: 3 });
  expect(settledByOthers(both, '8', '')).toEqual({});

  const corrected = withSettlement(both, visit(1, undefined, '1'));
  expect(settledByOthers(corrected, '7', 2)).toEqual({ _5: 1 });
  expect(settledByOthers(withSettlement(corrected, visit(1)), '7', 2)).toEqual({});
  expect(settledByOthers(withoutSettlement(both, visit(2)), '7', '')).toEqual({ _5: 3 });
  expect(withoutSettlement(undefined, visit(2))).toEqual({});
  // A step that cannot be stored is taken back: it must find the earlier ledger as it was.
  expect(settledByOthers(first, '7', '')).toEqual({ _5: 3 });
});

// Plain subtraction gives 0.19999999999999998, and a keyed 0.2 would then exceed what is left.
it('exactly what is left can be keyed', () => {
  expect(consignmentBalance('0.3', '0.1', undefined)).toBe(0.2);
  expect(consignmentBalance(2, 3, '1')).toBe(-2);
});

// Sales are taken off before returns: 2 - 3 is -1, and the return of 1 then finds nothing to
// lower.
it.each([
  ['10', '3', '2', 5],
  [0, '3', undefined, 0],
  // The return no longer counts: there is nothing left that it could lower.
  ['2', '3', '1', -1],
])('of %s consigned, %s sold and %s returned leave %s', (qty, sold, returned, left) => {
  const product = { id: '5', qty };
  const stock = { list_items: { _5: product } } as unknown as ConsignedStock;
  expect(stockAfterSettlement(stock, visit(1, sold, returned)).list_items['_5']?.qty).toBe(left);
  expect(product.qty).toBe(qty);
});
