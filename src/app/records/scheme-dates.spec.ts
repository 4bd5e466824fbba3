/*
 * Checks that a scheme counts from the first moment of its first day to the last of its last, and
 * what happens without usable dates.
 */
import { expect, it } from 'vitest';

import { datesIncludeToday } from './scheme-dates';

it.each<[string, string | undefined, string | undefined, boolean]>([
  ['2023-12-31T23:59:59', '01-01-2024', '31-01-2024', false],
  ['2024-01-01T00:00:00', '01-01-2024', '31-01-2024', true],
  ['2024-01-31T23:59:59', '01-01-2024', '31-01-2024', true],
  ['2024-02-01T00:00:00', '01-01-2024', '31-01-2024', false],
  ['2024-03-05T12:00:00', '05-03-2024', '05-03-2024', true],
  // The day counts before the month: neither text order nor month first tells these apart.
  ['2024-02-10T12:00:00', '05-01-2024', '01-03-2024', true],
  ['2024-12-31T12:00:00', '15-11-2023', '01-02-2024', false],
  ['2030-01-01T00:00:00', '01-01-2024', '', true],
  ['2030-01-01T00:00:00', undefined, '31-01-2024', true],
  ['2024-01-15T00:00:00', '01-01-2024', 'soon', false],
])('%s in %s to %s: %s', (now, date_start, date_end, isIncluded) => {
  // A time without a zone is read as local, like the calendar day it is compared by. 10 February
  // becomes 20240210, between 20240105 and 20240301; 'soon' becomes NaN, which no day can reach.
  expect(datesIncludeToday({ date_start, date_end }, new Date(now))).toBe(isIncluded);
});
