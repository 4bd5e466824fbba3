/*
 * Feeds small visits into reviewTable and compares the resulting cells, with lists given both as
 * arrays and as keyed objects, and once with the inner list absent.
 */
import { expect, it } from 'vitest';

import type { ReviewedVisit } from '../records/outlet-to-review';
import type { ReviewKindKey } from '../records/work-review';
import { reviewTable } from './review-table';

it.each<[ReviewKindKey, ReviewedVisit, unknown[]]>([
  [
    'stock',
    {
      list_stock: {
        _1: { name: 'Beer', code: 'B', stock: '0', unit: 'Case', stock_status_name: 'oos' },
      },
    },
    [
      ['Beer', 'B'],
      ['0', 'Case', 'oos'],
    ],
  ],
  [
    'posm',
    { list_brands: [{ name: 'Rom', code: 'R', list: { _1: { code: 'S1' }, _2: { code: 'S2' } } }] },
    [['Rom', 'R'], ['S1,S2,']],
  ],
  ['posm', { list_brands: [{ name: 'Rom', code: 'R' }] }, [['Rom', 'R'], ['']]],
  [
    'r_and_o',
    {
      list_redemption: [{ name: 'Beer', code: 'B', list: [{ code: 'X', name: 'Broken', qty: 3 }] }],
    },
    [
      ['Beer', 'B'],
      ['X', 'Broken'],
      [3, undefined],
    ],
  ],
])('the slide %s shows what the visit recorded', (kind, visit, cells) => {
  // Cells are flattened across rows and reduced to their values in the order of writing: value,
  // note, warning. A missing description thus appears as undefined, and head and isPart are not
  // compared.
  const shown = reviewTable(visit, kind).rows.flatMap((row) => row.cells.map(Object.values));
  expect(shown).toEqual(cells);
});
