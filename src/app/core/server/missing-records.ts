/**
 * Gives an answer without the nulls among its own members and among its records: a server leaves one where it has
 * nothing, and no reader has to expect it. A null beside plain values is a field of a record. It stays, as it can
 * mean something.
 */
export function withoutMissingRecords<T extends object>(answer: T, isRecord = false): T {
  const members = answer as Record<string, unknown>;
  let hasRecords = false;
  let hasValues = false;
  let hasNulls = false;
  for (const key in members) {
    const member = members[key];
    if (member === null) hasNulls = true;
    else if (typeof member !== 'object') hasValues = true;
    else {
      hasRecords = true;
      members[key] = withoutMissingRecords(member, true);
    }
  }
  if (!hasNulls || (isRecord && (!hasRecords || hasValues))) return answer;
  const isThere = (member: unknown) => member !== null;
  if (Array.isArray(answer)) return answer.filter(isThere) as T;
  return Object.fromEntries(Object.entries(answer).filter(([, member]) => isThere(member))) as T;
}
