/*
 * Creates three expenses in turn, saving each before the next so that its time counts as taken.
 */
import { expect, it } from 'vitest';

import { newExpense } from './expense';
import type { Keyed, SavedRecord } from './keyed';

it('no two expenses have the same time: by it the server knows one that comes again', () => {
  const spent = { amount: '1', expenses_group_info: { id: '1', code: '', name: 'Fuel' }, note: '' };
  const saved: Keyed<SavedRecord> = {};
  // The second repeats the first's instant and moves to 09:06:00; the third, half a second later,
  // moves on to 09:06:01.
  for (const millisecond of [0, 0, 500]) {
    const now = new Date(2026, 2, 16, 9, 5, 59, millisecond);
    const expense = newExpense(spent, saved, {}, now);
    saved[`_${expense.id}`] = expense;
  }
  expect(Object.values(saved).map(({ dateTime }) => dateTime)).toEqual([
    '16-03-2026 09:05:59',
    '16-03-2026 09:06:00',
    '16-03-2026 09:06:01',
  ]);
});
