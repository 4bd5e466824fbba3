import { COMMUNES, DISTRICTS } from './districts.ts';
import { WATERWAYS } from './waterways.ts';

const SIZE = 256;
const DEEPEST_ZOOM = 22;

/** A place on the world map: 0 to 1 from west to east and from north to south. */
type Point = readonly [x: number, y: number];

/** From the main roads down to the lanes: their width in pixels and the share of blocks they pass. */
const STREETS = [
  { width: 7, passed: 1 },
  { width: 5, passed: 0.94 },
  { width: 3.6, passed: 0.85 },
  { width: 2.4, passed: 0.72 },
  { width: 1.5, passed: 0.6 },
];
/** Blocks get no smaller than this grade: some 75 metres. */
const FINEST_GRADE = 19;

/**
 * One tile of a plain street map as an SVG picture, undefined when the address names no tile. The
 * streets are made up, but always the same in the same place, so that neighbouring tiles fit and
 * zooming in keeps the streets and adds smaller ones. The rivers are where they really are.
 */
export function mapTile(zoom: number, column: number, row: number): string | undefined {
  const tiles = 2 ** zoom;
  if (zoom > DEEPEST_ZOOM || column >= tiles || row >= tiles) return undefined;
  const onTile = ([x, y]: Point): string =>
    `${((x * tiles - column) * SIZE).toFixed(1)} ${((y * tiles - row) * SIZE).toFixed(1)}`;
  const path = (points: readonly Point[]) => `M${points.map(onTile).join('L')}`;

  const streets = STREETS.map(({ width, passed }, index) => {
    const lines = streetsOn({ zoom, column, row }, zoom - 2 + index, index === 0, passed);
    return `<path d="${lines.map(path).join('')}" stroke-width="${width}"/>`;
  });
  const rivers = WATERWAYS.map(({ course, width }) => {
    const pixels = Math.max(1.5, (width / 360) * tiles * SIZE);
    const points = smooth(course.map(([latitude, longitude]) => project(latitude, longitude)));
    return `<path d="${path(points)}" stroke-width="${pixels.toFixed(1)}"/>`;
  });
  const labels = labelsAt(zoom)
    .map(({ name, at }) => ({ name, place: onTile(at).split(' ').map(Number) }))
    .filter(({ place }) => place.every((offset) => offset > -SIZE && offset < 2 * SIZE))
    .map(({ name, place: [x, y] }) => `<text x="${x}" y="${y}">${name}</text>`);

  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}" viewBox="0 0 ${SIZE} ${SIZE}">
