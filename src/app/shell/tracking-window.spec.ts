import { expect, it } from 'vitest';

import { isTracked } from './tracking-window';

const weekdays = { _1: '1', _2: '0', _3: true, _4: 1, _5: 'x', _6: '', _7: 0 };
const setting = JSON.stringify({ start: '8:00:00', end: '17:30:00', weekday: weekdays });

it.each([
  ['in the hours on a Monday', '2026-03-16T09:05', true],
  ['in the first minute', '2026-03-16T08:00:59', true],
  ['in the last minute', '2026-03-16T17:30:59', true],
  ['a minute before', '2026-03-16T07:59', false],
  ['a minute after', '2026-03-16T17:31', false],
  ['on a day marked with the text 0', '2026-03-17T12:00', true],
  ['on a Saturday marked with an empty text', '2026-03-21T12:00', false],
  ['on a Sunday marked with the number 0', '2026-03-22T12:00', false],
])('%s (%s): %s', (_, time, expected) => {
  expect(isTracked(setting, new Date(time))).toBe(expected);
});

it.each([undefined, '', 'daily', 'null', '{}', '{"start":"08:00:00","end":"17:00:00"}'])(
  'a setting without hours leaves no trail: %s',
  (broken) => {
    expect(isTracked(broken, new Date('2026-03-16T09:05'))).toBe(false);
  },
);
