import { describe, expect, it } from 'vitest';

import { gather } from './gather';

/** A grid of places, one for each unit. */
const places = Array.from({ length: 400 }, (_, i) => ({ x: i % 20, y: Math.floor(i / 20) }));
const world = [
  { x: 0, y: 0 },
  { x: 256, y: 256 },
] as const;

describe('gather', () => {
  it('leaves out what is far from view and keeps a few places single', () => {
    const view = [
      { x: 0, y: 0 },
      { x: 4, y: 4 },
    ] as const;
    const groups = gather(places, view, 72, 100);
    expect(groups).toHaveLength(25);
    expect(groups.every((group) => group.length === 1)).toBe(true);
  });

  it('gathers neighbours when there are too many, and loses none', () => {
    const groups = gather(places, world, 36, 100);
    expect(groups).toHaveLength(100);
    expect(new Set(groups.flat()).size).toBe(400);
  });

  it('keeps the groups whole while the map moves', () => {
    const groupAt = (left: number) =>
      gather(places, [{ x: left, y: 0 }, world[1]], 7.2, 10).find((group) =>
        group.includes(places[19]!),
      );
    expect(groupAt(11)).toEqual(groupAt(0));
    expect(groupAt(11)).toHaveLength(100);
  });
});
