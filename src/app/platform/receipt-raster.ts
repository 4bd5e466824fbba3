/** Receipt printers hold only a little at a time, so a picture goes to them in bands. */
export const bandHeight = 128;

export interface ReceiptPicture {
  width: number;
  height: number;
  /** At most a band of rows: red, green, blue and opacity of each dot. All at once would fill a phone's memory. */
  rows(top: number, count: number): Uint8ClampedArray;
}

/**
 * Turns a picture into the printer's raster commands: one bit a dot, black where the picture is
 * dark. The alignment is the printers' own code: 0 left, 1 centre, 2 right.
 */
export function receiptRaster(
  { width, height, rows }: ReceiptPicture,
  alignment: number,
): Uint8Array<ArrayBuffer> {
  const rowBytes = Math.ceil(width / 8);
  const begin = [0x1b, 0x40, 0x1b, 0x61, alignment];
  // Far enough to tear the paper below the last line.
  const end = [0x1b, 0x64, 4];
  const heads = 8 * Math.ceil(height / bandHeight);
  const commands = new Uint8Array(begin.length + heads + rowBytes * height + end.length);
  commands.set(begin);
  let at = begin.length;
  for (let top = 0; top < height; top += bandHeight) {
    const count = Math.min(bandHeight, height - top);
    commands.set([0x1d, 0x76, 0x30, 0, rowBytes & 255, rowBytes >> 8, count & 255, count >> 8], at);
    at += 8;
    const dots = rows(top, count);
    for (let row = 0, dot = 0; row < count; row++, at += rowBytes) {
      for (let x = 0; x < width; x++, dot += 4) {
        const light = 0.299 * dots[dot]! + 0.587 * dots[dot + 1]! + 0.114 * dots[dot + 2]!;
        if (light < 150) commands[at + (x >> 3)]! |= 0x80 >> (x & 7);
      }
    }
  }
  commands.set(end, at);
  return commands;
}
