import { describe, expect, it } from 'vitest';
import {
  bytesToSize,
  formatNumberDot,
  format_number_3dgit,
  merchantDecimals,
  moneyText,
} from './money';

describe('moneyText', () => {
  it.each<[number | string | null | undefined, number, string, string]>([
    // value, the merchant's decimals, the text, the text with keepDefault
    [1234567, 2, '1,234,567.00', '1,234,567.00'],
    [1234.5, 2, '1,234.50', '1,234.50'],
    [-1234.5, 2, '-1,234.50', '-1,234.50'],
    [-123, 2, '-123.00', '-123.00'],
    [1.234, 2, '1.234', '1.23'],
    [1.23456, 2, '1.2346', '1.23'],
    [3 * 1.1, 2, '3.30', '3.30'],
    [1234567, 0, '1234567', '1234567'],
    [1234.5, 0, '1,234.5', '1235'],
    [1234.56789, 4, '1,234.5679', '1,234.5679'],
    // Halfway goes away from zero, but 1.005 is stored a little below the half.
    [0.125, 2, '0.125', '0.13'],
    [-2.5, 0, '-2.5', '-3'],
    [1.005, 2, '1.005', '1.00'],
    [-0, 2, '0.00', '0.00'],
    [-0.004, 2, '-0.004', '0.00'],
    [1e-7, 2, '0.00', '0.00'],
    [1e21, 2, '1,000,000,000,000,000,000,000.00', '1,000,000,000,000,000,000,000.00'],
    [-1e21, 0, '-1000000000000000000000', '-1000000000000000000000'],
    ['1234.50', 2, '1,234.50', '1,234.50'],
    ['12abc', 2, '12.00', '12.00'],
    ['1e3', 2, '1,000.00', '1,000.00'],
    ['abc', 2, 'NaN', 'NaN'],
    ['', 2, 'NaN', 'NaN'],
    [null, 2, 'NaN', 'NaN'],
    [undefined, 2, 'NaN', 'NaN'],
  ])('%j with %d decimals', (value, decimals, text, keptText) => {
    expect(moneyText(value, decimals)).toBe(text);
    expect(moneyText(value, decimals, 1)).toBe(keptText);
  });
});

it.each([
  ['3', 3],
  ['0', 0],
  [0, 0],
  ['', 2],
  [null, 2],
  [undefined, 2],
  ['none', 2],
  ['-1', 2],
  ['101', 2],
])('merchantDecimals of %j', (setting, decimals) => {
  expect(merchantDecimals(setting)).toBe(decimals);
});

it('formatNumberDot takes a number without a point for its decimals', () => {
  expect(formatNumberDot('1,234.50')).toEqual({ before_dot: '1,234', after_dot: '50' });
  expect(formatNumberDot('1234')).toEqual({ before_dot: '', after_dot: '1234' });
});

it.each([
  [0, '0 Byte'],
  [0.9, '0 Byte'],
  [1, '1 Bytes'],
  [1023, '1023 Bytes'],
  [1024, '1 KB'],
  [1536, '2 KB'],
  [1024 ** 2 - 1, '1024 KB'],
  [1024 ** 2, '1 MB'],
  [1024 ** 4, '1 TB'],
  [1024 ** 5, '1024 TB'],
])('bytesToSize of %d', (bytes, text) => {
  expect(bytesToSize(bytes)).toBe(text);
});

it('format_number_3dgit groups every run of digits', () => {
  expect([123, 1234567, '-1234 of 123456'].map(format_number_3dgit)).toEqual([
    '123',
    '1,234,567',
    '-1,234 of 123,456',
  ]);
});
