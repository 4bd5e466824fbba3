import { expect, it } from 'vitest';

import { foundMaterials } from './material-rows';

const rows = ['ROM Poster', 'Rom-Banner', 'CUP'].map((code) => ({
  id: code,
  code,
  description: 'Paper, Poster',
}));

it.each([
  ['', 3],
  ['  ', 3],
  ['rom', 2],
  ['m p', 1],
  [' rom', 0],
  ['paper', 0],
])('finds the text "%s" in the codes of %i materials', (text, found) => {
  expect(foundMaterials(rows, text)).toHaveLength(found);
});
