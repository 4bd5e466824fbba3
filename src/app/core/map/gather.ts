/** A place on the map of the world, which is 256 units wide and high. */
export interface WorldPlace {
  x: number;
  y: number;
}

/** Neighbours share a group when they lie in the same square of this many pixels. */
const SQUARE = 72;

/**
 * What a map has to draw of its places: those in the squares from `min` to `max`, each alone or, when there
 * are more than `most`, with its neighbours. A group stays as it is while the map moves without zooming.
 * @param scale pixels for one unit
 */
export function gather<T extends WorldPlace>(
  places: readonly T[],
  [min, max]: readonly [WorldPlace, WorldPlace],
  scale: number,
  most: number,
): T[][] {
  const square = (units: number) => Math.floor((units * scale) / SQUARE);
  const [left, top, right, bottom] = [min.x, min.y, max.x, max.y].map(square) as [
    number,
    number,
    number,
    number,
  ];
  const groups = new Map<string, T[]>();
  let count = 0;
  for (const place of places) {
    const x = square(place.x);
    const y = square(place.y);
    if (x < left || x > right || y < top || y > bottom) continue;
    count++;
    const key = `${x} ${y}`;
    const group = groups.get(key);
    if (group) group.push(place);
    else groups.set(key, [place]);
  }
  const gathered = [...groups.values()];
  return count > most ? gathered : gathered.flatMap((group) => group.map((place) => [place]));
}
