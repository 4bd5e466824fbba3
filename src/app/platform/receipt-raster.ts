/** Receipt printers hold only a little at a time, so a picture goes to them in bands. */
const bandHeight = 128;

/**
 * Turns a picture into the printer's raster commands: one bit a dot, black where the picture is
 * dark. The alignment is the printers' own code: 0 left, 1 centre, 2 right.
 */
export function receiptRaster(
  { data, width, height }: Pick<ImageData, 'data' | 'width' | 'height'>,
  alignment: number,
): Uint8Array<ArrayBuffer> {
  const rowBytes = Math.ceil(width / 8);
  const commands: number[][] = [
    [0x1b, 0x40],
    [0x1b, 0x61, alignment],
  ];
  for (let top = 0; top < height; top += bandHeight) {
    const rows = Math.min(bandHeight, height - top);
    const band = new Array<number>(rowBytes * rows).fill(0);
    for (let row = 0; row < rows; row++) {
      for (let x = 0; x < width; x++) {
        const at = ((top + row) * width + x) * 4;
        const [red, green, blue] = [data[at] ?? 0, data[at + 1] ?? 0, data[at + 2] ?? 0];
        if (0.299 * red + 0.587 * green + 0.114 * blue >= 150) continue;
        const byte = row * rowBytes + (x >> 3);
        band[byte] = (band[byte] ?? 0) | (0x80 >> (x & 7));
      }
    }
    commands.push([0x1d, 0x76, 0x30, 0, rowBytes & 255, rowBytes >> 8, rows & 255, rows >> 8]);
    commands.push(band);
  }
  // Far enough to tear the paper below the last line.
  commands.push([0x1b, 0x64, 4]);
  return new Uint8Array(commands.flat());
}
