import { expect, it } from 'vitest';
import { createFileName, freeId, funGenerateId } from './ids';

const now = new Date(1741305909123);

it('makes ids and file names of the time in milliseconds', () => {
  expect(funGenerateId(now)).toBe(1741305909123);
  expect(createFileName(now)).toBe('1741305909123.jpg');
});

it('gives the records of one millisecond different ids', () => {
  const records = new Set<number>();
  for (let i = 0; i < 3; i++) records.add(freeId((id) => records.has(id), now));
  expect([...records]).toEqual([1741305909123, 1741305909124, 1741305909125]);
});
