/**
 * A deep copy by way of JSON text, so that it holds exactly what the store would give back: absent
 * members are dropped, and a number that is not finite becomes null.
 */
export function convertObject<T>(value: T): T {
  // JSON has no text for an absent value.
  return value === undefined ? value : (JSON.parse(JSON.stringify(value)) as T);
}
