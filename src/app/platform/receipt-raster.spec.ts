import { expect, it } from 'vitest';
import { receiptRaster } from './receipt-raster';

it('prints dark dots from left to right and continues tall pictures in a next band', () => {
  const width = 10;
  const height = 130;
  const data = new Uint8ClampedArray(width * height * 4).fill(255);
  const blacken = (x: number, y: number) =>
    data.fill(0, (y * width + x) * 4, (y * width + x) * 4 + 3);
  blacken(0, 0);
  blacken(9, 0);
  blacken(1, 129);

  const rows = (top: number, count: number) =>
    data.subarray(top * width * 4, (top + count) * width * 4);
  const bytes = [...receiptRaster({ width, height, rows }, 1)];

  const head = (rows: number) => [0x1d, 0x76, 0x30, 0, 2, 0, rows, 0];
  expect(bytes.slice(0, 15)).toEqual([0x1b, 0x40, 0x1b, 0x61, 1, ...head(128), 0x80, 0x40]);
  const second = 13 + 128 * 2;
  expect(bytes.slice(second)).toEqual([...head(2), 0, 0, 0x40, 0, 0x1b, 0x64, 4]);
});
