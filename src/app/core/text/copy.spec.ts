import { expect, it } from 'vitest';
import { convertObject } from './copy';

it('copies in depth, as the store would give the value back', () => {
  const source = { z: { list: [1] }, a: null, gone: undefined, ratio: Infinity };
  const copy = convertObject(source);
  expect(JSON.stringify(copy)).toBe('{"z":{"list":[1]},"a":null,"ratio":null}');
  expect('gone' in copy).toBe(false);
  copy.z.list.push(2);
  expect(source.z.list).toEqual([1]);
});

it('gives an absent value for an absent value', () => {
  expect(convertObject<string | undefined>(undefined)).toBeUndefined();
  expect(convertObject(null)).toBeNull();
});
