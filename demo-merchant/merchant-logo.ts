import { crc32, deflateSync } from 'node:zlib';

const SIZE = 256;
const FINE = 3;

type Colour = readonly [red: number, green: number, blue: number];
const PAPER: Colour = [255, 255, 255];
const DAWN: Colour = [244, 162, 58];
const SKY: Colour = [252, 232, 200];
const RIVER: Colour = [24, 93, 130];

let picture: Buffer | undefined;

/** The merchant's logo, a sunrise over the river, as a PNG picture for screens and receipts. */
export function merchantLogo(): Buffer {
  return (picture ??= draw());
}

/** The colour at a place of the logo, both coordinates from -1 to 1. */
function colourAt(x: number, y: number): Colour {
  if (Math.hypot(x, y) > 0.96) return PAPER;
  if (Math.hypot(x, y) > 0.88) return RIVER;
  const depth = y - 0.16;
  if (depth > 0) {
    const wave = (depth + 0.05 * Math.sin(x * 9 + (depth > 0.3 ? 2 : 0))) % 0.24;
    return wave > 0.17 ? SKY : RIVER;
  }
  const sun = Math.hypot(x, depth);
  if (sun < 0.36) return DAWN;
  const ray = Math.abs(((Math.atan2(depth, x) * 9) / Math.PI) % 1);
  return sun > 0.44 && sun < 0.62 && Math.abs(ray - 0.5) < 0.2 ? DAWN : SKY;
}

function draw(): Buffer {
  const rows = Buffer.alloc(SIZE * (1 + SIZE * 3));
  for (let row = 0; row < SIZE; row++) {
    for (let column = 0; column < SIZE; column++) {
      const sum = [0, 0, 0];
      for (let part = 0; part < FINE * FINE; part++) {
        const x = column + ((part % FINE) + 0.5) / FINE;
        const y = row + (Math.floor(part / FINE) + 0.5) / FINE;
        colourAt((x * 2) / SIZE - 1, (y * 2) / SIZE - 1).forEach((value, channel) => {
          sum[channel] = (sum[channel] ?? 0) + value;
        });
      }
      const at = row * (1 + SIZE * 3) + 1 + column * 3;
      sum.forEach((value, channel) => (rows[at + channel] = value / FINE ** 2));
    }
  }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(SIZE, 0);
  header.writeUInt32BE(SIZE, 4);
  header.set([8, 2], 8);
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

function chunk(type: string, content: Buffer): Buffer {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), content]);
  const frame = Buffer.alloc(body.length + 8);
  frame.writeUInt32BE(content.length, 0);
  frame.set(body, 4);
  frame.writeUInt32BE(crc32(body), body.length + 4);
  return frame;
}
