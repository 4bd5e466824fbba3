/** The rivers that meet at Phnom Penh, as centre lines with their width in degrees. */
export interface Waterway {
  width: number;
  course: readonly (readonly [latitude: number, longitude: number])[];
}

export const WATERWAYS: readonly Waterway[] = [
  {
    width: 0.0058,
    course: [
      [12.62, 104.36],
      [12.26, 104.67],
      [11.98, 104.76],
      [11.78, 104.79],
      [11.7, 104.862],
      [11.652, 104.889],
      [11.62, 104.914],
      [11.596, 104.9265],
      [11.578, 104.9315],
      [11.564, 104.9375],
      [11.556, 104.9425],
    ],
  },
  {
    width: 0.0105,
    course: [
      [12.48, 106.02],
      [12.2, 105.58],
      [11.98, 105.46],
      [11.92, 105.16],
      [11.82, 104.99],
      [11.72, 104.972],
      [11.64, 104.9535],
      [11.6, 104.9505],
      [11.575, 104.947],
      [11.556, 104.9475],
      [11.546, 104.966],
      [11.535, 104.999],
      [11.49, 105.04],
      [11.4, 105.1],
      [11.24, 105.27],
      [10.95, 105.18],
      [10.45, 105.63],
      [9.9, 106.6],
    ],
  },
  {
    width: 0.0046,
    course: [
      [11.5575, 104.946],
      [11.545, 104.9405],
      [11.528, 104.936],
      [11.508, 104.9365],
      [11.487, 104.9475],
      [11.452, 104.9525],
      [11.38, 104.985],
      [11.2, 105.04],
      [10.9, 105.08],
      [10.3, 105.5],
      [9.6, 106.2],
    ],
  },
];

export function isOnWater(latitude: number, longitude: number): boolean {
  return WATERWAYS.some(({ course, width }) =>
    course.some((end, index) => {
      const start = course[index - 1];
      return !!start && distanceToReach(latitude, longitude, start, end) < width * 0.65;
    }),
  );
}

function distanceToReach(
  latitude: number,
  longitude: number,
  start: readonly [number, number],
  end: readonly [number, number],
): number {
  const down = end[0] - start[0];
  const across = end[1] - start[1];
  const along =
    ((latitude - start[0]) * down + (longitude - start[1]) * across) / (down ** 2 + across ** 2);
  const nearest = Math.min(1, Math.max(0, along));
  return Math.hypot(latitude - start[0] - nearest * down, longitude - start[1] - nearest * across);
}
