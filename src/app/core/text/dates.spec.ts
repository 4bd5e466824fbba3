import { describe, expect, it } from 'vitest';
import {
  SecondsTohhmmss,
  funDateByFormat,
  funFormatDate,
  funGenerateQrcode,
  funGetDate,
  funGetDateTime,
  funStrMMM,
  subStringDate,
} from './dates';

describe('the texts of the current time', () => {
  it.each([
    [new Date(2025, 2, 7, 0, 5, 9), '2025-03-07', '07-03-2025 00:05:09', '20250307000509'],
    [new Date(2025, 11, 31, 23, 59, 59), '2025-12-31', '31-12-2025 23:59:59', '20251231235959'],
  ])('%s', (now, date, dateTime, qrcode) => {
    expect(funGetDate(now)).toBe(date);
    expect(funGetDateTime(now)).toBe(dateTime);
    expect(funGenerateQrcode(now)).toBe(qrcode);
  });
});

describe('funDateByFormat', () => {
  // Late and early hours, where a reading in UTC lands on the next or the previous day.
  it.each([
    ['a day', '2025-03-07'],
    ['a local time', '2025-03-07T23:30:00'],
    ['a date', new Date(2025, 2, 7, 0, 30)],
    ['milliseconds', new Date(2025, 2, 7, 23, 30).getTime()],
  ])('gives the local calendar day of %s', (_, date) => {
    expect(funDateByFormat(date, 'YYYY-MM-DD')).toBe('2025-03-07');
    expect(funDateByFormat(date, 'MM-DD-YYYY')).toBe('03-07-2025');
    expect(funDateByFormat(date, 'yyyy/mm/dd')).toBe('07-03-2025');
    expect(funFormatDate(date)).toBe('07-03-2025');
  });

  it.each(['', 'Outlet 5', '07-03-2025', '2025-13-01'])('finds no date in "%s"', (text) => {
    expect(funFormatDate(text)).toBe('NaN-NaN-NaN');
  });
});

describe('subStringDate', () => {
  it('cuts a date-time text into its parts', () => {
    expect(subStringDate('07-03-2025 13:04:05')).toEqual({
      date: '07',
      month: 'Mar',
      month_num: '03',
      year: '2025',
      hour: '01',
      minute: '04',
      second: '05',
      status_hour: 'PM',
    });
  });

  it.each([
    ['07-03-2025 00:10:00', '00', 'AM'],
    ['07-03-2025 09:10:00', '09', 'AM'],
    ['07-03-2025 12:00:00', '12', 'PM'],
    ['07-03-2025 23:59:00', '11', 'PM'],
    ['07-03-2025', '', 'AM'],
  ])('puts the hour of "%s" on the 12-hour dial', (text, hour, status_hour) => {
    expect(subStringDate(text)).toMatchObject({ year: '2025', hour, status_hour });
  });
});

it('funStrMMM knows only two-digit months', () => {
  expect(['01', '09', '12', '13', '00', '1', ''].map(funStrMMM)).toEqual([
    'Jan',
    'Sep',
    'Dec',
    '',
    '',
    '',
    '',
  ]);
});

it.each([
  [0, '00:00:00'],
  [3725, '01:02:05'],
  [75.5, '00:01:15.5'],
  [65.504, '00:01:05.5'],
  [59.999, '00:00:60'],
  [360000, '100:00:00'],
])('SecondsTohhmmss of %d', (seconds, text) => {
  expect(SecondsTohhmmss(seconds)).toBe(text);
});