<rect width="${SIZE}" height="${SIZE}" fill="#efece5"/>
<g fill="none" stroke-linecap="round" stroke-linejoin="round">
<g stroke="#fff">${streets.reverse().join('')}</g>
<g stroke="#bfd8e6">${rivers.join('')}</g>
</g>
<g font-family="sans-serif" font-size="11" text-anchor="middle" fill="#8b8f96" stroke="#efece5" stroke-width="3" paint-order="stroke">${labels.join('')}</g>
</svg>`;
}

function project(latitude: number, longitude: number): Point {
  const sine = Math.sin((latitude * Math.PI) / 180);
  return [longitude / 360 + 0.5, 0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)];
}

interface Tile {
  zoom: number;
  column: number;
  row: number;
}

/**
 * The streets of one grade that may touch the tile, as pieces from crossing to crossing. Grade 3
 * has 2³ blocks around the world, and every second of its lines is a street of a wider grade.
 */
function streetsOn(tile: Tile, grade: number, widest: boolean, passed: number): Point[][] {
  if (grade < 0 || grade > FINEST_GRADE) return [];
  const [x, y] = unbent([(tile.column + 0.5) / 2 ** tile.zoom, (tile.row + 0.5) / 2 ** tile.zoom]);
  const columns = linesAround(x, tile.zoom, grade, 0);
  const rows = linesAround(y, tile.zoom, grade, 1);
  const along = (streets: Line[], crossings: Line[], piece: (street: Line, end: Line) => Point) =>
    streets
      .filter((street) => widest || street.number % 2 !== 0)
      .flatMap((street) =>
        crossings
          .slice(1)
          .map((end, index) => [crossings[index] as Line, end] as const)
          .filter(([start]) => chance(street.number, start.number, grade) < passed)
          .map(([start, end]) => bentPiece(piece(street, start), piece(street, end))),
      );
  return [
    ...along(columns, rows, (street, end) => [street.place, end.place]),
    ...along(rows, columns, (street, end) => [end.place, street.place]),
  ];
}

interface Line {
  number: number;
  place: number;
  /** Where the following line runs. */
  next: number;
}

/** The lines of a grade that lie within a tile's width of the tile around `centre`. */
function linesAround(centre: number, zoom: number, grade: number, axis: number): Line[] {
  const reach = 1.1 / 2 ** zoom;
  const lines = [lineBefore(centre - reach, grade, axis)];
  for (let last = lines[0] as Line; last.place < centre + reach && last.next < 1;) {
    last = lineBefore(last.next, grade, axis);
    lines.push(last);
  }
  return lines;
}

/**
 * The last line at or before a place. The world is halved as often as the grade says, never quite
 * in the middle, so that blocks differ in size and finer grades only add lines.
 */
function lineBefore(place: number, grade: number, axis: number): Line {
  const line = { number: 0, place: 0, next: 1 };
  for (let level = 1; level <= grade; level++) {
    const share = 0.36 + 0.28 * chance(line.number, level, axis);
    const middle = line.place + (line.next - line.place) * share;
    line.number *= 2;
    if (place < middle) {
      line.next = middle;
    } else {
      line.number++;
      line.place = middle;
    }
  }
  return line;
}

function bentPiece(start: Point, end: Point): Point[] {
  return [0, 0.25, 0.5, 0.75, 1].map((share) =>
    bent([start[0] + (end[0] - start[0]) * share, start[1] + (end[1] - start[1]) * share]),
  );
}

/** Lets straight streets swing gently, at the scale of a country, a town and a quarter. */
function bent([x, y]: Point): Point {
  const sway = (along: number, beside: number) =>
    [7, 11, 14].reduce((sum, scale) => {
      const length = 2 ** -scale;
      return sum + length * 0.07 * Math.sin((along * 2.1 + beside * 0.7) / length);
    }, 0);
  return [x + sway(y, x), y + sway(x, -y)];
}

/** The place that `bent` moves to this one. */
function unbent(place: Point): Point {
  let source = place;
  for (let round = 0; round < 12; round++) {
    const [x, y] = bent(source);
    source = [source[0] + place[0] - x, source[1] + place[1] - y];
  }
  return source;
}

/** A number from 0 to 1 that is always the same for the same three numbers. */
function chance(first: number, second: number, third: number): number {
  let mixed =
    Math.imul(first ^ 0x9e3779b9, 0x85ebca6b) ^ Math.imul(second + third * 977, 0xc2b2ae35);
  mixed = Math.imul(mixed ^ (mixed >>> 15), 0x27d4eb2f);
  return ((mixed ^ (mixed >>> 13)) >>> 0) / 4294967296;
}

/** Rounds the corners of a line by cutting them off three times. */
function smooth(points: readonly Point[], times = 3): readonly Point[] {
  if (times === 0) return points;
  const between = (start: Point, end: Point, share: number): Point => [
    start[0] + (end[0] - start[0]) * share,
    start[1] + (end[1] - start[1]) * share,
  ];
  const cut = points.flatMap((point, index) => {
    const next = points[index + 1];
    return next ? [between(point, next, 0.25), between(point, next, 0.75)] : [];
  });
  return smooth([points[0] as Point, ...cut, points.at(-1) as Point], times - 1);
}

/** Districts from afar, their communes from nearer. */
function labelsAt(zoom: number): { name: string; at: Point }[] {
  if (zoom < 12 || zoom > 16) return [];
  if (zoom >= 14) {
    return COMMUNES.map(({ name, latitude, longitude }) => ({
      name,
      at: project(latitude, longitude),
    }));
  }
  return DISTRICTS.map(({ id, name }) => {
    const communes = COMMUNES.filter((commune) => commune.id_district === id);
    const middle = (of: 'latitude' | 'longitude') =>
      communes.reduce((sum, commune) => sum + commune[of], 0) / communes.length;
    return { name, at: project(middle('latitude'), middle('longitude')) };
  });
}
