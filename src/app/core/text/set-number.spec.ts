import { expect, it } from 'vitest';

import { setNumber } from './set-number';

it.each([
  ['', '005', '5'],
  ['', '..5', '0.5'],
  ['0', '.05', '0.05'],
  ['', '3.5.', '3.5'],
  // A price that the app has put there itself.
  [12, '.', '12.'],
  [2.5, '5', '2.55'],
  ['12', 'C7', '7'],
])('%j and the keys %s give %s', (text, keys, result) => {
  expect([...keys].reduce((typed: string | number, key) => setNumber(key, typed), text)).toBe(
    result,
  );
});

it('takes the last sign away as long as there is one', () => {
  expect(setNumber('delete', '12.')).toBe('12');
  expect(setNumber('delete', '')).toBe('');
});
