import { expect, it } from 'vitest';
import { CountryTable, merchantCentre } from './country-table';

it('has one row for each code, with a point on the globe', () => {
  const rows = Object.entries(CountryTable);
  expect(rows).toHaveLength(243);
  for (const [key, row] of rows) {
    expect(key).toBe('_' + row?.country);
    expect(Math.abs(row?.latitude ?? NaN), key).toBeLessThanOrEqual(90);
    expect(Math.abs(row?.longitude ?? NaN), key).toBeLessThanOrEqual(180);
  }
});

it.each([
  ['TH', 15.870032, 100.992541],
  ['US', 37.09024, -95.712891],
  ['', 12.565679, 104.990963],
  [undefined, 12.565679, 104.990963],
  ['th', 12.565679, 104.990963],
  ['ZZ', 12.565679, 104.990963],
])('merchantCentre of %j', (code, lat, lng) => {
  expect(merchantCentre(code)).toEqual({ lat, lng });
});
