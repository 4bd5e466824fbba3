import { expect, it } from 'vitest';

import { toDots } from './to-dots';

it('prints a pale colour as few black dots, spread evenly', () => {
  const width = 40;
  const yellow = [255, 200, 0, 255];
  const data = new Uint8ClampedArray(width * width * 4).map((_, i) => yellow[i % 4]!);
  toDots({ data, width });
  const black = (from: number, to: number) =>
    data.subarray(from * 4, to * 4).filter((light, i) => i % 4 === 0 && light === 0).length;
  // Each half has 800 dots and is counted apart to show the even spread; 1 - 194 / 255 is about
  // 0.24.
  const half = (width * width) / 2;
  // Its luminance is 194 of 255.
  expect(black(0, half) / half).toBeCloseTo(0.24, 1);
  expect(black(half, 2 * half) / half).toBeCloseTo(0.24, 1);
});
