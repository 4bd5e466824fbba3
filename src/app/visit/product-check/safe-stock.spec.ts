/*
 * Checks when an answer of the server becomes a safe stock level and when it is dropped. A count
 * starts the question, then `meanwhile` changes the state or the answer before the reply is
 * handled, and the levels are compared at the end.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';

import { ServerClient, type ServerReply } from '../../core/server/server-client';
import { AppState, resetAppState } from '../../core/state/app-state';
import type { StockCheckLine } from '../../records/visit';
import { SafeStock } from './safe-stock';

it.each<[string, () => void, object]>([
  ['comes while the visit goes on', () => {}, { _12: { qty: '9', qty_: '15' } }],
  ['comes in the next visit', () => resetAppState('safeStockLevel'), {}],
  ['is none', () => (answer = { success: false, qty: '9' }), {}],
  ['comes after its count was taken out', () => count(''), {}],
])('an answer that %s', async (_, meanwhile, levels) => {
  answer = { success: 1, qty: '9', qty_: '15' };
  resetAppState();
  // Reads `answer` a step later than the call, so a case can still replace it after the question
  // went out.
  const ask = vi.fn(() => Promise.resolve().then(() => answer));
  TestBed.configureTestingModule({ providers: [{ provide: ServerClient, useValue: { ask } }] });
  count('5.50');
  expect(ask).toHaveBeenCalledExactlyOnceWith({
    event_post: 'api_get_safe_stock_level',
    fields: { outlet_id: '5', sku_id: '12', qty: 5.5 },
  });

  meanwhile();
  // A timer runs after the pending promise steps, so the reply has been dealt with by then.
  await new Promise((resolve) => setTimeout(resolve));
  expect(AppState.safeStockLevel).toEqual(levels);
});

/**
 * May stand below the table: the callbacks that use it run only after the module has loaded.
 */
let answer: ServerReply;

function count(qty: string): void {
  AppState.stock_list['pro_12'] = qty ? ({ id: '12', qty } as StockCheckLine) : {};
  TestBed.inject(SafeStock).counted('5', '12', qty);
}
