import type { SchemeGroups } from './schemes';

/** The group and the code of a scheme, as a record of the outlet names them. */
export type SchemeKeys = readonly [group: unknown, code: unknown];

/** The scheme that an outlet's two keys name; none when one is absent, empty or the number 0. */
export function selectScheme<T>(
  groups: SchemeGroups<T> | null | undefined,
  [group, code]: SchemeKeys,
): T | undefined {
  return group && code ? groups?.[`_${group}`]?.list?.[`_${code}`] : undefined;
}
