import { expect, it } from 'vitest';
import { mapTile } from './map-tiles.ts';

type Point = [x: number, y: number];

/** The straight pieces of all lines of a tile. */
function pieces(tile: string): [Point, Point][] {
  return [...tile.matchAll(/M([^M"]+)/g)].flatMap(([, line]) => {
    const points = (line as string).split('L').map((point) => point.split(' ').map(Number));
    return points.slice(1).map((end, index) => [points[index], end] as [Point, Point]);
  });
}

it.each([
  [9, 405, 239],
  [13, 6483, 3830],
  [17, 103739, 61293],
])('streets and rivers go on across the border at zoom %i', (zoom, column, row) => {
  const here = pieces(mapTile(zoom, column, row) as string);
  const there = pieces(mapTile(zoom, column + 1, row) as string);
  const crossing = here.filter(
    ([start, end]) =>
      (start[0] - 256) * (end[0] - 256) < 0 && Math.min(start[1], end[1]) > 0 && end[1] < 256,
  );
  expect(crossing).not.toEqual([]);
  for (const ends of crossing) {
    const continued = there.some((other) =>
      ends.every(
        ([x, y], at) =>
          Math.abs((other[at] as Point)[0] - x + 256) < 0.2 &&
          Math.abs((other[at] as Point)[1] - y) < 0.2,
      ),
    );
    expect(continued).toBe(true);
  }
});
