import { Refusal, type Call } from './call.ts';
import { mapTile } from './map-tiles.ts';
import { PICTURE_HOST } from './pictures-address.ts';

type Place = readonly [latitude: number, longitude: number];

const TILE = 256;
const WIDTH = 480;
const HEIGHT = 300;

/** The way from the caller to an outlet, as text in the Encoded Polyline Algorithm Format. */
export function roadRoute({ fields }: Call) {
  return {
    polyline: encode(
      wayBetween(placeIn(fields.text('origin')), placeIn(fields.text('destination'))),
    ),
  };
}

/** The address of a picture with the way between an outlet and the caller. */
export function staticMap({ fields }: Call) {
  const ends = [fields.text('origin'), fields.text('destination')].map((text) =>
    placeIn(text)
      .map((degrees) => degrees.toFixed(5))
      .join(','),
  );
  return { url: `${PICTURE_HOST}/pictures/ways/${ends.join('/')}.svg` };
}

/** The picture at such an address. */
export function wayPicture(from: string, to: string): string {
  const way = wayBetween(placeIn(from), placeIn(to));
  let zoom = 17;
  while (zoom > 2 && !fits(way.map((place) => project(place, zoom)))) zoom--;
  const points = way.map((place) => project(place, zoom));
  const xs = points.map(([x]) => x);
  const ys = points.map(([, y]) => y);
  const left = (Math.min(...xs) + Math.max(...xs) - WIDTH) / 2;
  const top = (Math.min(...ys) + Math.max(...ys) - HEIGHT) / 2;
  const tiles: string[] = [];
  for (let column = Math.floor(left / TILE); column * TILE < left + WIDTH; column++) {
    for (let row = Math.floor(top / TILE); row * TILE < top + HEIGHT; row++) {
      const tile = column >= 0 && row >= 0 ? (mapTile(zoom, column, row) ?? '') : '';
      tiles.push(tile.replace('<svg', `<svg x="${column * TILE}" y="${row * TILE}"`));
    }
  }
  const line = points.map((point) => point.map((pixels) => pixels.toFixed(1)).join(' ')).join('L');
  const dots = [points[0], points.at(-1)].map(
    ([x, y] = [0, 0], index) =>
      `<circle cx="${x}" cy="${y}" r="9" fill="${index ? '#0f766e' : '#b42318'}" stroke="#fff" stroke-width="3"/>`,
  );
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}" viewBox="${left} ${top} ${WIDTH} ${HEIGHT}">
${tiles.join('')}
<path d="M${line}" fill="none" stroke="#ff0d01" stroke-width="5" stroke-linejoin="round"/>
${dots.join('')}
</svg>`;
}

function fits(points: [number, number][]): boolean {
  const span = (values: number[]) => Math.max(...values) - Math.min(...values);
  return span(points.map(([x]) => x)) < WIDTH - 80 && span(points.map(([, y]) => y)) < HEIGHT - 80;
}

function placeIn(text: string): Place {
  const [latitude = NaN, longitude = NaN] = text.split(',').map((part) => Number(part || NaN));
  if (!Number.isFinite(latitude) || !Number.isFinite(longitude)) {
    throw new Refusal('There is no way without two places.');
  }
  return [latitude, longitude];
}

/** Turns from a street running north into one running east and back, as the way through a town does. */
function wayBetween([fromLat, fromLng]: Place, [toLat, toLng]: Place): Place[] {
  const turns = 4;
  const way: Place[] = [[fromLat, fromLng]];
  for (let turn = 1; turn <= turns; turn++) {
    const latitude = fromLat + ((toLat - fromLat) * turn) / turns;
    const longitude = fromLng + ((toLng - fromLng) * turn) / turns;
    way.push([latitude, way.at(-1)?.[1] ?? fromLng], [latitude, longitude]);
  }
  return way;
}

function encode(way: readonly Place[]): string {
  let before = [0, 0];
  return way
    .map((place) => {
      const now = place.map((degrees) => Math.round(degrees * 1e5));
      const steps = now.map((value, index) => value - (before[index] ?? 0));
      before = now;
      return steps.map(encodeStep).join('');
    })
    .join('');
}

function encodeStep(step: number): string {
  let rest = step < 0 ? ~(step << 1) : step << 1;
  let text = '';
  for (; rest >= 32; rest >>= 5) text += String.fromCharCode((32 | (rest & 31)) + 63);
  return text + String.fromCharCode(rest + 63);
}

function project([latitude, longitude]: Place, zoom: number): [number, number] {
  const size = TILE * 2 ** zoom;
  const sine = Math.sin((latitude * Math.PI) / 180);
  return [
    (longitude / 360 + 0.5) * size,
    (0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)) * size,
  ];
}
