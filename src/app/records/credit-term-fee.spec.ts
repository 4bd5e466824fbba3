/*
 * Checks the due date for the three kinds of term, across a year's end and short months, and the
 * terms that have none.
 */
import { expect, it } from 'vitest';

import { dueDate } from './credit-term-fee';

// 31 January plus a month is "31 February", which is 3 March in 2025; 5 days more make 8 March.
it.each([
  ['30 days', '2025-03-15', '30', '1', '14-04-2025'],
  ['10 days from the first of next month', '2024-12-15', '10', '2', '11-01-2025'],
  ['a month and 10 days', '2024-12-15', '10', '3', '25-01-2025'],
  ['a month and 5 days from a day that the next month lacks', '2025-01-31', '5', '3', '08-03-2025'],
  ['the same in a leap year', '2024-01-31', '5', '3', '07-03-2024'],
  ['no days', '2025-03-15', '0', '1', ''],
  ['another kind of term', '2025-03-15', '30', '', ''],
])('%s from %s', (_, today, term_day, term_day_typeId, due) => {
  // Late in the evening, when the day is over elsewhere.
  const now = new Date(`${today}T23:30:00`);
  expect(dueDate({ term_day, term_day_typeId }, now)).toBe(due);
});
