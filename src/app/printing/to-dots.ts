/**
 * Makes a picture of black and white dots that looks grey where it is coloured: a printer has no other ink, and
 * a pale logo would stay white. What a dot is too dark or too light goes on to its neighbours.
 */
export function toDots({ data, width }: Pick<ImageData, 'data' | 'width'>): void {
  const light = new Float32Array(data.length / 4);
  for (let i = 0; i < light.length; i++) {
    light[i] = 0.299 * data[i * 4]! + 0.587 * data[i * 4 + 1]! + 0.114 * data[i * 4 + 2]!;
  }
  for (let i = 0; i < light.length; i++) {
    const dot = light[i]! < 128 ? 0 : 255;
    const rest = light[i]! - dot;
    const x = i % width;
    if (x < width - 1) light[i + 1]! += (rest * 7) / 16;
    if (x > 0) light[i + width - 1]! += (rest * 3) / 16;
    light[i + width]! += (rest * 5) / 16;
    if (x < width - 1) light[i + width + 1]! += rest / 16;
    data.fill(dot, i * 4, i * 4 + 3);
  }
}
