import { expect, it } from 'vitest';

import type { BrandMaterials } from '../../records/visit-lookups';
import { materialRows, materialSearch } from './material-rows';

const material = Object.fromEntries(
  // The server sends a code that is missing as null, and one of digits as a number.
  ['ROM Poster', 'Rom-Banner', 'CUP', null, 42].map((material_key_code, id) => [
    `material_${id}`,
    { audit_material_id: String(id), material_key_code, material_type: 'Paper' },
  ]),
);
const rows = materialRows({ count_row: 5, material } as unknown as BrandMaterials, () => undefined);

it.each([
  ['', 5],
  ['  ', 5],
  ['rom', 2],
  ['m p', 1],
  [' rom', 0],
  ['paper', 0],
  ['4', 1],
])('finds the text "%s" in the codes of %i materials', (text, found) => {
  expect(rows.filter(materialSearch.finds(text))).toHaveLength(found);
});
