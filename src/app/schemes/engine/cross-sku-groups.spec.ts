import { expect, it } from 'vitest';

import type { OrderLine } from '../../records/visit-order';
import { groupLines, placesIn } from './cross-sku-groups';

it.each<[string, Record<string, string>, string, string[], string[]]>([
  // sets with their products; ordered products; exclusive sets; contested sets
  ['one ordered product makes no set', { A: 'abc' }, 'ax', [], []],
  ['sets that share nothing', { A: 'ab', B: 'cd' }, 'dcba', ['A', 'B'], []],
  ['a shared product that is not ordered', { A: 'abx', B: 'cdx' }, 'abcd', ['A', 'B'], []],
  ['a shared product', { A: 'ab', B: 'bc', C: 'de' }, 'abcde', ['C'], ['A', 'B']],
  ['a set that shares with one that is too small', { A: 'ab', B: 'bx' }, 'ab', ['A'], []],
  [
    'two separate contests',
    { A: 'ab', B: 'bc', C: 'de', D: 'ef' },
    'abcdef',
    [],
    ['A', 'B', 'C', 'D'],
  ],
  // c is met first, in a set that does not count: B comes before A.
  ['the order in which products are met', { X: 'cx', A: 'ab', B: 'cd' }, 'abcd', ['B', 'A'], []],
  [
    'the order in which shared products are met',
    { A: 'abf', B: 'cd', C: 'de', D: 'fg' },
    'abcdefg',
    [],
    ['A', 'D', 'B', 'C'],
  ],
])('%s', (_, sets, ordered, exclusive, contested) => {
  const placesOf = placesIn(sets, () =>
    Object.entries(sets).flatMap(([set, products]) =>
      [...products].map((id) => [id, set] as const),
    ),
  );
  const lines = [...ordered].map((id, index) => ({ id, qty: index + 1 }) as OrderLine);
  const groups = groupLines(lines, placesOf);
  expect(groups.exclusive.map(({ id }) => id)).toEqual(exclusive);
  expect(groups.contested.map(({ id }) => id)).toEqual(contested);
  for (const { id, total_qty } of [...groups.exclusive, ...groups.contested]) {
    const quantities = [...sets[id]].map((product) => ordered.indexOf(product) + 1);
    expect(total_qty).toBe(quantities.reduce((total, quantity) => total + quantity, 0));
  }
});
