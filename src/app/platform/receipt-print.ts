import type { BluetoothSerial } from './bluetooth-serial';

/** Receipt printers hold only a little at a time, so a picture goes to them in strips. */
export const stripHeight = 24;
/** The bytes of a strip with its head on the widest printers, which have 832 dots in a row. */
const longestStrip = 8 + 3 * 832;
/** A printer that has not answered by then never does. */
const answerMillis = 2000;

export interface ReceiptPicture {
  width: number;
  height: number;
  /** At most a strip of rows: red, green, blue and opacity of each dot. All at once would fill a phone's memory. */
  rows(top: number, count: number): Uint8ClampedArray;
}

/**
 * Prints a picture on the connected printer, and fails when that has no paper left. The alignment is the
 * printers' own code: 0 left, 1 centre, 2 right.
 */
export async function printReceipt(
  line: Pick<BluetoothSerial, 'list' | 'write' | 'ask'>,
  address: string,
  picture: ReceiptPicture,
  alignment: number,
): Promise<void> {
  const printer = (await line.list()).find(({ id }) => id === address);
  // These mobile printers know no rows of dots, only columns. Some devices have no name.
  const inColumns = !!printer?.name?.startsWith('DPP');
  await line.write(new Uint8Array([...commands(picture, alignment, inColumns)].flat()));
  const paper = await line.ask(Uint8Array.of(0x1d, 0x72, 1), answerMillis);
  if (paper !== undefined && paper & 0x0c) {
    throw new DOMException('The printer has no paper.', 'InvalidStateError');
  }
}

function* commands(
  { width, height, rows }: ReceiptPicture,
  alignment: number,
  inColumns: boolean,
): Generator<number[]> {
  // After a print that has broken off, a printer takes what comes for the rest of its last strip.
  yield Array<number>(longestStrip).fill(0);
  yield [0x1b, 0x40, 0x1b, 0x61, alignment];
  if (inColumns) yield [0x1b, 0x33, stripHeight];
  for (let top = 0; top < height; top += stripHeight) {
    const count = Math.min(stripHeight, height - top);
    const dots = rows(top, count);
    yield inColumns ? stripOfColumns(dots, width) : stripOfRows(dots, width, count);
  }
  if (inColumns) yield [0x1b, 0x32];
  // Far enough to tear the paper below the last line.
  yield [0x1b, 0x64, 4];
}

function stripOfRows(dots: Uint8ClampedArray, width: number, count: number): number[] {
  const rowBytes = Math.ceil(width / 8);
  const bits = Array<number>(rowBytes * count).fill(0);
  eachDarkDot(dots, width, (x, y) => (bits[y * rowBytes + (x >> 3)]! |= 0x80 >> (x & 7)));
  return [0x1d, 0x76, 0x30, 0, rowBytes & 255, rowBytes >> 8, count, 0, ...bits];
}

function stripOfColumns(dots: Uint8ClampedArray, width: number): number[] {
  const bits = Array<number>(3 * width).fill(0);
  eachDarkDot(dots, width, (x, y) => (bits[3 * x + (y >> 3)]! |= 0x80 >> (y & 7)));
  return [0x1b, 0x2a, 33, width & 255, width >> 8, ...bits, 0x0a];
}

function eachDarkDot(
  dots: Uint8ClampedArray,
  width: number,
  mark: (x: number, y: number) => void,
): void {
  for (let dot = 0; dot < dots.length; dot += 4) {
    const light = 0.299 * dots[dot]! + 0.587 * dots[dot + 1]! + 0.114 * dots[dot + 2]!;
    if (light < 150) mark((dot / 4) % width, Math.floor(dot / 4 / width));
  }
}
