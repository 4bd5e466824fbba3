/** Stored records hold their coordinates as texts, the position service gives numbers. */
type Degrees = number | string | null | undefined;

export interface DistancePoint {
  lat?: Degrees;
  lng?: Degrees;
}

const EARTH_RADIUS_KM = 6371;

/** Degrees as radians. */
export function rad(degrees: number): number {
  return (degrees * Math.PI) / 180;
}

// Not Number(): it reads a missing coordinate as 0, a real place in the Gulf of Guinea.
function read(degrees: Degrees): number {
  // Long lists measure thousands at once: a number is not written out to be read again.
  return typeof degrees === 'number' ? degrees : Number.parseFloat(String(degrees));
}

/** The great-circle distance in kilometres; not-a-number when a coordinate is missing. */
export function getDistance(from: DistancePoint, to: DistancePoint): number {
  const fromLat = read(from.lat);
  const toLat = read(to.lat);
  const halfLat = Math.sin(rad(toLat - fromLat) / 2);
  const halfLng = Math.sin(rad(read(to.lng) - read(from.lng)) / 2);
  const a = halfLat ** 2 + Math.cos(rad(fromLat)) * Math.cos(rad(toLat)) * halfLng ** 2;
  // Rounding can lift `a` just above 1 for points on opposite sides of the earth.
  return EARTH_RADIUS_KM * 2 * Math.atan2(Math.sqrt(a), Math.sqrt(Math.max(0, 1 - a)));
}
