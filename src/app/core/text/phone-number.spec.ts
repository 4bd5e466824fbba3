import { expect, it } from 'vitest';
import { funFormatPhone } from './phone-number';

it.each([
  ['012 345 678', '012 345 678'],
  ['012-345-6789', '012 345 678'],
  ['+855 12 345 678', '855 123 456'],
  ['(012)\t34_5678', '012 34_ 567'],
  ['01234567', ''],
  ['', ''],
  [undefined, ''],
])('funFormatPhone of %j', (text, shown) => {
  expect(funFormatPhone(text)).toBe(shown);
});
