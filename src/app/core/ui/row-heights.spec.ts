import { describe, expect, it } from 'vitest';

import { RowHeights } from './row-heights';

const keys = (from: number, to: number) => Array.from({ length: to - from }, (_, i) => from + i);

/** A list of 5,000 rows of which the first were measured. */
function listWith(...measured: number[]): RowHeights {
  const heights = new RowHeights();
  heights.setRows(keys(0, 5000));
  heights.measure(0, measured);
  return heights;
}

describe('RowHeights', () => {
  it('takes rows that were never in the page for as high as the first ones', () => {
    const heights = listWith(60, 140);
    expect(heights.topOf(2)).toBe(200);
    expect(heights.topOf(5000)).toBe(500_000);
    expect([-10, 0, 59, 60, 199, 200, 1e9].map((top) => heights.at(top))).toEqual([
      0, 0, 0, 1, 1, 2, 4999,
    ]);
  });

  it.each([
    { rowHeight: 24, top: 60_000 },
    { rowHeight: 110, top: 0 },
    { rowHeight: 110, top: 300_000 },
    { rowHeight: 110, top: 5000 * 110 - 620 },
    { rowHeight: 700, top: 70_350 },
  ])('keeps at most 40 rows around the part that is seen: %j', ({ rowHeight, top }) => {
    const heights = listWith(rowHeight);
    let range = { first: 0, end: 9 };
    for (let step = 0; step < 10; step++) range = heights.around(top, top + 620, range);
    const { first, end } = range;
    expect(end - first).toBeLessThanOrEqual(40);
    expect(heights.topOf(first)).toBeLessThanOrEqual(top);
    expect(heights.topOf(end)).toBeGreaterThanOrEqual(top + 620);
  });

  it('makes few rows ready at a time, and those that are seen at once', () => {
    const heights = listWith(100);
    const steps = [{ first: 0, end: 9 }];
    for (const top of [0, 400, 400, 90_000]) {
      steps.push(heights.around(top, top + 600, steps.at(-1)!));
    }
    expect(steps.slice(1)).toEqual([
      { first: 0, end: 13 },
      { first: 0, end: 17 },
      { first: 0, end: 21 },
      { first: 896, end: 911 },
    ]);
  });

  it('has no rows to keep when the list is empty', () => {
    const heights = listWith(100);
    heights.setRows([]);
    expect(heights.around(300, 900, { first: 3, end: 30 })).toEqual({ first: 0, end: 0 });
  });

  it('finds the place again when other rows come', () => {
    const seen = 100 * 80 + 30;
    const cases: [name: string, rows: number[], place: number][] = [
      ['the same rows', keys(0, 5000), seen],
      ['three new ones above', [-3, -2, -1, ...keys(0, 5000)], seen + 3 * 80],
      ['the row at the top has gone', keys(0, 5000).filter((key) => key !== 100), seen - 80],
      ['nothing near is left', keys(3000, 5000), seen],
    ];
    for (const [name, rows, place] of cases) {
      expect(listWith(80).setRows(rows, seen), name).toBe(place);
    }
  });

  it('leaves a list at its start when rows come in above', () => {
    expect(listWith(80).setRows([-1, ...keys(0, 5000)], -64)).toBe(-64);
  });
});
